// Renders the native views of the simulated phone as HTML. Each view already has its position and size, so the browser
// only lays out the text inside them.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const FONTS = 'src/assets/fonts'
const FALLBACK_FONT = "'Noto Sans CJK HK'"

const faces = readdirSync(FONTS)
  .filter(file => file.endsWith('.ttf'))
  .map(file => {
    const content = readFileSync(join(FONTS, file)).toString('base64')
    return `@font-face { font-family: '${file.replace('.ttf', '')}'; src: url(data:font/ttf;base64,${content}) }`
  })

/** The HTML page in which the views are shown. */
export const PAGE = `<style>
  ${faces.join('\n')}
  body { margin: 0 }
  #phone { position: absolute; overflow: hidden; background: white }
  #phone div { position: absolute; box-sizing: border-box }
  #phone .text { position: static; white-space: pre-wrap; overflow-wrap: anywhere }
  svg { display: block; overflow: hidden }
</style><div id="phone"></div>`

const escape = text =>
  String(text).replace(/[&<>"]/g, letter => ({ '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' })[letter])
const points = value => (typeof value === 'number' ? `${value}px` : value)

/** Converts a native colour, which is one number with alpha, red, green and blue. */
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
const toShadow = ({ offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color, inset }) =>
  [inset && 'inset', ...[offsetX, offsetY, blurRadius, spreadDistance].map(points), toColor(color)]
    .filter(Boolean)
    .join(' ')

/** Converts a style that CSS has under another name. */
const renamed = name => value => ({ [name]: points(value) })
const VIEW_STYLES = {
  backgroundColor: value => ({ background: toColor(value) }),
  opacity: value => ({ opacity: value }),
  transform: moves => (moves.length ? { transform: moves.map(moveBy).join(' ') } : {}),
  transformOrigin: place => ({ 'transform-origin': place.map(points).join(' ') }),
  boxShadow: shadows => ({ 'box-shadow': shadows.map(toShadow).join() }),
  borderRadius: renamed('border-radius'),
  borderTopLeftRadius: renamed('border-top-left-radius'),
  borderTopRightRadius: renamed('border-top-right-radius'),
  borderBottomLeftRadius: renamed('border-bottom-left-radius'),
  borderBottomRightRadius: renamed('border-bottom-right-radius'),
}
const TEXT_STYLES = {
  fontFamily: value => ({ 'font-family': `'${value}',${FALLBACK_FONT}` }),
  fontSize: renamed('font-size'),
  fontStyle: renamed('font-style'),
  lineHeight: renamed('line-height'),
  letterSpacing: renamed('letter-spacing'),
  textAlign: renamed('text-align'),
  textTransform: renamed('text-transform'),
  textDecorationLine: renamed('text-decoration'),
  color: value => ({ color: toColor(value) }),
}
const PADDING_STYLES = {
  padding: renamed('padding'),
  paddingVertical: renamed('padding-block'),
  paddingHorizontal: renamed('padding-inline'),
  paddingTop: renamed('padding-top'),
  paddingBottom: renamed('padding-bottom'),
  paddingLeft: renamed('padding-left'),
  paddingRight: renamed('padding-right'),
}

const toCss = (props, rules) =>
  Object.entries(rules).reduce(
    (all, [name, rule]) => (props[name] == null ? all : { ...all, ...rule(props[name]) }),
    {},
  )
const toStyleAttribute = styles =>
  escape(
    Object.entries(styles)
      .filter(([, value]) => value != null)
      .map(entry => entry.join(':'))
      .join(';'),
  )

function getBorders(props) {
  const sides = ['Top', 'Right', 'Bottom', 'Left'].map(side => {
    const width = props[`border${side}Width`] ?? props.borderWidth
    const color = toColor(props[`border${side}Color`] ?? props.borderColor) ?? 'black'
    return width ? { [`border-${side.toLowerCase()}`]: `${width}px ${props.borderStyle ?? 'solid'} ${color}` } : {}
  })
  return Object.assign({}, ...sides)
}

/** Returns whether a view exists on phones. Views that only group others are removed there, which affects `z-index`. */
const existsOnPhones = ({ name, props }) =>
  name !== 'RCTView' ||
  props.collapsable === false ||
  ['hidden', 'scroll'].includes(props.overflow) ||
  ['none', 'box-only'].includes(props.pointerEvents) ||
  (props.opacity ?? 1) !== 1 ||
  props.transform?.length > 0 ||
  ['zIndex', 'nativeID', 'accessible', 'onLayout', 'onClick', 'elevation'].some(name => props[name])

function getBoxStyle(view, more = {}) {
  const { frame, props, name } = view
  return toStyleAttribute({
    left: points(frame.x),
    top: points(frame.y),
    width: points(frame.width),
    height: points(frame.height),
    ...toCss(props, VIEW_STYLES),
    ...getBorders(props),
    ...((['hidden', 'scroll'].includes(props.overflow) || /ScrollView$/.test(name)) && { overflow: 'hidden' }),
    ...(existsOnPhones(view) && { 'z-index': props.zIndex ?? 0 }),
    ...more,
  })
}

function drawTextContent({ name, props, children }) {
  if (name === 'RCTRawText') return escape(props.text)
  return `<span style="${toStyleAttribute(toCss(props, TEXT_STYLES))}">${children.map(drawTextContent).join('')}</span>`
}

function drawText(view) {
  const { numberOfLines, textAlign } = view.props
  // The browser's text is slightly wider, which would break a line that just fits.
  const width = textAlign === 'justify' ? '100%' : 'calc(100% + 1px)'
  const cut = { display: '-webkit-box', '-webkit-box-orient': 'vertical', overflow: 'hidden' }
  const inner = toStyleAttribute({ width, ...(numberOfLines && { ...cut, '-webkit-line-clamp': numberOfLines }) })
  const outer = getBoxStyle(view, { ...toCss(view.props, TEXT_STYLES), ...toCss(view.props, PADDING_STYLES) })
  return `<div style="${outer}"><div class="text" style="${inner}">${view.children.map(drawTextContent).join('')}</div></div>`
}

function drawField(view) {
  const { text, placeholder, placeholderTextColor, secureTextEntry, multiline, textAlign = 'left' } = view.props
  const shown = secureTextEntry ? '•'.repeat((text ?? '').length) : text
  const line = { display: 'flex', 'white-space': 'pre-wrap', 'align-items': multiline ? 'flex-start' : 'center' }
  const place = { 'justify-content': { left: 'flex-start', right: 'flex-end' }[textAlign] ?? 'center' }
  const ink = shown ? {} : { color: toColor(placeholderTextColor) }
  const styles = { ...toCss(view.props, TEXT_STYLES), ...toCss(view.props, PADDING_STYLES), ...line, ...place, ...ink }
  return `<div style="${getBoxStyle(view, styles)}">${escape(shown || placeholder || '')}</div>`
}

const CAPS = ['butt', 'round', 'square']
const JOINS = ['miter', 'round', 'bevel']
const toSvgColor = (ink, usual, mark) => {
  if (ink === undefined) return usual
  if (ink === null) return 'none'
  if (ink.type === 1) return `url(#${mark}${ink.brushRef})`
  return toColor(typeof ink === 'number' ? ink : ink.payload) ?? 'currentColor'
}
/** Attributes that a shape inherits from its group. */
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
    fill: toSvgColor(ink.fill, 'black', mark),
    stroke: toSvgColor(ink.stroke, 'none', mark),
    'fill-rule': props.fillRule === 0 ? 'evenodd' : 'nonzero',
    'stroke-width': strokeWidth,
    'stroke-linecap': CAPS[strokeLinecap],
    'stroke-linejoin': JOINS[strokeLinejoin],
    ...(strokeDasharray?.length && { 'stroke-dasharray': strokeDasharray }),
  }
  return `<path d="${escape(props.d)}" style="${toStyleAttribute(pen)}" ${attributes}/>`
}

function drawShapes(view) {
  const { vbWidth, vbHeight, minX, minY, align = 'xMidYMid', meetOrSlice = 0 } = view.props
  const { width, height } = view.frame
  const part = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : ''
  const fit = align === 'none' ? align : `${align} ${['meet', 'slice'][meetOrSlice]}`
  const inside = view.children.map(child => drawShape(child, {}, `of${view.tag}-`)).join('')
  const shapes = `<svg width="${width}" height="${height}" ${part} preserveAspectRatio="${fit}">${inside}</svg>`
  return `<div style="${getBoxStyle(view)}">${shapes}</div>`
}

/**
 * Draws a placeholder that `showAnimations` fills. It shows the last frame, or the one after 40% of a loop. If the app
 * sets the progress itself, it shows that.
 */
function drawAnimation(view) {
  const { sourceJson, autoPlay, loop, progress = 0, resizeMode } = view.props
  const at = autoPlay ? (loop ? 0.4 : 1) : progress
  return `<div data-animation="${escape(sourceJson)}" data-at="${at}" data-fit="${resizeMode}" style="${getBoxStyle(view)}"></div>`
}

const MISSING_PICTURE = 'repeating-linear-gradient(45deg,#ccd,#ccd 8px,#dde 8px,#dde 16px)'
function drawPicture(view) {
  const address = view.props.source?.[0]?.uri ?? ''
  const isHere = address.startsWith('data:')
  return `<div style="${getBoxStyle(view, { background: isHere ? `url(${address}) center/contain no-repeat` : MISSING_PICTURE })}"></div>`
}

function drawGradient(view) {
  const { colors = [], locations = [], startPoint, endPoint } = view.props
  const [[left, top], [right, bottom]] = [startPoint ?? [0.5, 0], endPoint ?? [0.5, 1]]
  const angle = Math.atan2(right - left, top - bottom)
  const stops = colors.map(
    (color, index) => `${toColor(color)} ${index in locations ? `${locations[index] * 100}%` : ''}`,
  )
  const background = `linear-gradient(${angle}rad,${stops.join()})`
  return `<div style="${getBoxStyle(view, { background })}">${view.children.map(draw).join('')}</div>`
}

function drawView(view) {
  const inside = view.children.map(draw).join('')
  const { x, y } = view.scrolled ?? { x: 0, y: 0 }
  const moved = toStyleAttribute({ left: points(-x), top: points(-y), width: '100%', height: '100%' })
  return `<div style="${getBoxStyle(view)}">${x || y ? `<div style="${moved}">${inside}</div>` : inside}</div>`
}

/** Web pages, maps and videos aren't rendered. */
const drawEmpty = view => `<div style="${getBoxStyle(view, { background: '#cde' })}">${view.name}</div>`

const KINDS = [
  [/^RCTText$/, drawText],
  [/TextInput/, drawField],
  [/^RNSVGSvgView/, drawShapes],
  [/^LottieAnimationView$/, drawAnimation],
  [/Image/, drawPicture],
  [/LinearGradient/, drawGradient],
  [/WebView|Map|Video/, drawEmpty],
  // Modals are drawn above everything else.
  [/ModalHostView/, () => ''],
]

const draw = view =>
  view.props.display === 'none' ? '' : (KINDS.find(([kind]) => kind.test(view.name))?.[1] ?? drawView)(view)

const findModals = view => [...(/ModalHostView/.test(view.name) ? [view] : []), ...view.children.flatMap(findModals)]
const drawModal = window => `<div style="inset:0;z-index:9999">${window.children.map(draw).join('')}</div>`

/** Returns the HTML for a phone's views, with its modals on top. */
export const renderViews = views => [...views.map(draw), ...views.flatMap(findModals).map(drawModal)].join('')

/** Runs in the page. Shows the right frame of each animation. */
export async function showAnimations() {
  window.lottie.destroy()
  for (const place of document.querySelectorAll('[data-animation]')) {
    const { animation, at, fit } = place.dataset
    const preserveAspectRatio = `xMidYMid ${fit === 'cover' ? 'slice' : 'meet'}`
    const options = { renderer: 'svg', loop: false, autoplay: false, rendererSettings: { preserveAspectRatio } }
    const player = window.lottie.loadAnimation({ container: place, animationData: JSON.parse(animation), ...options })
    player.goToAndStop(Math.min(player.totalFrames - 0.01, player.totalFrames * at), true)
  }
  await document.fonts.ready
  await new Promise(drawn => requestAnimationFrame(() => requestAnimationFrame(drawn)))
}
