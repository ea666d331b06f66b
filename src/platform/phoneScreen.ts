import { element, hasPage } from './page'

const SHOWN_IN_MS = 5000

/** What the phone shows over the app for a few seconds: a notification, or what left the app. */
export function showBanner(title: string, message: string, onPress?: () => void) {
  if (!hasPage()) return
  const banner = element(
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
      // Without an action it lets every touch through.
      pointerEvents: onPress ? 'auto' : 'none',
    },
    element('strong', { display: 'block', fontWeight: '800' }, title),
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

/** The app has closed itself: what is left is its icon. */
export function showClosedApp() {
  if (!hasPage()) return
  const icon = element('button', {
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
