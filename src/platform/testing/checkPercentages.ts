import { getAllViews, renderListeners, type View } from './viewTree'

// Reports an error if phones and browsers place a view differently because of its percentages. For absolute views,
// phones take them from the parent without its padding, and browsers from the parent with it.

const HORIZONTAL = /^(left|right|width|(min|max)Width)$/
const VERTICAL = /^(top|bottom|height|(min|max)Height)$/
const isPadded = ({ props }: View, sides: RegExp) =>
  Object.entries(props ?? {}).some(([name, value]) => sides.test(name) && !!value)

const isResolvedDifferently = (around: View, { props }: View) =>
  props?.position === 'absolute' &&
  Object.entries(props).some(
    ([name, value]) =>
      String(value).endsWith('%') &&
      ((HORIZONTAL.test(name) && isPadded(around, /^padding(Horizontal|Left|Right|Start|End)?$/)) ||
        (VERTICAL.test(name) && isPadded(around, /^padding(Vertical|Top|Bottom)?$/))),
  )

const reportedTags = new Set<number>()
renderListeners.push((_surface, views) => {
  for (const around of getAllViews(views)) {
    for (const view of around.children.filter(
      view => !reportedTags.has(view.tag) && isResolvedDifferently(around, view),
    )) {
      reportedTags.add(view.tag)
      const { top, bottom, left, right, width, height } = view.props as Record<string, unknown>
      const place = JSON.stringify({ top, bottom, left, right, width, height })
      console.error(
        `Phones take the percentages of ${place} from the parent without its padding, browsers from the parent with it`,
      )
    }
  }
})
