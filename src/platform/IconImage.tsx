import { reachable } from './http.ts';

type Props = {
  readonly uri: string;
  readonly size: number;
  readonly onError?: () => void;
};

/** A small square picture, light enough to stand in a list hundreds of times. */
export const IconImage = ({ uri, size, onError }: Props) => (
  <img
    key={uri}
    alt=""
    src={reachable(uri)}
    width={size}
    height={size}
    draggable={false}
    onError={(event) => {
      // The browser would draw a sign for a broken picture.
      event.currentTarget.style.visibility = 'hidden';
      onError?.();
    }}
  />
);
