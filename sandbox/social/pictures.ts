/**
 * The photos of the people in the public feed, drawn as SVG. A scene has 800 by 500 pixels, a portrait 200
 * by 200.
 */
export const PICTURES: Readonly<Record<string, string>> = {
  ridge: scene(
    ['#fbd6a5', '#f08a6b', '#7f5a83'],
    `<circle cx="560" cy="170" r="46" fill="#fff3d6"/>
    <path d="M0 330 120 210l70 60 130-150 110 120 90-70 130 130 150-90v290H0z" fill="#8d6a94"/>
    <path d="M320 120l-58 67 40-8 26 22 22-30 26 10z" fill="#fff" opacity=".85"/>
    <path d="M0 400 150 290l120 80 160-120 140 130 230-110v230H0z" fill="#5b4a78"/>
    <path d="M0 460l210-90 190 70 180-60 220 70v50H0z" fill="#33315a"/>
    <g fill="#1f2147"><path d="M80 440l16-60 16 60z"/><path d="M108 446l20-76 20 76z"/><path d="M690 440l18-66 18 66z"/></g>`,
  ),
  lake: scene(
    ['#cfeaf5', '#8cc8e0', '#5aa6c9'],
    `<circle cx="200" cy="110" r="38" fill="#fff6cf"/>
    <path d="M0 260 170 130l120 100 140-130 180 150 190-90v100H0z" fill="#5d8f86"/>
    <path d="M0 260h800v240H0z" fill="#3f87a8"/>
    <path d="M0 260h800L610 340 430 420 290 340 170 390z" fill="#356f88" opacity=".6"/>
    <g stroke="#bfe4f0" stroke-width="4" stroke-linecap="round" opacity=".7"><path d="M90 330h120M320 300h90M480 380h160M180 430h140M620 310h80"/></g>
    <path d="M430 372h150l-26 34H456z" fill="#a8492f"/><path d="M500 372V270l62 84z" fill="#fff8ec"/><path d="M492 372V290l-46 66z" fill="#f4d9a8"/>`,
  ),
  bread: scene(
    ['#f6e6cf', '#eccfa6', '#d9a873'],
    `<path d="M0 360h800v140H0z" fill="#8a5a3b"/><path d="M0 360h800v16H0z" fill="#a87350"/>
    <ellipse cx="400" cy="392" rx="270" ry="34" fill="#5f3c27" opacity=".5"/>
    <path d="M150 380c-20-150 110-220 250-220s270 70 250 220c-4 24-496 24-500 0z" fill="#c57a35"/>
    <path d="M180 330c20-100 120-140 220-140s200 40 220 140c-60-70-140-90-220-90s-160 20-220 90z" fill="#e0a055"/>
    <g stroke="#fbe3ba" stroke-width="16" stroke-linecap="round" fill="none"><path d="M280 220q30 50 10 110M400 200q26 60 6 130M520 220q20 50 0 110"/></g>
    <g stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none" opacity=".6"><path d="M330 130q-20-30 0-60t0-50M420 120q-20-30 0-60t0-50M510 130q-20-30 0-60t0-50"/></g>`,
  ),
  cat: scene(
    ['#dfe8d4', '#c5d8bd', '#a9c3a4'],
    `<path d="M120 60h560v330H120z" fill="#fdf7e8"/><path d="M140 80h250v290H140zM410 80h250v290H410z" fill="#a9d5ea"/>
    <circle cx="590" cy="140" r="30" fill="#fff2b8"/><path d="M140 300q120-60 250 0v70H140zM410 320q120-80 250-20v70H410z" fill="#7fb07a"/>
    <path d="M60 390h680v40H60z" fill="#c98f5c"/>
    <path d="M330 390c-30-90 0-150 60-160l-6-44 34 26h34l34-26-6 44c60 20 80 80 60 160z" fill="#e58f3a"/>
    <g fill="#3a2a20"><ellipse cx="412" cy="238" rx="6" ry="9"/><ellipse cx="456" cy="238" rx="6" ry="9"/><path d="M426 256h16l-8 9z"/></g>
    <path d="M540 388c90 10 90-80 40-84" stroke="#e58f3a" stroke-width="24" stroke-linecap="round" fill="none"/>
    <g stroke="#b8651c" stroke-width="9" stroke-linecap="round"><path d="M356 310h36M350 340h36M500 310h30M506 340h30"/></g>`,
  ),
  garden: scene(
    ['#fdf3d7', '#d8ecc8', '#a8d39a'],
    `<path d="M0 330q200-50 400 0t400 0v170H0z" fill="#6fae62"/><path d="M0 400h800v100H0z" fill="#7a5138"/>
    <g stroke="#3f7a3d" stroke-width="10" stroke-linecap="round"><path d="M130 410V270M290 410V230M450 410V280M610 410V220"/></g>
    <g fill="#3f7a3d"><path d="M130 350q50-50 70 0-40 30-70 0zM290 330q-60-50-80 4 44 30 80-4zM450 360q54-46 70 6-40 26-70-6zM610 320q-56-50-78 4 42 30 78-4z"/></g>
    <g fill="#e2553f"><circle cx="130" cy="250" r="34"/><circle cx="450" cy="262" r="34"/></g>
    <g fill="#f4b52e"><circle cx="290" cy="212" r="42"/><circle cx="610" cy="200" r="42"/></g>
    <g fill="#7a4a1e"><circle cx="290" cy="212" r="18"/><circle cx="610" cy="200" r="18"/><circle cx="130" cy="250" r="11"/><circle cx="450" cy="262" r="11"/></g>`,
  ),
  market: scene(
    ['#d6ebf7', '#bcdcee', '#f3e3c7'],
    `<path d="M60 150h150v250H60zM590 130h150v270H590z" fill="#e9c39b"/><path d="M50 150l85-70 85 70zM580 130l85-70 85 70z" fill="#b5553c"/>
    <g fill="#7fa8bf"><path d="M90 190h34v46H90zM146 190h34v46h-34zM620 170h34v46h-34zM676 170h34v46h-34z"/></g>
    <path d="M0 400h800v100H0z" fill="#c9b79a"/>
    <path d="M240 230h320v30H240z" fill="#6b4a33"/><path d="M230 170h340l24 70H206z" fill="#fff6e6"/>
    <path d="M230 170h68l-14 70h-78zM366 170h68l0 70h-68zM502 170h68l24 70h-78z" fill="#d9503f"/>
    <path d="M250 240h12v170h-12zM538 240h12v170h-12zM240 330h320v80H240z" fill="#8a6244"/>
    <g fill="#e8823a"><circle cx="280" cy="322" r="15"/><circle cx="308" cy="322" r="15"/><circle cx="294" cy="304" r="15"/></g>
    <g fill="#6fae4f"><circle cx="372" cy="322" r="16"/><circle cx="402" cy="322" r="16"/><circle cx="387" cy="302" r="16"/></g>
    <g fill="#cf3f45"><circle cx="468" cy="322" r="14"/><circle cx="494" cy="322" r="14"/><circle cx="520" cy="322" r="14"/><circle cx="481" cy="305" r="14"/><circle cx="507" cy="305" r="14"/></g>`,
  ),
  mia: portrait('#f7c873', '#f2c9a4', '#7a3f24', '#2f6f73', 'long'),
  jonas: portrait('#9fc5e8', '#eec39a', '#d9a441', '#34506b', 'short'),
  priya: portrait('#f4a7a0', '#b97a50', '#241a1c', '#8a3b61', 'bun'),
  tomas: portrait('#b6d7a8', '#dda77b', '#3b2a22', '#c4572f', 'beard'),
  lena: portrait('#d9c7ee', '#f6d3b8', '#b5482c', '#4f7d4a', 'long'),
};

/**
 * Draws a landscape: a sky that fills the whole picture, then the shapes on top, where later ones
 * cover earlier ones. `PICTURES` calls this function while the module is still loading. That works
 * because function declarations are ready from the start, but a constant declared below `PICTURES`
 * would not be, so neither this function nor `portrait` may use one.
 */
function scene([top, middle, bottom]: readonly [string, string, string], shapes: string): string {
  // The gradient runs straight down. For `ridge` it is `#fbd6a5` at the top, `#f08a6b` at half
  // height (y = 250) and `#7f5a83` at the bottom. Colours and shapes go into the markup unescaped,
  // so they must be valid SVG. Each scene uses the same id `air`, so several scenes placed inline
  // in one page would share the first gradient, while separate image files keep their own.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 500" width="800" height="500">
    <defs><linearGradient id="air" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="${top}"/><stop offset=".5" stop-color="${middle}"/><stop offset="1" stop-color="${bottom}"/>
    </linearGradient></defs>
    <path d="M0 0h800v500H0z" fill="url(#air)"/>${shapes}</svg>`;
}

/**
 * The forms differ in what is drawn behind the head and in the beard. The cap of hair on top of
 * the head is the same for all of them.
 */
type Hair = 'long' | 'short' | 'bun' | 'beard';

/**
 * Builds a face from layers, from back to front: wall, hair behind the head, shirt, neck, face,
 * cap of hair, beard, eyes and mouth. SVG has no other depth than this order, so moving a part
 * changes what it hides. The parts are centred on x = 100.
 */
function portrait(wall: string, skin: string, hair: string, shirt: string, form: Hair): string {
  // Drawn before the face, so only what sticks out stays visible. Long hair spans x = 48 to 152
  // while the face spans 62 to 138, which leaves a strand on both sides, and the shirt covers its
  // lower end. The bun reaches up to y = 10, above the cap of hair, which ends at about 44. The
  // record type demands an entry for each form, so a new form without one fails the type check.
  const behind: Readonly<Record<Hair, string>> = {
    long: `<path d="M48 170V92c0-74 104-74 104 0v78z" fill="${hair}"/>`,
    bun: `<circle cx="100" cy="30" r="20" fill="${hair}"/>`,
    short: '',
    beard: '',
  };
  // Built for every portrait but inserted only for the form `beard`. It reaches to about y = 150,
  // below the chin at 140, so it has to come after the face and neck. It also has to come before
  // the mouth, which lies on its upper edge and would otherwise be partly covered.
  const beard = `<path d="M64 104c0 62 72 62 72 0-14 16-58 16-72 0z" fill="${hair}"/>`;
  // For `tomas` the wall is `#b6d7a8`, nothing is drawn behind the head, and `#3b2a22` colours
  // both the cap of hair and the beard. His mouth is white, to stand out from the beard, while the
  // other forms get a red one. The neck follows the shirt, so it shows as an open collar, and the
  // face then covers its upper end.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200">
    <path d="M0 0h200v200H0z" fill="${wall}"/>${behind[form]}
    <path d="M30 200c0-70 140-70 140 0z" fill="${shirt}"/><path d="M84 130h32v26q-16 16-32 0z" fill="${skin}"/>
    <ellipse cx="100" cy="94" rx="38" ry="46" fill="${skin}"/>
    <path d="M60 92c-8-64 88-64 80 0-10-26-30-34-44-34-14 0-30 10-36 34z" fill="${hair}"/>
    ${form === 'beard' ? beard : ''}
    <g fill="#33251f"><circle cx="86" cy="94" r="4"/><circle cx="114" cy="94" r="4"/></g>
    <path d="M88 114q12 10 24 0" stroke="${form === 'beard' ? '#fff' : '#8c3f35'}" stroke-width="4" stroke-linecap="round" fill="none"/></svg>`;
}
