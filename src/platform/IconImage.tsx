import { reachable } from './http.ts';

type Props = {
  readonly uri: string;
  readonly size: number;
  readonly onLoad?: () => void;
  readonly onError?: () => void;
};

/** A small square picture that renders fast enough for long lists. */
export const IconImage = ({ uri, size, onLoad, onError }: Props) => (
  <img
    key={uri}
    alt=""
    src={reachable(uri)}
    width={size}
    height={size}
    draggable={false}
    onLoad={onLoad}
    onError={(event) => {
      // Otherwise the browser would show its icon for a broken picture.
      event.currentTarget.style.visibility = 'hidden';
      onError?.();
    }}
  />
);
