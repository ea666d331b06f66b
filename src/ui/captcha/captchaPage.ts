import { settings } from '@/platform/settings'
import { COLORS } from '../colors'

type Page = { language: 'zh-HK' | 'en'; cancelLabel: string }

/** Marks the messages of the captcha page, because third-party scripts in it send messages too. */
const TAG = 'tallyraCaptcha'

/**
 * Removes access to camera and microphone. The page runs third-party code, and Android gives it the same access as
 * the app.
 */
const NO_CAPTURE = `for (const name of ['mediaDevices', 'getUserMedia', 'webkitGetUserMedia']) delete Navigator.prototype[name]`

/** A widget that hasn't loaded after this time counts as missing. */
const LATEST_IN_MS = 20_000

/**
 * Returns the HTML page with the captcha widget and a cancel button. The page sends messages that `readCaptchaMessage`
 * reads: the token of a solved captcha, "cancel", "expired", "error", or "missing" if the widget couldn't be loaded.
 */
export const createCaptchaHtml = ({ language, cancelLabel }: Page) => `<!DOCTYPE html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  body { margin: 0; padding-top: 100px; display: flex; flex-direction: column; align-items: center; gap: 24px }
  #widget { min-height: 78px }
  button { min-width: 120px; padding: 14px 28px; border: 0; border-radius: 12px }
  button { background: ${COLORS.primary}; color: ${COLORS.white}; font: bold 16px sans-serif }
  .done { visibility: hidden }
</style>
<script>
  ${NO_CAPTURE}
  function tell(text) {
    const message = JSON.stringify({ ${TAG}: text })
    window.ReactNativeWebView ? ReactNativeWebView.postMessage(message) : parent.postMessage(message, '*')
  }
  function hide() { document.body.classList.add('done') }
  function cancel() { tell('cancel'); hide() }
  // The widget finds these by name.
  function onSolved(token) { tell(token); setTimeout(hide, 1500) }
  function onExpired() { tell('expired') }
  function onError() { tell('error') }
  function onMissing() { tell('missing') }
  setTimeout(() => document.getElementById('widget').childElementCount || onMissing(), ${LATEST_IN_MS})
  addEventListener('keydown', event => event.key === 'Escape' && cancel())
</script>
<script async defer src="${settings.recaptchaScriptUrl}?hl=${language}&fallback=false" onerror="onMissing()"></script>
</head>
<body>
<div id="widget" class="g-recaptcha" data-sitekey="${settings.recaptchaSiteKey}" data-callback="onSolved"
  data-expired-callback="onExpired" data-error-callback="onError"></div>
<button onclick="cancel()">${cancelLabel}</button>
</body>
</html>`

/**
 * Returns the text in a message from the captcha page: a token, or a word such as "cancel". Returns undefined if
 * another script has sent the message.
 */
export function readCaptchaMessage(message: unknown): string | undefined {
  try {
    const text: unknown = typeof message === 'string' && JSON.parse(message)?.[TAG]
    return typeof text === 'string' && text ? text : undefined
  } catch {
    return undefined
  }
}
