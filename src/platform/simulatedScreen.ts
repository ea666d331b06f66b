import { createHtmlElement, hasDocument } from './htmlDocument'

const SHOWN_IN_MS = 5000

/**
 * Shows a banner above the app for five seconds: a notification, or a message about what a real phone would have
 * opened. A press closes the banner and calls `onPress`. Without `onPress`, the banner can't be pressed.
 */
export function showBanner(title: string, message: string, onPress?: () => void) {
  if (!hasDocument()) return
  const banner = createHtmlElement(
    onPress ? 'button' : 'div',
    {
      position: 'fixed',
      inset: '8px 8px auto',
      width: 'auto',
      margin: '0',
      padding: '12px 16px',
      border: '0',
      borderRadius: '12px',
      background: '#FFFFFF',
      boxShadow: '0 4px 16px #00000033',
      textAlign: 'left',
      overflowWrap: 'anywhere',
      // Touches go through a banner without an action.
      pointerEvents: onPress ? 'auto' : 'none',
    },
    createHtmlElement('strong', { display: 'block', fontWeight: '800' }, title),
    message,
  )
  banner.popover = 'manual'
  banner.role = onPress ? 'button' : 'status'
  banner.addEventListener('click', () => {
    banner.remove()
    onPress?.()
  })
  document.body.append(banner)
  banner.showPopover()
  setTimeout(() => banner.remove(), SHOWN_IN_MS)
}

/** Replaces the app by its icon, because the app has closed itself. A press on the icon starts the app again. */
export function showAppIcon() {
  if (!hasDocument()) return
  const icon = createHtmlElement('button', {
    width: '72px',
    height: '72px',
    border: '0',
    borderRadius: '18px',
    background: "#FFFFFF url('/icon.svg') center / cover",
    cursor: 'pointer',
  })
  icon.ariaLabel = 'Open Tallyra'
  icon.addEventListener('click', () => location.reload())
  document.body.replaceChildren(icon)
  Object.assign(document.body.style, { display: 'grid', placeItems: 'center', background: '#D0F3FF' })
}
