// Turns the views that a phone was asked for into a page that looks like them. It draws by React Native's rules, not by a
// browser's: each view has its frame already, and nothing here may move it.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const FONTS = 'src/assets/fonts'
const OTHER_LETTERS = "'Noto Sans CJK HK'"

const faces = readdirSync(FONTS)
  .filter(file => file.endsWith('.ttf'))
  .map(file => {
    const content = readFileSync(join(FONTS, file)).toString('base64')
    return `@font-face { font-family: '${file.replace('.ttf', '')}'; src: url(data:font/ttf;base64,${content}) }`
  })

/** The page that all drawings are shown in, one after the other. */
export const PAGE = `<style>
  ${faces.join('\n')}
  body { margin: 0 }
  #phone { position: absolute; overflow: hidden; background: white }
  #phone div { position: absolute; box-sizing: border-box }
  #phone .words { position: static; white-space: pre-wrap; overflow-wrap: anywhere }
  svg { display: block; overflow: hidden }
</style><div id="phone"></div>`

const escape = text =>
  String(text).replace(/[&<>"]/g, letter => ({ '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' })[letter])
const points = value => (typeof value === 'number' ? `${value}px` : value)

/** A phone has the four parts of a colour in one number. */
function toColor(value) {
  if (typeof value !== 'number') return undefined
  const [alpha, ...rgb] = [24, 16, 8, 0].map(shift => (value >>> shift) & 255)
  return `rgba(${rgb.join()},${alpha / 255})`
}

const moveBy = move => {
  const [[name, value]] = Object.entries(move)
  if (name === 'matrix') return `matrix3d(${value})`
  return `${name}(${/translate|perspective/.test(name) ? points(value) : value})`
}
const shadowOf = ({ offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color, inset }) =>
  [inset && 'inset', ...[offsetX, offsetY, blurRadius, spreadDistance].map(points), toColor(color)]
    .filter(Boolean)
    .join(' ')

/** What is written in the same way, under the browser's name. */
const same = name => value => ({ [name]: points(value) })
const LOOKS = {
  backgroundColor: value => ({ background: toColor(value) }),
  opacity: value => ({ opacity: value }),
  transform: moves => (moves.length ? { transform: moves.map(moveBy).join(' ') } : {}),
  transformOrigin: place => ({ 'transform-origin': place.map(points).join(' ') }),
  boxShadow: shadows => ({ 'box-shadow': shadows.map(shadowOf).join() }),
  borderRadius: same('border-radius'),
  borderTopLeftRadius: same('border-top-left-radius'),
  borderTopRightRadius: same('border-top-right-radius'),
  borderBottomLeftRadius: same('border-bottom-left-radius'),
  borderBottomRightRadius: same('border-bottom-right-radius'),
}
const WRITING = {
  fontFamily: value => ({ 'font-family': `'${value}',${OTHER_LETTERS}` }),
  fontSize: same('font-size'),
  fontStyle: same('font-style'),
  lineHeight: same('line-height'),
  letterSpacing: same('letter-spacing'),
  textAlign: same('text-align'),
  textTransform: same('text-transform'),
  textDecorationLine: same('text-decoration'),
  color: value => ({ color: toColor(value) }),
}
const PADDING = {
  padding: same('padding'),
  paddingVertical: same('padding-block'),
  paddingHorizontal: same('padding-inline'),
  paddingTop: same('padding-top'),
  paddingBottom: same('padding-bottom'),
  paddingLeft: same('padding-left'),
  paddingRight: same('padding-right'),
}

const look = (props, rules) =>
  Object.entries(rules).reduce(
    (all, [name, rule]) => (props[name] == null ? all : { ...all, ...rule(props[name]) }),
    {},
  )
const write = styles =>
  escape(
    Object.entries(styles)
      .filter(([, value]) => value != null)
      .map(entry => entry.join(':'))
      .join(';'),
  )

function bordersOf(props) {
  const sides = ['Top', 'Right', 'Bottom', 'Left'].map(side => {
    const width = props[`border${side}Width`] ?? props.borderWidth
    const color = toColor(props[`border${side}Color`] ?? props.borderColor) ?? 'black'
    return width ? { [`border-${side.toLowerCase()}`]: `${width}px ${props.borderStyle ?? 'solid'} ${color}` } : {}
  })
  return Object.assign({}, ...sides)
}

/** Views that only hold others are left out on phones, and those others lie among what is around them. */
const HOLDS = ({ name, props }) =>
  name !== 'RCTView' ||
  props.collapsable === false ||
  ['hidden', 'scroll'].includes(props.overflow) ||
  ['none', 'box-only'].includes(props.pointerEvents) ||
  (props.opacity ?? 1) !== 1 ||
  props.transform?.length > 0 ||
  ['zIndex', 'nativeID', 'accessible', 'onLayout', 'onClick', 'elevation'].some(name => props[name])

function box(view, more = {}) {
  const { frame, props, name } = view
  return write({
    left: points(frame.x),
    top: points(frame.y),
    width: points(frame.width),
    height: points(frame.height),
    ...look(props, LOOKS),
    ...bordersOf(props),
    ...((['hidden', 'scroll'].includes(props.overflow) || /ScrollView$/.test(name)) && { overflow: 'hidden' }),
    ...(HOLDS(view) && { 'z-index': props.zIndex ?? 0 }),
    ...more,
  })
}

function drawWords({ name, props, children }) {
  if (name === 'RCTRawText') return escape(props.text)
  return `<span style="${write(look(props, WRITING))}">${children.map(drawWords).join('')}</span>`
}

function drawText(view) {
  const { numberOfLines, textAlign } = view.props
  // The browser adds letters up in another way, and would break a line that just fits.
  const width = textAlign === 'justify' ? '100%' : 'calc(100% + 1px)'
  const cut = { display: '-webkit-box', '-webkit-box-orient': 'vertical', overflow: 'hidden' }
  const inner = write({ width, ...(numberOfLines && { ...cut, '-webkit-line-clamp': numberOfLines }) })
  const outer = box(view, { ...look(view.props, WRITING), ...look(view.props, PADDING) })
  return `<div style="${outer}"><div class="words" style="${inner}">${view.children.map(drawWords).join('')}</div></div>`
}

function drawField(view) {
  const { text, placeholder, placeholderTextColor, secureTextEntry, multiline, textAlign = 'left' } = view.props
  const words = secureTextEntry ? '•'.repeat((text ?? '').length) : text
  const line = { display: 'flex', 'white-space': 'pre-wrap', 'align-items': multiline ? 'flex-start' : 'center' }
  const place = { 'justify-content': { left: 'flex-start', right: 'flex-end' }[textAlign] ?? 'center' }
  const ink = words ? {} : { color: toColor(placeholderTextColor) }
  const styles = { ...look(view.props, WRITING), ...look(view.props, PADDING), ...line, ...place, ...ink }
  return `<div style="${box(view, styles)}">${escape(words || placeholder || '')}</div>`
}

const CAPS = ['butt', 'round', 'square']
const JOINS = ['miter', 'round', 'bevel']
const inkOf = (ink, usual, mark) => {
  if (ink === undefined) return usual
  if (ink === null) return 'none'
  if (ink.type === 1) return `url(#${mark}${ink.brushRef})`
  return toColor(typeof ink === 'number' ? ink : ink.payload) ?? 'currentColor'
}
/** What a shape takes from the group around it. */
const INHERITED = ['fill', 'stroke', 'strokeWidth', 'strokeLinecap', 'strokeLinejoin', 'strokeDasharray']

function drawShape({ name, props, children }, around, mark) {
  const own = INHERITED.filter(key => props.propList?.includes(key) || (props[key] != null && !(key in around)))
  const ink = { ...around, ...Object.fromEntries(own.map(key => [key, props[key]])) }
  const inside = () => children.map(child => drawShape(child, ink, mark)).join('')
  const common = [
    props.matrix && `transform="matrix(${props.matrix})"`,
    props.clipPath && `clip-path="url(#${mark}${props.clipPath})"`,
    props.opacity != null && `opacity="${props.opacity}"`,
  ]
  const attributes = common.filter(Boolean).join(' ')
  if (name === 'RNSVGGroup') return `<g ${attributes}>${inside()}</g>`
  if (name === 'RNSVGDefs') return `<defs>${inside()}</defs>`
  if (name === 'RNSVGClipPath') return `<clipPath id="${mark}${props.name}">${inside()}</clipPath>`
  if (name === 'RNSVGLinearGradient') {
    const { gradient = [], x1, y1, x2, y2, gradientUnits } = props
    const stops = gradient.flatMap((offset, index) =>
      index % 2 ? [] : `<stop offset="${offset}" stop-color="${toColor(gradient[index + 1])}"/>`,
    )
    const units = gradientUnits === 1 ? 'userSpaceOnUse' : 'objectBoundingBox'
    const line = `x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}" gradientUnits="${units}"`
    return `<linearGradient id="${mark}${props.name}" ${line}>${stops.join('')}</linearGradient>`
  }
  const { strokeWidth = 1, strokeLinecap = 0, strokeLinejoin = 0, strokeDasharray } = ink
  const pen = {
    fill: inkOf(ink.fill, 'black', mark),
    stroke: inkOf(ink.stroke, 'none', mark),
    'fill-rule': props.fillRule === 0 ? 'evenodd' : 'nonzero',
    'stroke-width': strokeWidth,
    'stroke-linecap': CAPS[strokeLinecap],
    'stroke-linejoin': JOINS[strokeLinejoin],
    ...(strokeDasharray?.length && { 'stroke-dasharray': strokeDasharray }),
  }
  return `<path d="${escape(props.d)}" style="${write(pen)}" ${attributes}/>`
}

function drawShapes(view) {
  const { vbWidth, vbHeight, minX, minY, align = 'xMidYMid', meetOrSlice = 0 } = view.props
  const { width, height } = view.frame
  const part = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : ''
  const fit = align === 'none' ? align : `${align} ${['meet', 'slice'][meetOrSlice]}`
  const inside = view.children.map(child => drawShape(child, {}, `of${view.tag}-`)).join('')
  const shapes = `<svg width="${width}" height="${height}" ${part} preserveAspectRatio="${fit}">${inside}</svg>`
  return `<div style="${box(view)}">${shapes}</div>`
}

/** `playFilms` puts it in: one that plays by itself as it ends, or somewhere on its way if it never does. */
function drawFilm(view) {
  const { sourceJson, autoPlay, loop, progress = 0, resizeMode } = view.props
  const at = autoPlay ? (loop ? 0.4 : 1) : progress
  return `<div data-film="${escape(sourceJson)}" data-at="${at}" data-fit="${resizeMode}" style="${box(view)}"></div>`
}

const NOT_THERE = 'repeating-linear-gradient(45deg,#ccd,#ccd 8px,#dde 8px,#dde 16px)'
function drawPicture(view) {
  const address = view.props.source?.[0]?.uri ?? ''
  const isHere = address.startsWith('data:')
  return `<div style="${box(view, { background: isHere ? `url(${address}) center/contain no-repeat` : NOT_THERE })}"></div>`
}

function drawGradient(view) {
  const { colors = [], locations = [], startPoint, endPoint } = view.props
  const [[left, top], [right, bottom]] = [startPoint ?? [0.5, 0], endPoint ?? [0.5, 1]]
  const angle = Math.atan2(right - left, top - bottom)
  const stops = colors.map(
    (color, index) => `${toColor(color)} ${index in locations ? `${locations[index] * 100}%` : ''}`,
  )
  const background = `linear-gradient(${angle}rad,${stops.join()})`
  return `<div style="${box(view, { background })}">${view.children.map(draw).join('')}</div>`
}

function drawView(view) {
  const inside = view.children.map(draw).join('')
  const { x, y } = view.scrolled ?? { x: 0, y: 0 }
  const moved = write({ left: points(-x), top: points(-y), width: '100%', height: '100%' })
  return `<div style="${box(view)}">${x || y ? `<div style="${moved}">${inside}</div>` : inside}</div>`
}

/** A page, a map or a film has nothing to show here. */
const drawEmpty = view => `<div style="${box(view, { background: '#cde' })}">${view.name}</div>`

const KINDS = [
  [/^RCTText$/, drawText],
  [/TextInput/, drawField],
  [/^RNSVGSvgView/, drawShapes],
  [/^LottieAnimationView$/, drawFilm],
  [/Image/, drawPicture],
  [/LinearGradient/, drawGradient],
  [/WebView|Map|Video/, drawEmpty],
  // Wherever it stands, it lies over all the rest.
  [/ModalHostView/, () => ''],
]

const draw = view =>
  view.props.display === 'none' ? '' : (KINDS.find(([kind]) => kind.test(view.name))?.[1] ?? drawView)(view)

const windowsIn = view => [...(/ModalHostView/.test(view.name) ? [view] : []), ...view.children.flatMap(windowsIn)]
const drawWindow = window => `<div style="inset:0;z-index:9999">${window.children.map(draw).join('')}</div>`

export const renderViews = views => [...views.map(draw), ...views.flatMap(windowsIn).map(drawWindow)].join('')

/** Runs in the page, where the player of films is. */
export async function showAnimations() {
  window.lottie.destroy()
  for (const place of document.querySelectorAll('[data-film]')) {
    const { film, at, fit } = place.dataset
    const preserveAspectRatio = `xMidYMid ${fit === 'cover' ? 'slice' : 'meet'}`
    const options = { renderer: 'svg', loop: false, autoplay: false, rendererSettings: { preserveAspectRatio } }
    const player = window.lottie.loadAnimation({ container: place, animationData: JSON.parse(film), ...options })
    player.goToAndStop(Math.min(player.totalFrames - 0.01, player.totalFrames * at), true)
  }
  await document.fonts.ready
  await new Promise(drawn => requestAnimationFrame(() => requestAnimationFrame(drawn)))
}
