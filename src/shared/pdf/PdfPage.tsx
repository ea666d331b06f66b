import { TextLayer, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { memo, useEffect, useRef, useState, type RefObject } from 'react'

type PdfPageProps = {
  page: PDFPageProxy
  label: string
  /** The picture is sharp at this width. */
  drawnWidth: number
  onShown?: () => void
}

/** Phones refuse larger pictures. */
const MOST_PIXELS = 2 ** 24

/** A picture of the page, and over it its words, which can't be seen but read out, selected and copied. */
export const PdfPage = memo(function PdfPage({ page, label, drawnWidth, onShown }: PdfPageProps) {
  const box = useRef<HTMLElement>(null)
  const picture = useRef<HTMLDivElement>(null)
  const words = useRef<HTMLDivElement>(null)
  const isNear = useIsNear(box)
  const { width, height } = page.getViewport({ scale: 1 })

  useEffect(() => {
    // Far away it gives its memory back.
    if (!isNear) return picture.current?.replaceChildren()
    const canvas = document.createElement('canvas')
    const sharp = (drawnWidth * devicePixelRatio) / width
    const viewport = page.getViewport({ scale: Math.min(sharp, Math.sqrt(MOST_PIXELS / (width * height))) })
    canvas.width = viewport.width
    canvas.height = viewport.height
    const drawing = page.render({ canvasContext: canvas.getContext('2d')!, viewport })
    drawing.promise.then(
      () => {
        picture.current?.replaceChildren(canvas)
        onShown?.()
      },
      () => undefined,
    )
    return () => drawing.cancel()
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [page, isNear, drawnWidth])

  useEffect(() => {
    const container = words.current
    if (!isNear || !container || container.childElementCount) return
    const textContentSource = page.streamTextContent({ disableNormalization: true })
    const layer = new TextLayer({ textContentSource, container, viewport: page.getViewport({ scale: 1 }) })
    // It fails when the document is closed meanwhile.
    layer.render().catch(() => undefined)
  }, [page, isNear])

  const size = {
    '--scale-factor': `calc(var(--page-width) / ${width})`,
    width: `calc(var(--scale-factor) * ${width}px)`,
    height: `calc(var(--scale-factor) * ${height}px)`,
  }
  return (
    <section ref={box} aria-label={label} style={size as object}>
      <div ref={picture} aria-hidden />
      <div ref={words} className="text" />
    </section>
  )
})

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
