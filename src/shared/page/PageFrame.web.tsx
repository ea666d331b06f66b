import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { mayShowInApp } from './mayShowInApp'
import type { PageFrame as PhoneFrame } from './PageFrame'

const FRAME_STYLE = { flex: 1, width: '100%', border: 0 }
/** Lacks `allow-same-origin`, with which a page of the app's own origin could access the app. */
const SANDBOX = 'allow-scripts allow-forms'

/** A web page. Its title and content are known only if it comes from the app's own origin. */
type Page = { address: string; title?: string; html?: string }

/**
 * Shows a web page in a browser. An iframe doesn't report where it leads to. So pages of the app's own origin are
 * loaded first, and shown with a script that reports their links.
 */
export const PageFrame: typeof PhoneFrame = props => {
  const frame = useRef<HTMLIFrameElement>(null)
  const [{ count, page }, setShown] = useState<{ count: number; page?: Page }>({ count: 0 })
  const latest = useRef(props)
  useLayoutEffect(() => {
    latest.current = props
  })

  const open = useCallback(async (address: string) => {
    const { script, onLoadStart, onLoadEnd, onFailure } = latest.current
    if (!mayShowInApp(address, latest.current)) return
    onLoadStart()
    try {
      const isSameOrigin = new URL(address).origin === location.origin
      const page: Page = isSameOrigin ? await readPage(address, script) : { address }
      if (page.address !== address && !mayShowInApp(page.address, latest.current)) onLoadEnd()
      else setShown(({ count }) => ({ count: count + 1, page }))
    } catch {
      onFailure()
    }
  }, [])

  useEffect(() => void open(props.address), [open, props.address])
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      const link: unknown = source === frame.current?.contentWindow && data?.tallyraLink
      if (typeof link === 'string') void open(link)
    }
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [open])

  if (!page) return null
  const content = page.html === undefined ? { src: page.address } : { srcDoc: page.html }
  return (
    <iframe
      // Each page gets a new iframe. If one iframe went on to another page, the browser's Back would lead back within
      // it.
      key={count}
      ref={frame}
      title={page.title ?? page.address}
      sandbox={SANDBOX}
      style={FRAME_STYLE}
      onLoad={props.onLoadEnd}
      {...content}
    />
  )
}

async function readPage(address: string, script: string): Promise<Page> {
  const reply = await fetch(address)
  const page = new DOMParser().parseFromString(await reply.text(), 'text/html')
  const base = page.createElement('base')
  base.href = reply.url
  page.head.prepend(base)
  const added = page.createElement('script')
  added.textContent = `${script};${REPORT_LINKS}`
  page.body.append(added)
  return {
    address: reply.redirected ? reply.url : address,
    title: page.title,
    html: `<!doctype html>${page.documentElement.outerHTML}`,
  }
}

const REPORT_LINKS = `
addEventListener('click', event => {
  const link = event.target.closest('a[href]')
  if (!link) return
  event.preventDefault()
  const [page, place] = link.href.split('#')
  if (place && page === document.baseURI.split('#')[0]) document.getElementById(place)?.scrollIntoView()
  else parent.postMessage({ tallyraLink: link.href }, '*')
})`
