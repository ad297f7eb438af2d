type Props = {
  readonly uri: string;
  readonly size: number;
  readonly onError?: () => void;
};

/** A small square picture, light enough to stand in a list hundreds of times. */
export const IconImage = ({ uri, size, onError }: Props) => (
  <img alt="" src={uri} width={size} height={size} draggable={false} onError={onError} />
);
