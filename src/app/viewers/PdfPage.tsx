/*
 * Draws one page of a PDF on a canvas and lays its words over it as invisible text. An observer
 * tells whether the page is near the visible part of the document, and both effects wait for that.
 * The picture is dropped when the page moves away and drawn again later, while the words stay once
 * they are written.
 */
import { TextLayer, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { memo, useEffect, useRef, useState, type RefObject } from 'react'

type PdfPageProps = {
  page: PDFPageProxy
  label: string
  /** Pixels of the picture for each point of the page. */
  sharpness: number
  /**
   * Runs after each finished drawing, so it may be called more than once.
   */
  onShown?: () => void
}

/** Phones refuse larger pictures. */
const MOST_PIXELS = 2 ** 24

/** A picture of the page, and over it its words, which can't be seen but read out, selected and copied. */
export const PdfPage = memo(function PdfPage({ page, label, sharpness, onShown }: PdfPageProps) {
  const box = useRef<HTMLElement>(null)
  const picture = useRef<HTMLDivElement>(null)
  const words = useRef<HTMLDivElement>(null)
  const isNear = useIsNear(box)
  const { width, height } = page.getViewport({ scale: 1 })

  useEffect(() => {
    // Far away it gives its memory back.
    if (!isNear) return picture.current?.replaceChildren()
    const canvas = document.createElement('canvas')
    // The square root turns the limit on the area into a limit on the scale. A page of 1000 by
    // 1000 points gets at most 4.096, which makes 4096 by 4096 pixels.
    const viewport = page.getViewport({ scale: Math.min(sharpness, Math.sqrt(MOST_PIXELS / (width * height))) })
    canvas.width = viewport.width
    canvas.height = viewport.height
    const drawing = page.render({ canvasContext: canvas.getContext('2d')!, viewport })
    drawing.promise.then(
      () => {
        // The old picture stays until the new one is finished, so a change of sharpness leaves no
        // gap.
        picture.current?.replaceChildren(canvas)
        onShown?.()
      },
      () => undefined,
    )
    // Cancelling rejects the promise, which is why its failure is ignored above.
    return () => drawing.cancel()
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [page, isNear, sharpness])

  useEffect(() => {
    const container = words.current
    // Words that are already there are not added a second time when the page comes near again.
    if (!isNear || !container || container.childElementCount) return
    const textContentSource = page.streamTextContent({ disableNormalization: true })
    void new TextLayer({ textContentSource, container, viewport: page.getViewport({ scale: 1 }) }).render()
  }, [page, isNear])

  // The size follows a CSS variable set around the pages, so zooming resizes the page without
  // rendering it here. At a factor of 2, 600 points become 1200px.
  const side = (length: number) => `calc(var(--scale-factor) * ${length}px)`
  return (
    <section ref={box} aria-label={label} style={{ width: side(width), height: side(height) }}>
      <div ref={picture} aria-hidden />
      <div ref={words} className="text" />
    </section>
  )
})

/**
 * Starts as false and turns true within one frame size of the visible part, so pages are ready
 * before they scroll into view.
 */
function useIsNear(box: RefObject<HTMLElement | null>) {
  const [isNear, setNear] = useState(false)
  useEffect(() => {
    const observer = new IntersectionObserver(entries => setNear(!!entries.at(-1)?.isIntersecting), {
      root: box.current?.closest('.pdf'),
      rootMargin: '100%',
    })
    observer.observe(box.current!)
    return () => observer.disconnect()
  }, [box])
  return isNear
}
