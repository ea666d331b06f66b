import { Fragment, useEffect, useId, useLayoutEffect, useSyncExternalStore, type ReactNode } from 'react'

type Layers = readonly (readonly [id: string, content: ReactNode])[]

let layers: Layers = []
const listeners = new Set<() => void>()

function show(next: Layers) {
  layers = next
  listeners.forEach(listener => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * Renders its children above every screen, while it is mounted. The children can't use navigation hooks, such as
 * `useNavigation`.
 */
export function Portal({ children }: { children: ReactNode }) {
  const id = useId()
  useLayoutEffect(() => {
    const isKnown = layers.some(([known]) => known === id)
    show(isKnown ? layers.map(layer => (layer[0] === id ? [id, children] : layer)) : [...layers, [id, children]])
  }, [id, children])
  useEffect(() => () => show(layers.filter(([known]) => known !== id)), [id])
  return null
}

let count = 0

/**
 * Renders content above every screen, and returns a function that removes it. The content can't use navigation hooks,
 * such as `useNavigation`. Use this function in code that isn't a component. Components use `Portal`.
 */
export function renderInPortal(content: ReactNode) {
  const id = `drawn ${++count}`
  show([...layers, [id, content]])
  return () => show(layers.filter(([known]) => known !== id))
}

/** Shows the content of all portals. The app has one, above all screens. */
export function PortalHost() {
  const current = useSyncExternalStore(
    subscribe,
    () => layers,
    () => layers,
  )
  return current.map(([id, content]) => <Fragment key={id}>{content}</Fragment>)
}
