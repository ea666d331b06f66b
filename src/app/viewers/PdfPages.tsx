'use dom'

import type { DOMProps } from 'expo/dom'
import { getDocument, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { WorkerMessageHandler } from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs'
import { useEffect, useRef, useState } from 'react'
import { ChineseLetters } from './chineseLetters'
import { PdfPage } from './PdfPage'
import { useZoom } from './useZoom'

// A web view can't start a worker from the files of the app, so the document is read beside the page.
Object.assign(globalThis, { pdfjsWorker: { WorkerMessageHandler } })

type PdfPagesProps = {
  /** In base64. */
  file: string
  /** The first page is there. */
  onShown: () => void
  onFailure: (message: string) => void
  /** How a phone shows the page that this is drawn on. */
  dom?: DOMProps
}

/** The pages of a document, below each other. A browser shows this itself, a phone in a web view. */
export default function PdfPages({ file, onShown, onFailure }: PdfPagesProps) {
  const [pages, setPages] = useState<PDFPageProxy[]>([])
  const widest = Math.max(...pages.map(page => page.getViewport({ scale: 1 }).width))
  const frame = useRef<HTMLDivElement>(null)
  const { scale, sharpness } = useZoom(frame, widest)

  useEffect(() => {
    const reading = getDocument({ data: toBytes(file), CMapReaderFactory: ChineseLetters, isEvalSupported: false, verbosity: 0 })
    let isGone = false
    reading.promise
      .then(pdf => Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1))))
      .then(
        found => !isGone && setPages(found),
        (error: Error) => !isGone && onFailure(error.message),
      )
    return () => {
      isGone = true
      void reading.destroy()
    }
    // A document is read once, whoever asks.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [file])

  return (
    <div ref={frame} className="pdf" tabIndex={0}>
      <style>{STYLE}</style>
      <div style={{ '--scale-factor': scale } as object}>
        {scale > 0 &&
          pages.map((page, index) => (
            <PdfPage
              key={index}
              page={page}
              label={`${index + 1} / ${pages.length}`}
              sharpness={sharpness}
              onShown={index === 0 ? onShown : undefined}
            />
          ))}
      </div>
    </div>
  )
}

const toBytes = (base64: string) => Uint8Array.from(atob(base64), letter => letter.charCodeAt(0))

const STYLE = `
.pdf { position: absolute; inset: 0; overflow: auto; touch-action: pan-x pan-y; background: #fff }
.pdf > div { width: fit-content; min-width: 100%; padding: 8px; box-sizing: border-box }
.pdf section { position: relative; margin: 0 auto 12px; background: #fff; box-shadow: 0 0 6px #0003; overflow: clip }
.pdf canvas { position: absolute; width: 100%; height: 100% }
.pdf .text { position: absolute; inset: 0; line-height: 1; text-align: initial; text-size-adjust: none }
.pdf .text :is(span, br) { position: absolute; color: transparent; white-space: pre; transform-origin: 0 0; cursor: text }
.pdf .text ::selection { background: #00b4f040 }`
