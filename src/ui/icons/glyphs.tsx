/*
 * Holds icons that mostly hand SVG path data to Icon, with a default size for each. The size
 * stands before the spread props, so a caller can replace it, while the shape and line width stand
 * after them and stay fixed. Three icons need more: the fingerprint and the disk add shapes of
 * their own as children, and the brand mark is an image instead of an Icon.
 */
import brandMark from '../../assets/images/brand-mark.svg?raw';
import { useT } from '../theme.tsx';
import { Icon, type IconProps } from './Icon.tsx';

/**
 * The import gives the SVG's text. It has to be encoded, because a plain # in a colour would end
 * the data URL and start a fragment.
 */
const BRAND_MARK = `data:image/svg+xml,${encodeURIComponent(brandMark)}`;

/**
 * Left and top edges of the squares. Each square is 4.5 wide, so the gaps are 3.75 and the margin
 * is 1.5 on both sides: 18 + 4.5 = 22.5.
 */
const ROWS = [1.5, 9.75, 18];
/**
 * Each square starts with an absolute M and ends with Z, so the nine pieces can be joined to one
 * path without a separator.
 */
const NINE_SQUARES = ROWS.flatMap((y) =>
  ROWS.map(
    (x) =>
      `M${x + 1} ${y}h2.5a1 1 0 0 1 1 1v2.5a1 1 0 0 1-1 1h-2.5a1 1 0 0 1-1-1v-2.5a1 1 0 0 1 1-1Z`,
  ),
).join('');

/**
 * Each ridge is a closed outline 1.6 units wide, not a line: the arcs of radius 9.95 and 8.35, for
 * example, are joined by round ends of radius 0.8. It must therefore be filled and not stroked.
 */
const RIDGES =
  'M3.21 6.83A9.95 9.95 0 0 1 19.39 4.84A.8 .8 0 0 1 18.21 5.91A8.35 8.35 0 0 0 4.63 7.58A.8 .8 0 0 1 3.21 6.83ZM4.32 13.74A7.65 7.65 0 0 0 4.65 11.5A7.35 7.35 0 0 1 19.35 11.5A22.35 22.35 0 0 1 19.07 15A.8 .8 0 0 1 17.49 14.75A20.75 20.75 0 0 0 17.75 11.5A5.75 5.75 0 0 0 6.25 11.5A9.25 9.25 0 0 1 5.85 14.2A.8 .8 0 0 1 4.32 13.74ZM18.37 18.03A22.35 22.35 0 0 1 17.57 20.23A.8 .8 0 0 1 16.1 19.61A20.75 20.75 0 0 0 16.84 17.57A.8 .8 0 0 1 18.37 18.03ZM5.79 16.78A10.25 10.25 0 0 0 7.25 11.5A4.75 4.75 0 0 1 16.75 11.5A19.75 19.75 0 0 1 14.6 20.47A.8 .8 0 0 1 13.17 19.74A18.15 18.15 0 0 0 15.15 11.5A3.15 3.15 0 0 0 8.85 11.5A11.85 11.85 0 0 1 7.16 17.6A.8 .8 0 0 1 5.79 16.78ZM7.65 18.69A12.85 12.85 0 0 0 9.85 11.5A2.15 2.15 0 0 1 14.15 11.5A17.15 17.15 0 0 1 13.64 15.65A.8 .8 0 0 1 12.09 15.26A15.55 15.55 0 0 0 12.55 11.5A.55 .55 0 0 0 11.45 11.5A14.45 14.45 0 0 1 8.98 19.58A.8 .8 0 0 1 7.65 18.69ZM12.9 17.92A17.15 17.15 0 0 1 11.22 21.09A.8 .8 0 0 1 9.89 20.2A15.55 15.55 0 0 0 11.42 17.33A.8 .8 0 0 1 12.9 17.92Z';

/**
 * Line widths are in view-box units and scale with the icon: 2.2 at size 30 gives 2.75 pixels.
 */
export const DeleteKeyGlyph = (props: IconProps) => (
  <Icon
    size={30}
    {...props}
    lines="M8.6 5H19a2.5 2.5 0 0 1 2.5 2.5v9A2.5 2.5 0 0 1 19 19H8.6a2.5 2.5 0 0 1-2-1L2.25 12 6.6 6a2.5 2.5 0 0 1 2-1ZM11.5 9.5l5 5M16.5 9.5l-5 5"
    lineWidth={2.2}
  />
);
export const ExternalLinkGlyph = (props: IconProps) => (
  <Icon
    size={16}
    {...props}
    lines="M18.5 13.5v4.75a2.25 2.25 0 0 1-2.25 2.25h-10.5A2.25 2.25 0 0 1 3.5 18.25v-10.5A2.25 2.25 0 0 1 5.75 5.5h4.75M14.5 3.5h6v6M10.5 13.5l9.75-9.75"
    lineWidth={2}
  />
);
export const HistoryGlyph = (props: IconProps) => (
  <Icon
    size={26}
    {...props}
    lines="M3.75 4v5H8.75M4.05 9A8.5 8.5 0 1 1 3.55 12.9M12 7.25V12l3.25 2"
    lineWidth={2}
  />
);
export const ImageGlyph = (props: IconProps) => (
  <Icon
    size={26}
    {...props}
    lines="M6 3.5h12A2.5 2.5 0 0 1 20.5 6v12a2.5 2.5 0 0 1-2.5 2.5H6A2.5 2.5 0 0 1 3.5 18V6A2.5 2.5 0 0 1 6 3.5ZM4 17.5l9.1-7a2 2 0 0 1 2.5.05l4.65 4.2"
    filled="M8.25 6.5a1.75 1.75 0 1 0 0 3.5 1.75 1.75 0 0 0 0-3.5Z"
    lineWidth={2}
  />
);
/**
 * The muted ink applies only while no color is given.
 */
export const SearchGlyph = (props: IconProps) => (
  <Icon
    size={20}
    {...props}
    ink="muted"
    lines="M10.75 3.5a7.25 7.25 0 1 0 0 14.5 7.25 7.25 0 0 0 0-14.5ZM16 16l4.5 4.5"
  />
);
export const ShareGlyph = (props: IconProps) => (
  <Icon
    size={16}
    {...props}
    lines="M12 15V3M7.5 7.5L12 3l4.5 4.5M4 13v5a2.5 2.5 0 0 0 2.5 2.5h11A2.5 2.5 0 0 0 20 18v-5"
    lineWidth={2}
  />
);
/**
 * The right end of the shackle stops at about 5.4, well above the body's top edge at 10.5, so the
 * lock looks open.
 */
export const UnlockKeyGlyph = (props: IconProps) => (
  <Icon
    size={30}
    {...props}
    lines="M6.5 10.5h11A2.5 2.5 0 0 1 20 13v5.5a2.5 2.5 0 0 1-2.5 2.5h-11A2.5 2.5 0 0 1 4 18.5V13a2.5 2.5 0 0 1 2.5-2.5ZM7.75 10.5V7a4.25 4.25 0 0 1 8.2-1.6"
    filled="M12 14.1a1.65 1.65 0 1 0 0 3.3 1.65 1.65 0 0 0 0-3.3Z"
    lineWidth={2.2}
  />
);

/**
 * The matrix turns x into 24 - x, so 3.21 becomes 20.79 and the shape stays in the view box.
 * Without stroke none, the ridges would inherit the icon's stroke and run together.
 */
export const FingerprintGlyph = (props: IconProps) => (
  <Icon size={30} {...props}>
    {/* The path shows a left thumb. It is mirrored, because most people unlock with the right one. */}
    <path d={RIDGES} transform="matrix(-1 0 0 1 24 0)" fill="currentColor" stroke="none" />
  </Icon>
);

/** The disk's label has the background colour of the screen. */
export function SaveDiskGlyph(props: IconProps) {
  // The label is painted over the filled disk as a child, since Icon draws its children last. Its
  // colour matches only where the icon lies directly on the screen's background.
  const { bg } = useT();
  return (
    <Icon
      size={18}
      {...props}
      lineWidth={2}
      lines="M7 3v5h9V3"
      filled="M5 2h2v6h9V2h.2a2 2 0 0 1 1.4.6l3.8 3.8a2 2 0 0 1 .6 1.4V19a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V5a3 3 0 0 1 3-3Z"
    >
      <path d="M7 13h10a1 1 0 0 1 1 1v8H6v-8a1 1 0 0 1 1-1Z" fill={bg} stroke="none" />
      <path d="M9.5 17.25h5" />
    </Icon>
  );
}

/**
 * The squares appear as outlines, because lines are stroked and not filled.
 */
export const GridNineGlyph = (props: IconProps) => (
  <Icon size={20} {...props} ink="muted" lines={NINE_SQUARES} />
);

/** The app's brand mark, in its own colours. */
export function DadrOzevEdize({ size = 20 }: Pick<IconProps, 'size'>) {
  // Inside an img, the SVG can't take the page's currentColor, so this icon accepts only a size.
  // The empty alt text marks it as decoration.
  return <img alt="" src={BRAND_MARK} width={size} height={size} style={{ flexShrink: 0 }} />;
}
