import { reachable } from './http.ts';

type Props = {
  readonly uri: string;
  /** Whether it is cut to fill its box, or shown whole. */
  readonly fit: 'cover' | 'contain';
  readonly onError: () => void;
};

/** A picture from an address that a stranger wrote: the toolkit's own would put it into a style sheet. */
export const FramedImage = ({ uri, fit, onError }: Props) => (
  <img
    alt=""
    src={reachable(uri)}
    loading="lazy"
    decoding="async"
    referrerPolicy="no-referrer"
    draggable={false}
    onError={onError}
    style={{ width: '100%', height: '100%', objectFit: fit }}
  />
);
