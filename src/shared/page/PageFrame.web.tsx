import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { mayShow } from './mayShow'
import type { PageFrame as PhoneFrame } from './PageFrame'

const FILLING = { flex: 1, width: '100%', border: 0 }
/** Without a right to the app's own address, where it could reach into the app. */
const SANDBOX = 'allow-scripts allow-forms'

/** Only what comes from the address that serves the app can be read. */
type Page = { address: string; title?: string; html?: string }

/**
 * A frame keeps quiet about where it goes. So a page is read first, and shown together with a script that reports its
 * links.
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
    if (!mayShow(address, latest.current)) return
    onLoadStart()
    try {
      const isOurs = new URL(address).origin === location.origin
      const page: Page = isOurs ? await readPage(address, script) : { address }
      if (page.address !== address && !mayShow(page.address, latest.current)) onLoadEnd()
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
      // A frame that went on to another page would take the browser's back button.
      key={count}
      ref={frame}
      title={page.title ?? page.address}
      sandbox={SANDBOX}
      style={FILLING}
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
