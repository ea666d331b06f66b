import { useEffect, useRef } from 'react'
import type { CaptchaFrame as PhoneFrame } from './CaptchaFrame'
import { readCaptchaMessage } from './captchaPage'

const FILLING = { flex: 1, width: '100%', border: 0 }

export const CaptchaFrame: typeof PhoneFrame = ({ html, title, onMessage }) => {
  const frame = useRef<HTMLIFrameElement>(null)
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      const text = source === frame.current?.contentWindow && readCaptchaMessage(data)
      if (text) onMessage(text)
    }
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [onMessage])
  return <iframe ref={frame} title={title} srcDoc={html} sandbox="allow-scripts" style={FILLING} />
}
