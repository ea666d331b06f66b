import type { NativeAlert } from './nativeAlert'
import { createHtmlElement, hasDocument } from './htmlDocument'
import { phone } from './simulatedPhone'

/**
 * Shows a dialog above everything. Only its button closes it, and then calls `onPress`. Also adds the alert to
 * `phone.alerts`, where tests can read it. Shows nothing once the app has closed itself.
 */
export function showNativeAlert(alert: NativeAlert) {
  phone.alerts.push(alert)
  // Once the app has closed itself, only its icon is visible.
  if (hasDocument() && !phone.closed) show(alert)
}

function show({ title, message, button, onPress }: NativeAlert) {
  const heading = createHtmlElement('h2', { margin: '0 0 8px', fontSize: '18px', fontWeight: '800' }, title)
  const text = createHtmlElement('p', { margin: '0', whiteSpace: 'pre-line' }, message)
  const action = createHtmlElement(
    'button',
    {
      marginTop: '20px',
      width: '100%',
      minHeight: '44px',
      border: '0',
      borderRadius: '22px',
      background: '#FF0000',
      color: '#FFFFFF',
      fontWeight: '800',
      cursor: 'pointer',
    },
    button,
  )
  const dialog = createHtmlElement(
    'dialog',
    {
      boxSizing: 'border-box',
      width: 'min(320px, calc(100vw - 40px))',
      padding: '24px 20px 20px',
      border: '0',
      borderRadius: '12px',
      textAlign: 'center',
    },
    ...(title ? [heading] : []),
    text,
    action,
  )
  dialog.ariaLabel = title || message
  // Only the button closes the dialog.
  dialog.addEventListener('cancel', event => event.preventDefault())
  dialog.addEventListener('keydown', event => event.key === 'Escape' && event.preventDefault())
  action.addEventListener('click', () => {
    dialog.remove()
    onPress?.()
  })
  document.body.append(dialog)
  // A modal dialog lies above everything and traps the focus.
  dialog.showModal()
}
