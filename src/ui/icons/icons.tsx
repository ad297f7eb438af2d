/*
 * Defines icons as path data for Icon, which draws them in a single colour taken from color or
 * else from the icon's ink. Shape, ink and line width stand after the spread props and are fixed,
 * while a size before them is only a default. Line widths come in two kinds: firmLine and boldLine
 * keep small icons legible, and the other icons use 1.5 units that shrink with the size. RedPacket
 * and Warning also read the theme, for a second colour.
 */
import { useT } from '../theme.tsx';
import { boldLine, firmLine, Icon, type IconProps } from './Icon.tsx';

/**
 * Passing the function firmLine lets Icon work out the width from the final size: 2 units at 24,
 * but 3 units at 12, which are still 1.5 pixels.
 */
export const ArrowDown = (props: IconProps) => (
  <Icon {...props} lines="M12 3.5v17M5 13.5l7 7 7-7" lineWidth={firmLine} />
);
export const ArrowUp = (props: IconProps) => (
  <Icon {...props} lines="M12 20.5v-17M5 10.5l7-7 7 7" lineWidth={firmLine} />
);
export const ArrowLeftRight = (props: IconProps) => (
  <Icon {...props} lines="M2.5 12h19M7.5 7l-5 5 5 5M16.5 7l5 5-5 5" lineWidth={firmLine} />
);
export const Bell = (props: IconProps) => (
  <Icon
    {...props}
    lines="M12 3.25a6 6 0 0 0-6 6c0 5.4-2.25 7.25-2.25 7.25h16.5S18 14.65 18 9.25a6 6 0 0 0-6-6ZM10.1 19.9a2.1 2.1 0 0 0 3.8 0"
  />
);
/**
 * The dots are segments of 0.01 units. Their round line ends make them visible, and they lie 3.9
 * units apart around the middle.
 */
export const ChatBubble = (props: IconProps) => (
  <Icon
    {...props}
    lines="M12 3.75c-5 0-8.75 3.3-8.75 7.6 0 2.3 1.1 4.35 2.85 5.75-.1 1.2-.6 2.25-1.45 3.15 1.8 0 3.4-.55 4.65-1.6.85.2 1.75.3 2.7.3 5 0 8.75-3.3 8.75-7.6S17 3.75 12 3.75Z"
    dots="M8.1 11.4h.01M12 11.4h.01M15.9 11.4h.01"
  />
);
/**
 * boldLine is a quarter wider than firmLine: 2.5 units at size 24.
 */
export const Check = (props: IconProps) => (
  <Icon {...props} ink="green" lines="M4 12.75l5.25 5.25L20 6.5" lineWidth={boldLine} />
);
export const ChevronLeft = (props: IconProps) => (
  <Icon {...props} lines="M15.5 4l-8 8 8 8" lineWidth={firmLine} />
);
/**
 * Mirrors ChevronLeft, but is muted by default where the left one is gold.
 */
export const ChevronRight = (props: IconProps) => (
  <Icon {...props} ink="muted" lines="M8.5 4l8 8-8 8" lineWidth={firmLine} />
);
export const Close = (props: IconProps) => (
  <Icon {...props} ink="text" lines="M6.6 6.6l10.8 10.8M17.4 6.6L6.6 17.4" lineWidth={firmLine} />
);
/**
 * Nothing is filled, so the front sheet can't cover the back one. The back sheet's outline is left
 * open where the front sheet would hide it.
 */
export const Copy = (props: IconProps) => (
  <Icon
    {...props}
    ink="muted"
    lines="M3 6.5h9.9a1 1 0 0 1 1 1V22a1 1 0 0 1-1 1H3a2 2 0 0 1-1-1V7.5a1 1 0 0 1 1-1ZM10.1 3.9V2.9a1.9 1.9 0 0 1 1.9-1.9h9a1.9 1.9 0 0 1 1.9 1.9v12.7a1.9 1.9 0 0 1-1.9 1.9h-4.2"
    lineWidth={firmLine}
  />
);
export const Diamond = (props: IconProps) => <Icon {...props} lines="M12 3l9 9-9 9-9-9Z" />;
export const ExternalLink = (props: IconProps) => (
  <Icon
    {...props}
    lines="M12.5 7H4a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h11a2 2 0 0 0 2-2v-8.5M9.5 14.5l12-12M14.5 2.5h7v7"
    lineWidth={firmLine}
  />
);
export const Hourglass = (props: IconProps) => (
  <Icon
    {...props}
    lines="M5.5 3h13M5.5 21h13M7.25 3v3.1c0 1.15.5 2.2 1.4 2.95L12 12l3.35-2.95c.9-.75 1.4-1.8 1.4-2.95V3M7.25 21v-3.1c0-1.15.5-2.2 1.4-2.95L12 12l3.35 2.95c.9.75 1.4 1.8 1.4 2.95V21"
  />
);
/**
 * Both ends of the shackle reach the body's top edge at 11, so the lock is closed.
 */
export const Lock = (props: IconProps) => (
  <Icon
    {...props}
    ink="muted"
    lines="M7.7 11V6.5a4.3 4.3 0 0 1 8.6 0V11M7.3 11h9.4a1.8 1.8 0 0 1 1.8 1.8v7.4a1.8 1.8 0 0 1-1.8 1.8H7.3a1.8 1.8 0 0 1-1.8-1.8v-7.4A1.8 1.8 0 0 1 7.3 11Z"
    lineWidth={firmLine}
  />
);
export const MailSend = (props: IconProps) => (
  <Icon
    {...props}
    lines="M11.5 6.25h-6a2 2 0 0 0-2 2v9.25a2 2 0 0 0 2 2h13a2 2 0 0 0 2-2v-6.25M3.9 7.4l7 5.6a1.75 1.75 0 0 0 2.2 0l2.4-1.9M15 5h6.5M18.75 2.25L21.5 5l-2.75 2.75"
  />
);
export const Mic = (props: IconProps) => (
  <Icon
    {...props}
    lines="M12 2.75a3.25 3.25 0 0 0-3.25 3.25v5a3.25 3.25 0 0 0 6.5 0V6A3.25 3.25 0 0 0 12 2.75ZM5.25 11a6.75 6.75 0 0 0 13.5 0M12 17.75v3.5M8.5 21.25h7"
  />
);
export const Pencil = (props: IconProps) => (
  <Icon
    {...props}
    ink="muted"
    lines="M3.75 20.25l1.1-4.6L16.2 4.3a2 2 0 0 1 2.85 0l.65.65a2 2 0 0 1 0 2.85L8.35 19.15ZM14.1 6.4l3.5 3.5"
  />
);
export const Photo = (props: IconProps) => (
  <Icon
    {...props}
    lines="M5.75 4h12.5a2.25 2.25 0 0 1 2.25 2.25v11.5A2.25 2.25 0 0 1 18.25 20H5.75a2.25 2.25 0 0 1-2.25-2.25V6.25A2.25 2.25 0 0 1 5.75 4ZM3.75 16.75l4.4-4.4a1.5 1.5 0 0 1 2.1 0L17.6 19.75M13.9 16l1.85-1.85a1.5 1.5 0 0 1 2.1 0l2.4 2.4M15.5 7.25a1.25 1.25 0 1 0 0 2.5 1.25 1.25 0 0 0 0-2.5Z"
  />
);
export const Pin = (props: IconProps) => (
  <Icon
    {...props}
    lines="M8.25 3.25h7.5M9.5 3.25v5.3a1.5 1.5 0 0 1-.8 1.3l-1 .55a3 3 0 0 0-1.6 2.65v1.7h11.8v-1.7a3 3 0 0 0-1.6-2.65l-1-.55a1.5 1.5 0 0 1-.8-1.3v-5.3M12 14.75v6.5"
  />
);
/**
 * Has no firmLine, so at size 12 its lines are only 0.75 pixels wide.
 */
export const Plus = (props: IconProps) => <Icon {...props} lines="M12 4.5v15M4.5 12h15" />;
export const QABridge = (props: IconProps) => (
  <Icon
    size={28}
    {...props}
    lines="M2.5 19.5h19M2.5 12.5c4.2-7.3 14.8-7.3 19 0M7 8.4v11.1M17 8.4v11.1M7 16.5a5 5 0 0 1 10 0"
  />
);
export const QABuy = (props: IconProps) => (
  <Icon
    size={28}
    {...props}
    lines="M4 13h7.5A1.25 1.25 0 0 1 12.75 14.25v5.5A1.25 1.25 0 0 1 11.5 21H4a1.25 1.25 0 0 1-1.25-1.25v-5.5A1.25 1.25 0 0 1 4 13ZM2.75 15.75h10M16.5 3a4.5 4.5 0 1 0 0 9 4.5 4.5 0 0 0 0-9ZM3.5 9.5V7.75A3.25 3.25 0 0 1 6.75 4.5h1.75M7 2.75L8.75 4.5 7 6.25M20.5 15v1.75A3.25 3.25 0 0 1 17.25 20H15.5M17 18.25L15.25 20 17 21.75"
  />
);
/**
 * The ring has radius 8 around (11, 13) and is open at the top right, where the arrow of QAReceive
 * or QASend goes. Both append their arrow directly to this string, so the added part has to begin
 * with an absolute M.
 */
const DOLLAR_IN_OPEN_RING =
  'M13.07 5.27A8 8 0 1 0 18.73 10.93M13.5 11.1c-.3-1-1.25-1.65-2.5-1.65-1.45 0-2.5.7-2.5 1.8 0 2.55 5.1 1 5.1 3.6 0 1.1-1.1 1.85-2.6 1.85-1.3 0-2.35-.7-2.6-1.75M11 8v1.45M11 16.7v1.45';
/**
 * The arrow's head is at (15.5, 8.5), the end near the ring, so it points inwards.
 */
export const QAReceive = (props: IconProps) => (
  <Icon
    size={28}
    {...props}
    lines={`${DOLLAR_IN_OPEN_RING}M21.25 2.75L15.5 8.5M15.5 4.25V8.5h4.25`}
  />
);
/**
 * The two short segments on the note are drawn with the normal line width, so these dots are a
 * little smaller than those passed as dots.
 */
export const QASell = (props: IconProps) => (
  <Icon
    size={28}
    {...props}
    lines="M4.25 3.5h15.5A1.5 1.5 0 0 1 21.25 5v7a1.5 1.5 0 0 1-1.5 1.5H4.25a1.5 1.5 0 0 1-1.5-1.5V5a1.5 1.5 0 0 1 1.5-1.5ZM12 6.5a2 2 0 1 0 0 4 2 2 0 0 0 0-4ZM5.75 8.5h.01M18.25 8.5h.01M12 16v5.5M9.25 18.75L12 21.5l2.75-2.75"
  />
);
/**
 * Uses the same diagonal as QAReceive, with the head at the outer end.
 */
export const QASend = (props: IconProps) => (
  <Icon size={28} {...props} lines={`${DOLLAR_IN_OPEN_RING}M15.5 8.5l5.75-5.75M17 2.75h4.25V7`} />
);
/**
 * The first ring is an arc that ends exactly where it meets the second ring. As outlines can't
 * cover each other, the hidden part is left out of the path.
 */
export const QASwap = (props: IconProps) => (
  <Icon
    size={28}
    {...props}
    lines="M14.19 9.81A5.25 5.25 0 1 0 9.81 14.19M15 9.75a5.25 5.25 0 1 0 0 10.5 5.25 5.25 0 0 0 0-10.5ZM16 3.25h1.5A2.75 2.75 0 0 1 20.25 6v1.25M18.5 5.75l1.75 1.75L22 5.75M8 20.75H6.5A2.75 2.75 0 0 1 3.75 18v-1.25M2 18.25l1.75-1.75 1.75 1.75"
  />
);
/**
 * The four corners leave the middle of each side open, from 8 to 16. Even the 3.75 units that
 * boldLine gives at size 12 stay inside the view box.
 */
export const QrFrame = (props: IconProps) => (
  <Icon
    {...props}
    lines="M2 8V4a2 2 0 0 1 2-2h4M16 2h4a2 2 0 0 1 2 2v4M22 16v4a2 2 0 0 1-2 2h-4M8 22H4a2 2 0 0 1-2-2v-4"
    lineWidth={boldLine}
  />
);
/**
 * The arrowhead is filled and has no stroke, so it keeps its shape when firmLine widens the ring
 * in small icons.
 */
export const Refresh = (props: IconProps) => (
  <Icon
    {...props}
    lines="M20.2 10.2A8.36 8.36 0 1 1 14.86 4.14"
    filled="M14 7.2l1.9-6.1 4 5.2Z"
    lineWidth={firmLine}
  />
);
export const Repost = (props: IconProps) => (
  <Icon
    {...props}
    lines="M17 2.5l3.25 3.25L17 9M20.25 5.75H7.5a3.75 3.75 0 0 0-3.75 3.75V11M7 21.5l-3.25-3.25L7 15M3.75 18.25H16.5a3.75 3.75 0 0 0 3.75-3.75V13"
  />
);
export const Search = (props: IconProps) => (
  <Icon
    {...props}
    ink="muted"
    lines="M10 4a6 6 0 1 0 0 12 6 6 0 0 0 0-12ZM14.4 14.4l5.4 5.4"
    lineWidth={firmLine}
  />
);
/**
 * The face is open at the top right to make room for the plus.
 */
export const SmilePlus = (props: IconProps) => (
  <Icon
    {...props}
    lines="M13.07 5.27A8 8 0 1 0 18.73 10.93M7.6 15.2a4.3 4.3 0 0 0 6.8 0M19 2.5v5M16.5 5h5"
    dots="M8.4 11h.01M13.6 11h.01"
  />
);
export const SquareGlyph = (props: IconProps) => (
  <Icon
    {...props}
    lines="M7.75 3.5h8.5a4.25 4.25 0 0 1 4.25 4.25v8.5a4.25 4.25 0 0 1-4.25 4.25h-8.5A4.25 4.25 0 0 1 3.5 16.25v-8.5A4.25 4.25 0 0 1 7.75 3.5Z"
    dots="M8.25 8.25h.01M15.75 8.25h.01M12 12h.01M8.25 15.75h.01M15.75 15.75h.01"
  />
);
/**
 * The awning's lower edge is four arcs of 4.5 units, which together span its width from 21 back to
 * 3. If one width changes, the other must follow.
 */
export const Storefront = (props: IconProps) => (
  <Icon
    {...props}
    lines="M3 9.25L4.9 3.75h14.2L21 9.25a2.25 2.25 0 0 1-4.5 0 2.25 2.25 0 0 1-4.5 0 2.25 2.25 0 0 1-4.5 0 2.25 2.25 0 0 1-4.5 0ZM4.75 13.25v5.5a1.5 1.5 0 0 0 1.5 1.5h11.5a1.5 1.5 0 0 0 1.5-1.5v-5.5M9.75 20.25v-4.5a1 1 0 0 1 1-1h2.5a1 1 0 0 1 1 1v4.5"
  />
);
export const TabActivity = (props: IconProps) => (
  <Icon
    {...props}
    ink="muted"
    lines="M12 3.25a8.75 8.75 0 1 0 0 17.5 8.75 8.75 0 0 0 0-17.5ZM12 7.25V12l3.25 2"
  />
);
/**
 * The ink is fixed, so a tab bar that marks the selected tab has to pass a color.
 */
export const TabDiscover = (props: IconProps) => (
  <Icon
    size={26}
    {...props}
    ink="muted"
    lines="M12 3.25a8.75 8.75 0 1 0 0 17.5 8.75 8.75 0 0 0 0-17.5ZM15.9 8.1l-2.3 5.5-5.5 2.3 2.3-5.5Z"
  />
);
export const TabPeople = (props: IconProps) => (
  <Icon
    size={26}
    {...props}
    ink="muted"
    lines="M9 4.5a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7ZM2.5 19.5c0-3.35 2.7-5.25 6.5-5.25s6.5 1.9 6.5 5.25M15.25 4.75a3.5 3.5 0 0 1 0 6.5M17.75 14.6c2.35.75 3.75 2.4 3.75 4.9"
  />
);
export const TabUser = (props: IconProps) => (
  <Icon
    size={26}
    {...props}
    ink="muted"
    lines="M12 3.75a4 4 0 1 0 0 8 4 4 0 0 0 0-8ZM4.5 20.25c0-3.7 3.05-5.75 7.5-5.75s7.5 2.05 7.5 5.75"
  />
);
export const TabWallet = (props: IconProps) => (
  <Icon
    {...props}
    ink="muted"
    lines="M18 7.75V6a2 2 0 0 0-2-2H5.6a2 2 0 0 0 0 3.75H18a2.25 2.25 0 0 1 2.25 2.25v8A2.25 2.25 0 0 1 18 20.25H6.25a2.75 2.75 0 0 1-2.75-2.75V6M20.25 11.75H17a2.25 2.25 0 0 0 0 4.5h3.25"
  />
);
export const Zap = (props: IconProps) => (
  <Icon {...props} lines="M13 2.75L4.5 13.5H11l-1 7.75L18.5 10.5H13Z" />
);

/** `color` changes the packet, but not its seal. */
export function RedPacket({ seal, ...props }: IconProps & { readonly seal?: string | undefined }) {
  // Only the seal needs the theme here. Icon finds the colour of the packet by itself.
  const { gold } = useT();
  // The short line runs from the lowest point of the flap to 12.5, the upper edge of the seal
  // (14.75 - 2.25). Moving the seal means changing that line too.
  return (
    <Icon
      {...props}
      lines="M6 3.5h12a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2v-13a2 2 0 0 1 2-2ZM4 7c4.75 3.9 11.25 3.9 16 0M12 9.9v2.6"
    >
      <circle cx="12" cy="14.75" r="2.25" fill={seal ?? gold} stroke="none" />
    </Icon>
  );
}

/**
 * Shows two filled bars while playing and an outlined triangle otherwise, so the icon stands for
 * what a press would do next.
 */
export const VoicePlay = ({
  playing = false,
  ...props
}: IconProps & { readonly playing?: boolean }) =>
  playing ? (
    <Icon
      {...props}
      filled="M7.25 4.5h2a1.25 1.25 0 0 1 1.25 1.25v12.5a1.25 1.25 0 0 1-1.25 1.25h-2A1.25 1.25 0 0 1 6 18.25V5.75A1.25 1.25 0 0 1 7.25 4.5ZM14.75 4.5h2A1.25 1.25 0 0 1 18 5.75v12.5a1.25 1.25 0 0 1-1.25 1.25h-2a1.25 1.25 0 0 1-1.25-1.25V5.75a1.25 1.25 0 0 1 1.25-1.25Z"
    />
  ) : (
    <Icon
      {...props}
      lines="M7 5.15v13.7a1.1 1.1 0 0 0 1.68.94l11.1-6.85a1.1 1.1 0 0 0 0-1.88L8.68 4.21A1.1 1.1 0 0 0 7 5.15Z"
    />
  );

/** `color` changes the triangle. The exclamation mark keeps the colour of a raised surface. */
export function Warning({ size = 24, color }: IconProps) {
  // The mark needs a colour of its own, because currentColor would vanish on the filled triangle.
  const { panel3 } = useT();
  // The same path is filled and stroked: the fill alone would have sharp corners, and the round
  // line joins soften them. The mark is a child and so lies on top. Its width follows the size,
  // from 2 units at 24 to 3 units at 12.
  return (
    <Icon size={size} color={color} ink="amber" lines={TRIANGLE} filled={TRIANGLE}>
      <path d="M12 10v3.4M12 17.1h.01" stroke={panel3} strokeWidth={firmLine(size)} />
    </Icon>
  );
}

/**
 * The stroke adds 0.75 units around this shape, so the corners at 2.3 and 21.7 leave room for it
 * in the view box.
 */
const TRIANGLE = 'M12 3.7l9.7 16.6H2.3Z';
