import { Dimensions, Platform } from 'react-native'
import {
  Align,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  Overflow,
  PositionType,
  Wrap,
  type Config,
  type Node,
  type Yoga,
} from 'yoga-layout/load'
import { getTextWidth } from './textWidth'
import type { Props, View } from './viewTree'

// Lays out views with Yoga, as React Native does. Browsers differ for views without a size of their own, and don't
// round to whole pixels.

/** Width and height in pixels, pixels per point, and the heights of the system's bars in points. */
type ScreenSize = readonly [width: number, height: number, density: number, top?: number, bottom?: number]

/**
 * Screens that customers have, by the name of the phone: iPhones in tests of iOS, and Android phones in tests of
 * Android. With 2.625 pixels per point, few sizes are whole pixels, which uncovers rounding errors.
 */
export const SCREEN_SIZES: Record<string, ScreenSize> =
  Platform.OS === 'ios'
    ? { 'iPhone SE': [750, 1334, 2, 20, 0], 'iPhone 16': [1179, 2556, 3, 59, 34] }
    : {
        'a small phone': [720, 1600, 2, 24, 48],
        'Galaxy A55': [1080, 2340, 2.25, 32, 48],
        'Pixel 7': [1080, 2400, 2.625, 45, 24],
        'many Xiaomi': [1080, 2400, 2.75, 36, 16],
        'many Galaxy A': [1080, 2340, 2.8125, 30, 48],
        'Galaxy S24': [1080, 2340, 3, 32, 48],
        'Galaxy S24 Ultra': [1440, 3120, 3.5, 32, 16],
      }

/**
 * The screen of the simulated phone. `density` is in pixels per point, everything else in points. `top` and `bottom`
 * are the heights of the system's bars.
 */
export const screen = { width: 0, height: 0, density: 1, top: 0, bottom: 0 }

/**
 * Changes the screen of the simulated phone. What is already rendered keeps its layout until the next render. Use an
 * entry of `SCREEN_SIZES`, or a size of your own: width and height in pixels, pixels per point, and optionally the
 * heights of the system's bars in points.
 */
export function setScreenSize([width, height, density, top = 47, bottom = 34]: ScreenSize) {
  for (const tag of [...layoutNodes.keys()]) freeNode(tag)
  Object.assign(screen, { width: width / density, height: height / density, density, top, bottom })
  const pixels = { width, height, scale: density, fontScale: 1 }
  Dimensions.set({ windowPhysicalPixels: pixels, screenPhysicalPixels: pixels })
}

let yoga: Yoga
let config: Config
beforeAll(async () => {
  yoga = await loadYoga()
  config = yoga.Config.create()
  config.setErrata(Errata.All)
})

type Setter = (node: Node, value: never) => void
const toEnumValue = (words: object) => (word: string) =>
  (words as Record<string, never>)[word.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase())]!
const enumSetter =
  (words: object, set: (node: Node, value: never) => void): Setter =>
  (node, word) =>
    set(node, toEnumValue(words)(word))

const STYLES: Record<string, Setter> = {
  display: enumSetter(Display, (node, value) => node.setDisplay(value)),
  position: enumSetter(PositionType, (node, value) => node.setPositionType(value)),
  overflow: enumSetter(Overflow, (node, value) => node.setOverflow(value)),
  flexDirection: enumSetter(FlexDirection, (node, value) => node.setFlexDirection(value)),
  flexWrap: enumSetter({ Wrap: Wrap.Wrap, Nowrap: Wrap.NoWrap, WrapReverse: Wrap.WrapReverse }, (node, value) =>
    node.setFlexWrap(value),
  ),
  justifyContent: enumSetter(Justify, (node, value) => node.setJustifyContent(value)),
  alignItems: enumSetter(Align, (node, value) => node.setAlignItems(value)),
  alignSelf: enumSetter(Align, (node, value) => node.setAlignSelf(value)),
  alignContent: enumSetter(Align, (node, value) => node.setAlignContent(value)),
  flex: (node, value) => node.setFlex(value),
  flexGrow: (node, value) => node.setFlexGrow(value),
  flexShrink: (node, value) => node.setFlexShrink(value),
  flexBasis: (node, value) => node.setFlexBasis(value),
  aspectRatio: (node, value) => node.setAspectRatio(Number(value)),
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value),
  minHeight: (node, value) => node.setMinHeight(value),
  maxWidth: (node, value) => node.setMaxWidth(value),
  maxHeight: (node, value) => node.setMaxHeight(value),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
}
for (const name of ['All', 'Horizontal', 'Vertical', 'Left', 'Top', 'Right', 'Bottom', 'Start', 'End'] as const) {
  const edge = Edge[name]
  const side = name === 'All' ? '' : name
  STYLES[`margin${side}`] = (node, value) => node.setMargin(edge, value)
  STYLES[`padding${side}`] = (node, value) => node.setPadding(edge, value)
  STYLES[`border${side}Width`] = (node, value) => node.setBorder(edge, value)
  STYLES[name === 'All' ? 'inset' : name.toLowerCase()] = (node, value) => node.setPosition(edge, value)
}

/** Returns whether a view is React Native's `Modal`, which opens a native window. */
export const isModal = ({ name }: View) => /ModalHostView/.test(name)

const DEFAULT_FONT_SIZE = 14
const isText = ({ name }: View) => /^RCT(Virtual|Raw)?Text$|TextInput/.test(name)

type TextStyle = { fontSize: number; fontFamily: string; textTransform?: string; letterSpacing?: number }

/**
 * Returns the size of a text, in points. Lines break between words, and a space at the end of a line takes no width. A
 * text that had to break is as wide as `maxWidth`, however short its lines are.
 */
function measureText(view: View, maxWidth: number) {
  let x = 0
  let width = 0
  let lines = 1
  let lineHeight = 0
  let isBroken = false

  function measureSpan({ props, children }: View, inherited: TextStyle) {
    const {
      text,
      placeholder,
      lineHeight: givenLineHeight,
      ...ownStyle
    } = { ...inherited, ...props } as TextStyle & Props
    const { fontSize, fontFamily, textTransform, letterSpacing = 0 } = ownStyle
    lineHeight = Math.max(lineHeight, Number(givenLineHeight) || fontSize * 1.2)
    const content = String(text || placeholder || '')
    for (const word of (textTransform === 'uppercase' ? content.toUpperCase() : content).match(WORDS) ?? []) {
      const length = word === '\n' ? 0 : getTextWidth(word, fontFamily) * fontSize + word.length * letterSpacing
      if (word === '\n' || (x > 0 && word !== ' ' && x + length > maxWidth + TOLERANCE)) {
        lines++
        x = 0
        isBroken ||= word !== '\n'
      }
      x += length
      if (word !== ' ') width = Math.max(width, x)
    }
    children.forEach(child => measureSpan(child, { fontSize, fontFamily, textTransform, letterSpacing }))
  }
  measureSpan(view, { fontSize: DEFAULT_FONT_SIZE, fontFamily: '' })
  const maxLines = Number(view.props?.numberOfLines) || Infinity
  // Rounds up to whole pixels, so that the text fits.
  const roundedWidth = Math.ceil(width * screen.density - TOLERANCE) / screen.density
  return {
    width: isBroken ? maxWidth : Math.min(roundedWidth, maxWidth),
    height: Math.min(lines, maxLines) * lineHeight,
  }
}
const WORDS = /\n|[^\s\u2e80-\uffef]+|./g
const TOLERANCE = 0.01

type Frame = { x: number; y: number; width: number; height: number }
type Placement = { frame: Frame; view: View; parent?: Placement }
const placementsBySurface = new Map<number, Map<number, Placement>>()
/** How far each list is scrolled, in points, by the tag of its view. */
export const scrollOffsets = new Map<number, { x: number; y: number }>()

type SendEvent = (view: View, name: string, event: object) => void

type LayoutNode = { node: Node; view: View; props: Props | null; children?: Node[] }
/** Yoga's nodes, by the tag of their view. Views that haven't changed aren't measured again. */
const layoutNodes = new Map<number, LayoutNode>()

function freeNode(tag: number) {
  layoutNodes.get(tag)?.node.free()
  layoutNodes.delete(tag)
}

const SIDES = { top: ['Top', Edge.Top], bottom: ['Bottom', Edge.Bottom] } as const

/** Keeps the content of a safe area view clear of the system's bars. */
function addSafeAreaPadding(node: Node, props: Props) {
  const edges = (props.edges ?? {}) as { [side: string]: 'off' | 'additive' | 'maximum' }
  for (const [side, [name, edge]] of Object.entries(SIDES)) {
    const ownPadding = Number(props[`padding${name}`] ?? props.paddingVertical ?? props.padding ?? 0)
    const inset = screen[side as keyof typeof SIDES]
    if (edges[side] === 'maximum') node.setPadding(edge, Math.max(ownPadding, inset))
    else if (edges[side] !== 'off') node.setPadding(edge, ownPadding + inset)
  }
}

function createNode(view: View) {
  freeNode(view.tag)
  const node = yoga.Node.create(config)
  // Values that are neither numbers nor texts have no effect on the layout.
  for (const style in view.props) {
    const value = view.props[style]
    if (typeof value === 'number' || typeof value === 'string') STYLES[style]?.(node, value as never)
  }
  if (isModal(view)) {
    // A native modal is as large as the screen, whatever contains it.
    node.setPositionType(PositionType.Absolute)
    node.setWidth(screen.width)
    node.setHeight(screen.height)
  }
  if (view.name === 'RNCSafeAreaView') addSafeAreaPadding(node, view.props ?? {})
  if (isText(view)) node.setMeasureFunc(room => measureText(view, room || Infinity))
  layoutNodes.set(view.tag, { node, view, props: view.props })
  return node
}

function setChildren(node: Node, children: Node[]) {
  for (const [index, child] of children.entries()) {
    child.getParent()?.removeChild(child)
    node.insertChild(child, index)
  }
}

/**
 * Lays out the views of a surface, so that `getFrameOnScreen` knows where they are. Returns a function that sends
 * `onLayout` to all views whose frame is new or has changed. Call that function a moment later, as phones do.
 */
export function calculateLayout(surface: number, views: View[], sendEvent: SendEvent) {
  config.setPointScaleFactor(screen.density)
  const lastPlacements = placementsBySurface.get(surface)
  const placements = new Map<number, Placement>()
  const nodes: [node: Node, placement: Placement][] = []

  function build(view: View, parent?: Placement) {
    const placement: Placement = { frame: { x: 0, y: 0, width: 0, height: 0 }, view, parent }
    placements.set(view.tag, placement)
    const old = layoutNodes.get(view.tag)
    const isSame = old?.view === view && old.props === view.props
    const children = isText(view) ? [] : view.children.map(child => build(child, placement))
    const node = isSame ? old.node : createNode(view)
    // An animated view gets a new node while the views around it stay the same.
    const hasSame = isSame && children.every((child, index) => child === old.children?.[index])
    if (!hasSame) setChildren(node, children)
    layoutNodes.get(view.tag)!.children = children
    nodes.push([node, placement])
    return node
  }

  const root = yoga.Node.create(config)
  setChildren(
    root,
    views.map(view => build(view)),
  )
  root.calculateLayout(screen.width, screen.height)
  // Parents first. Yoga rounds the frames of unchanged views once more, but React Native doesn't read these.
  const updated = new Set<Placement | undefined>([undefined])
  for (const [node, placement] of nodes.reverse()) {
    const last = lastPlacements?.get(placement.view.tag)
    if (last && !(updated.has(placement.parent) && node.hasNewLayout())) {
      placement.frame = last.frame
      continue
    }
    updated.add(placement)
    node.markLayoutSeen()
    const { left: x, top: y, width, height } = node.getComputedLayout()
    placement.frame = { x, y, width, height }
  }
  root.free()
  for (const tag of lastPlacements?.keys() ?? []) if (!placements.has(tag)) freeNode(tag)
  placementsBySurface.set(surface, placements)

  const resized = [...placements.values()].filter(({ view, frame }) => {
    const last = lastPlacements?.get(view.tag)?.frame
    return (
      view.props?.onLayout &&
      !(last && Object.entries(last).every(([key, value]) => frame[key as keyof Frame] === value))
    )
  })
  return () => resized.forEach(({ view, frame }) => sendEvent(view, 'topLayout', { layout: frame }))
}

setScreenSize([1170, 2532, 3])

const NO_FRAME: Frame = { x: 0, y: 0, width: 0, height: 0 }
type Transform = Partial<Record<'translateX' | 'translateY' | 'scale' | 'scaleX' | 'scaleY', number>>

/** Moves and scales a box inside a view as the view's transforms say. Scaling starts from the middle of the view. */
function applyTransform(box: Frame, { props }: View, { width, height }: Frame) {
  const moves = Array.isArray(props?.transform) ? (props.transform as Transform[]) : []
  return moves.reduceRight(
    ({ x, y, ...size }, { translateX = 0, translateY = 0, scale = 1, scaleX = 1, scaleY = 1 }) => {
      const [wider, taller] = [scale * scaleX, scale * scaleY]
      return {
        x: width / 2 + (x - width / 2) * wider + translateX,
        y: height / 2 + (y - height / 2) * taller + translateY,
        width: size.width * wider,
        height: size.height * taller,
      }
    },
    box,
  )
}

/**
 * Returns the position of a view on the screen, and its size, in points. All are 0 if the view isn't rendered.
 * Transforms that move or scale the view count, unless `includeTransforms` is false. Rotations never count. Animations
 * with `useNativeDriver` count only once the app has rendered the view again.
 */
export function getFrameOnScreen({ tag }: View, includeTransforms = true): Frame {
  const placement = [...placementsBySurface.values()].map(placements => placements.get(tag)).find(Boolean)
  if (!placement) return NO_FRAME
  let box = { ...placement.frame, x: 0, y: 0 }
  for (let at: Placement | undefined = placement; at; at = at.parent) {
    const offset = at !== placement && scrollOffsets.get(at.view.tag)
    if (offset) box = { ...box, x: box.x - offset.x, y: box.y - offset.y }
    if (includeTransforms) box = applyTransform(box, at.view, at.frame)
    // Positions in a native modal start at the corner of the screen.
    if (isModal(at.view)) break
    box = { ...box, x: box.x + at.frame.x, y: box.y + at.frame.y }
  }
  return box
}

/**
 * Returns the position of a view in its parent, and its size, in points, as `onLayout` reports them. All are 0 if the
 * view isn't rendered.
 */
export const getFrameInParent = ({ tag }: View) =>
  [...placementsBySurface.values()].map(placements => placements.get(tag)?.frame).find(Boolean) ?? NO_FRAME
const toNumbers = ({ x, y, width, height }: Frame) => [x, y, width, height] as const
type Answer = (...frame: number[]) => void

/** The native functions with which the app measures views. */
export const measureFunctions = {
  measure(view: View, answer: Answer) {
    const { x, y, width, height } = getFrameOnScreen(view)
    const { x: left, y: top } = getFrameInParent(view)
    answer(left, top, width, height, x, y)
  },
  measureInWindow: (view: View, answer: Answer) => answer(...toNumbers(getFrameOnScreen(view))),
  measureLayout(view: View, from: View, _fail: () => void, answer: Answer) {
    const [place, origin] = [getFrameOnScreen(view, false), getFrameOnScreen(from, false)]
    answer(place.x - origin.x, place.y - origin.y, place.width, place.height)
  },
  getBoundingClientRect: (view: View, includeTransforms: boolean) =>
    toNumbers(getFrameOnScreen(view, includeTransforms)),
}
