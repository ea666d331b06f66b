import { everyView, whenDrawn, type View } from './phoneTree'

// What stands absolutely takes its percentages of the room within the padding around it. In a browser they are of all of it.

const ACROSS = /^(left|right|width|(min|max)Width)$/
const DOWN = /^(top|bottom|height|(min|max)Height)$/
const isPadded = ({ props }: View, sides: RegExp) =>
  Object.entries(props ?? {}).some(([name, value]) => sides.test(name) && !!value)

const isOff = (around: View, { props }: View) =>
  props?.position === 'absolute' &&
  Object.entries(props).some(
    ([name, value]) =>
      String(value).endsWith('%') &&
      ((ACROSS.test(name) && isPadded(around, /^padding(Horizontal|Left|Right|Start|End)?$/)) ||
        (DOWN.test(name) && isPadded(around, /^padding(Vertical|Top|Bottom)?$/))),
  )

const told = new Set<number>()
whenDrawn.push((_surface, views) => {
  for (const around of everyView(views)) {
    for (const view of around.children.filter(view => !told.has(view.tag) && isOff(around, view))) {
      told.add(view.tag)
      const { top, bottom, left, right, width, height } = view.props as Record<string, unknown>
      const place = JSON.stringify({ top, bottom, left, right, width, height })
      console.error(`A phone measures ${place} without the padding around it, a browser with it`)
    }
  }
})
