import { Edge, Errata, loadYoga, Overflow, PositionType, type Node } from 'yoga-layout/load'
import { drawnAlone, tell, type View } from './phoneViews'

// The engine that lays out views on phones. It differs from a browser where a view has no size of its own.

type Size = number | `${number}%`
const SIZES: { [style: string]: (node: Node, size: Size) => void } = {
  width: (node, size) => node.setWidth(size),
  height: (node, size) => node.setHeight(size),
  left: (node, size) => node.setPosition(Edge.Left, size),
  right: (node, size) => node.setPosition(Edge.Right, size),
  padding: (node, size) => node.setPadding(Edge.All, size),
  flex: (node, size) => node.setFlex(Number(size)),
}

/** Lays out what was drawn alone, and tells its views their places. Of their styles it takes those that are named here. */
export async function layOut(width: number, height: number) {
  const yoga = await loadYoga()
  const config = yoga.Config.create()
  config.setErrata(Errata.All)
  const nodes = new Map<View, Node>()

  function build(view: View) {
    const node = yoga.Node.create(config)
    const props = view.props ?? {}
    for (const [style, set] of Object.entries(SIZES)) if (props[style] !== undefined) set(node, props[style] as Size)
    if (props.position === 'absolute') node.setPositionType(PositionType.Absolute)
    if (props.overflow === 'hidden') node.setOverflow(Overflow.Hidden)
    view.children.forEach((child, index) => node.insertChild(build(child), index))
    nodes.set(view, node)
    return node
  }
  const screen = yoga.Node.create(config)
  drawnAlone().forEach((view, index) => screen.insertChild(build(view), index))
  screen.calculateLayout(width, height)
  for (const [view, node] of nodes) {
    const { left: x, top: y, width, height } = node.getComputedLayout()
    if (view.props?.onLayout) tell(view, 'topLayout', { layout: { x, y, width, height } })
  }
}
