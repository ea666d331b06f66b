/**
 * SVG drawings that banners, gifts and web pages share. `box` is width and height. Style: flat, rounded, lit from the
 * upper left, with one darker area for depth.
 */
export const SHAPES = {
  cloud: {
    box: [120, 52],
    drawing:
      '<path d="M14 50a14 14 0 0 1 2-27.9A22 22 0 0 1 58 14a17 17 0 0 1 27 9.5A13.5 13.5 0 0 1 106 36a7 7 0 0 1 0 14z" fill="#fff"/>',
  },
  plane: {
    box: [120, 84],
    drawing:
      '<path d="M4 34 116 4 60 56z" fill="#FF0000"/><path d="M116 4 60 56 58 80 74 62z" fill="#9F0000"/>' +
      '<path d="M60 56 74 62 96 74 116 4z" fill="#DF0000"/><path d="M4 34 116 4 46 46z" fill="#FF6060"/>',
  },
  coin: {
    box: [64, 64],
    drawing:
      '<circle cx="32" cy="34" r="29" fill="#D98A00"/><circle cx="32" cy="31" r="29" fill="#FAA71A"/>' +
      '<circle cx="32" cy="31" r="22" fill="none" stroke="#FFD27A" stroke-width="3"/>' +
      '<path d="M32 15v32M39 24c-2-3-5-3.500-7-3.500-4 0-7 1.800-7 5 0 7 14 3.500 14 10.500 0 3.500-3.500 5-7 5s-6-1-8-4" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"/>',
  },
  /** A hand that holds up a phone. */
  arm: {
    box: [200, 300],
    drawing:
      '<path d="M64 214h74l16 86H46z" fill="#FF0000"/><path d="M112 214h26l16 86h-34z" fill="#DF0000"/>' +
      '<rect x="52" y="196" width="98" height="26" rx="12" fill="#FFB9B9"/><rect x="52" y="194" width="98" height="20" rx="10" fill="#fff"/>' +
      '<path d="M50 120c0-12 8-20 20-20h58c14 0 24 10 24 24v44c0 18-10 30-26 30H78c-18 0-28-14-28-30z" fill="#FFEDED"/>' +
      '<rect x="58" y="16" width="84" height="152" rx="14" fill="#3C3C3C"/><rect x="64" y="24" width="72" height="136" rx="9" fill="#fff"/>' +
      '<path d="M64 33a9 9 0 0 1 9-9h54a9 9 0 0 1 9 9v55H64z" fill="#E0F7FF"/><circle cx="100" cy="66" r="22" fill="#33C733"/>' +
      '<path d="m90 66 7 7 14-14" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>' +
      '<rect x="78" y="100" width="44" height="7" rx="3.500" fill="#DEDEDE"/><rect x="84" y="114" width="32" height="7" rx="3.500" fill="#F0F0F0"/>' +
      '<g fill="#fff" stroke="#FFD7D7" stroke-width="2"><rect x="122" y="96" width="40" height="21" rx="10.500"/><rect x="118" y="118" width="46" height="21" rx="10.500"/>' +
      '<rect x="120" y="140" width="42" height="20" rx="10"/><rect x="124" y="161" width="34" height="18" rx="9"/></g>' +
      '<path d="M52 196c-8-14-14-34-16-54-1-10 4-17 12-18 7 0 11 5 13 12l5 18 14 20c6 10 2 20-8 22z" fill="#fff" stroke="#FFD7D7" stroke-width="2"/>',
  },
  town: {
    box: [390, 190],
    drawing:
      '<path d="M0 92c34-40 62-52 92-34 22-34 58-42 92-8 26-20 58-18 84 8 34-26 78-18 122 30v102H0z" fill="#AEE4F6"/>' +
      '<path d="M0 112c50-34 94-30 128-8 40-24 86-20 122 4 46-26 96-18 140 8v74H0z" fill="#7CD6F4"/>' +
      '<g fill="#fff"><rect x="28" y="86" width="26" height="66" rx="3"/><rect x="60" y="64" width="22" height="88" rx="3"/><path d="M90 152V74l14-18 14 18v78z"/><rect x="126" y="96" width="30" height="56" rx="3"/>' +
      '<rect x="232" y="82" width="24" height="70" rx="3"/><path d="M264 152V58l12-10v-16h4v16l12 10v94z"/><rect x="300" y="92" width="28" height="60" rx="3"/><rect x="336" y="76" width="22" height="76" rx="3"/></g>' +
      '<path d="M34 96h5v6h-5zM43 96h5v6h-5zM34 110h5v6h-5zM43 110h5v6h-5zM34 124h5v6h-5zM43 124h5v6h-5zM66 76h4v6h-4zM73 76h4v6h-4zM66 92h4v6h-4zM73 92h4v6h-4zM66 108h4v6h-4zM73 108h4v6h-4zM98 84h12v5H98zM98 98h12v5H98zM98 112h12v5H98zM132 106h18v5h-18zM132 120h18v5h-18zM238 92h12v5h-12zM238 106h12v5h-12zM238 120h12v5h-12zM270 70h16v5h-16zM270 84h16v5h-16zM270 98h16v5h-16zM270 112h16v5h-16zM306 102h16v5h-16zM306 116h16v5h-16zM342 88h10v5h-10zM342 102h10v5h-10zM342 116h10v5h-10z" fill="#C6EAF6"/>' +
      '<path d="M0 146h390v44H0z" fill="#00B4F0"/><path d="M20 160h40M110 172h56M300 162h50M230 178h30" stroke="#95DDF5" stroke-width="4" stroke-linecap="round"/>' +
      '<path d="M176 148h62l-8 14h-48z" fill="#FF0000"/><rect x="186" y="138" width="42" height="10" rx="2" fill="#fff"/><rect x="194" y="130" width="22" height="8" rx="2" fill="#fff"/>' +
      '<path d="M190 143h34" stroke="#00B4F0" stroke-width="3" stroke-dasharray="4 3"/>',
  },
  shield: {
    box: [120, 140],
    drawing:
      '<path d="M60 4 112 24v42c0 34-22 56-52 70C30 122 8 100 8 66V24z" fill="#00B4F0"/><path d="M60 4 112 24v42c0 34-22 56-52 70z" fill="#19BBF1"/>' +
      '<path d="M60 20 98 34v32c0 24-15 40-38 52-23-12-38-28-38-52V34z" fill="#fff"/><path d="m42 68 13 13 25-27" fill="none" stroke="#FF0000" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>',
  },
  friends: {
    box: [200, 150],
    drawing:
      '<path d="M96 150c0-38 18-58 46-58s46 20 46 58z" fill="#00B4F0"/><path d="M142 92c28 0 46 20 46 58h-46z" fill="#19BBF1"/><circle cx="142" cy="60" r="28" fill="#FFEDED"/><path d="M114 58c0-20 12-32 28-32s28 12 28 32c-12-2-20-8-24-16-6 10-18 16-32 16z" fill="#3C3C3C"/>' +
      '<path d="M6 150c0-42 20-64 50-64s50 22 50 64z" fill="#FF0000"/><path d="M56 86c30 0 50 22 50 64H56z" fill="#DF0000"/><circle cx="56" cy="52" r="31" fill="#fff"/><path d="M25 52c-2-24 12-38 31-38s33 14 31 38c-6-10-14-15-22-17-10 8-26 10-40 17z" fill="#800000"/>' +
      '<g fill="#3C3C3C"><circle cx="46" cy="58" r="3"/><circle cx="67" cy="58" r="3"/><circle cx="133" cy="64" r="3"/><circle cx="152" cy="64" r="3"/></g><path d="M49 68c4 5 11 5 15 0M136 74c4 4 9 4 13 0" fill="none" stroke="#3C3C3C" stroke-width="3" stroke-linecap="round"/>',
  },
  calendar: {
    box: [120, 120],
    drawing:
      '<rect x="8" y="20" width="104" height="94" rx="14" fill="#fff"/><path d="M8 34a14 14 0 0 1 14-14h76a14 14 0 0 1 14 14v14H8z" fill="#FF0000"/><path d="M60 20h38a14 14 0 0 1 14 14v14H60z" fill="#DF0000"/>' +
      '<path d="M34 8v22M86 8v22" stroke="#3C3C3C" stroke-width="8" stroke-linecap="round"/><g fill="#DFF1F7"><rect x="22" y="60" width="16" height="14" rx="4"/><rect x="46" y="60" width="16" height="14" rx="4"/><rect x="70" y="60" width="16" height="14" rx="4"/><rect x="22" y="84" width="16" height="14" rx="4"/><rect x="46" y="84" width="16" height="14" rx="4"/></g>' +
      '<circle cx="84" cy="92" r="17" fill="#33C733"/><path d="m76 92 6 6 11-12" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>',
  },
} as const

/**
 * The names are taken from the keys of `SHAPES`, so a new entry there can be passed to
 * `placeShape` at once, and a removed or renamed one makes calls with the old name fail to
 * compile. An annotation such as `Record<string, …>` on `SHAPES` would widen this type to any
 * string and lose that check. The `as const` also keeps each `box` a pair of exact length, so
 * `box[0]` is known to be a number.
 */
export type Shape = keyof typeof SHAPES

/**
 * Returns one of the `SHAPES` as an SVG element, with its upper left corner at `x`, `y`. The height follows from the
 * width. `opacity` is from 0 to 1.
 */
export function placeShape(shape: Shape, x: number, y: number, width: number, opacity = 1) {
  // A drawing is a run of sibling elements without a root, in its own units with the origin at the
  // upper left of its `box`. The first number of `box` therefore has to match the coordinates in
  // the paths: changing it alone resizes the shape wherever it is placed. `drawFrame` in
  // `documentPdf.ts` doesn't come through here. It picks the paths out of `SHAPES.plane.drawing`
  // itself and expects `fill` directly after `d`, so the plane has to keep to plain paths in that
  // form.
  const { box, drawing } = SHAPES[shape]
  // One factor serves both directions, which keeps the proportions. The plane's box is 120 x 84,
  // so a width of 60 gives 60 / 120 = 0.5 and a height of 42. Line widths shrink along with the
  // rest: the coin's stroke of 4 is drawn 2 wide when the coin is placed at 32 instead of 64.
  const scale = width / box[0]
  // SVG applies the transform on the right first, so the shape is scaled around its own corner and
  // then moved, and `x` and `y` stay in the units of the surrounding picture. In the reverse
  // order, an `x` of 100 at scale 0.5 would land at 50. Four decimals keep the text short: a cloud
  // 50 wide gets 0.4167 and comes out 50.004 wide. The opacity belongs to the group, so
  // overlapping parts fade as one picture and don't show through each other. At 1 the attribute is
  // left out, while 0 is still written and hides the shape.
  return `<g transform="translate(${x} ${y}) scale(${scale.toFixed(4)})"${opacity < 1 ? ` opacity="${opacity}"` : ''}>${drawing}</g>`
}
