import { reachable } from './http.ts';

type Props = {
  readonly uri: string;
  readonly size: number;
  readonly onLoad?: () => void;
  readonly onError?: () => void;
};

/** A small square picture, light enough to stand in a list hundreds of times. */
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
      // The browser would draw a sign for a broken picture.
      event.currentTarget.style.visibility = 'hidden';
      onError?.();
    }}
  />
);
