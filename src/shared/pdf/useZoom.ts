import { useEffect, useLayoutEffect, useRef, useState, type RefObject } from 'react'

const MAX_ZOOM = 5
const STEP = 1.25
const PADDING = 16
/** The pages are drawn again once the zoom hasn't changed for this time. */
const REDRAW_DELAY_MS = 150

type Point = { x: number; y: number }

/**
 * Lets the user zoom a PDF document that scrolls in `frame`: with two fingers, a double tap, Ctrl and the wheel, or the
 * keys + - 0. Returns the `width` of its pages in CSS pixels. At the lowest zoom they just fit into `frame`.
 * `drawnWidth` follows `width` after a short pause. Draw the pages for `drawnWidth`, so that they aren't drawn at each
 * step.
 */
export function useZoom(frame: RefObject<HTMLElement | null>) {
  const [pageWidth, setPageWidth] = useState(0)
  const [zoom, setZoom] = useState(1)
  const [drawnZoom, setDrawnZoom] = useState(1)
  const anchor = useRef<Point & { left: number; top: number; zoom: number }>(undefined)

  useEffect(() => {
    const timer = setTimeout(() => setDrawnZoom(zoom), REDRAW_DELAY_MS)
    return () => clearTimeout(timer)
  }, [zoom])

  useLayoutEffect(() => {
    const { current: from } = anchor
    if (!from) return
    const by = zoom / from.zoom
    frame.current?.scrollTo((from.left + from.x) * by - from.x, (from.top + from.y) * by - from.y)
    anchor.current = undefined
  }, [frame, zoom])

  useEffect(() => {
    const box = frame.current!
    let now = 1
    function zoomTo(wanted: number, at: Point = { x: box.clientWidth / 2, y: box.clientHeight / 2 }) {
      const next = Math.min(MAX_ZOOM, Math.max(1, wanted))
      if (next === now) return
      anchor.current ??= { ...at, left: box.scrollLeft, top: box.scrollTop, zoom: now }
      now = next
      setZoom(next)
    }
    const pointOf = ({ clientX, clientY }: { clientX: number; clientY: number }): Point => {
      const { left, top } = box.getBoundingClientRect()
      return { x: clientX - left, y: clientY - top }
    }

    let pinch: { distance: number; zoom: number } | undefined
    const fingers = ({ touches: [one, two] }: TouchEvent) =>
      one &&
      two && {
        distance: Math.hypot(one.clientX - two.clientX, one.clientY - two.clientY),
        middle: pointOf({ clientX: (one.clientX + two.clientX) / 2, clientY: (one.clientY + two.clientY) / 2 }),
      }
    const listeners: { [Name in keyof HTMLElementEventMap]?: (event: HTMLElementEventMap[Name]) => void } = {
      wheel(event) {
        if (!event.ctrlKey) return
        event.preventDefault()
        zoomTo(now * Math.exp(-event.deltaY / 200), pointOf(event))
      },
      dblclick: event => zoomTo(now > 1 ? 1 : 2, pointOf(event)),
      keydown({ key, ctrlKey, metaKey }) {
        if (ctrlKey || metaKey) return
        if (key === '+' || key === '=') zoomTo(now * STEP)
        if (key === '-') zoomTo(now / STEP)
        if (key === '0') zoomTo(1)
      },
      touchstart(event) {
        const { distance } = fingers(event) ?? {}
        pinch = distance ? { distance, zoom: now } : undefined
      },
      touchmove(event) {
        const hand = pinch && fingers(event)
        if (!pinch || !hand) return
        event.preventDefault()
        zoomTo((pinch.zoom * hand.distance) / pinch.distance, hand.middle)
      },
    }
    const entries = Object.entries(listeners) as [string, EventListener][]
    entries.forEach(([name, listener]) => box.addEventListener(name, listener, { passive: false }))

    const observer = new ResizeObserver(() => setPageWidth(Math.max(0, box.clientWidth - PADDING)))
    observer.observe(box)
    return () => {
      observer.disconnect()
      entries.forEach(([name, listener]) => box.removeEventListener(name, listener))
    }
  }, [frame])

  return { width: pageWidth * zoom, drawnWidth: pageWidth * drawnZoom }
}
