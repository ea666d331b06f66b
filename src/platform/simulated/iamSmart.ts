import { createHtmlElement } from '../htmlDocument'
import { phone, type PhoneAnswers } from '../simulatedPhone'

const GREEN = '#3E7167'
const LOGO = `<svg viewBox="0 0 24 24" width="72" height="72"><rect x="2" y="2" width="20" height="20" rx="6" fill="#FFFFFF"/>
  <path d="M12 6a3 3 0 1 1 0 6 3 3 0 1 1 0-6zM6 18.500c.4-3.500 2.500-5 6-5s5.600 1.500 6 5z" fill="${GREEN}"/></svg>`

/**
 * Simulates iAM Smart, the identity app of Hong Kong's government. Leaves Tallyra, asks for the user's consent, and
 * returns to Tallyra with the answer. If the user only goes back, there is no answer.
 *
 * `address` is the link that opened iAM Smart. If it contains a return address, the answer comes as a link to that
 * address. If not, it comes through `links.onIamSmartReturn`.
 */
export async function simulateIamSmart(address: string) {
  const request = new URLSearchParams(address.slice(address.indexOf('?')))
  phone.leaveApp()
  const answer = await phone.ask('iamSmart', askForConsent)
  phone.returnToApp()
  if (answer === 'left') return
  const reply = {
    ...(answer === 'agreed' ? { code: crypto.randomUUID() } : { error_code: 'D40001' }),
    state: request.get('state') ?? '',
    businessID: request.get('ticketID') ?? '',
  }
  const returnAddress = request.get('clientRedirectURI')
  if (returnAddress) phone.openLink(`${returnAddress}?${new URLSearchParams(reply)}`)
  else phone.returnFromIamSmart(reply)
}

const BUTTONS: [label: string, answer: PhoneAnswers['iamSmart'], look: object][] = [
  ['Agree 同意', 'agreed', { background: GREEN, color: '#FFFFFF' }],
  ['Refuse 拒絕', 'refused', { background: '#FFFFFF', color: GREEN }],
  ['Back to Tallyra 返回', 'left', { background: 'none', borderColor: 'transparent' }],
]

const askForConsent = () =>
  new Promise<PhoneAnswers['iamSmart']>(resolve => {
    const dialog = createHtmlElement('dialog', {
      boxSizing: 'border-box',
      inset: '0',
      width: '100%',
      maxWidth: 'none',
      height: '100%',
      maxHeight: 'none',
      padding: '0 0 24px',
      border: '0',
      background: '#FFFFFF',
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'center',
      gap: '12px',
      textAlign: 'center',
    })
    const close = (answer: PhoneAnswers['iamSmart']) => {
      dialog.remove()
      resolve(answer)
    }
    const head = createHtmlElement('div', { width: '100%', padding: '56px 0 28px', background: GREEN })
    head.innerHTML = LOGO
    head.append(createHtmlElement('h2', { margin: '12px 0 0', fontSize: '22px', color: '#FFFFFF' }, 'iAM Smart 智方便'))
    const words = { flex: '1', margin: '20px 24px', maxWidth: '400px', whiteSpace: 'pre-line' }
    const question =
      'Tallyra asks for your personal data to fill in its form.\n\nTallyra 要求你提供個人資料以填寫表格。'
    dialog.append(head, createHtmlElement('p', words, question))
    for (const [label, answer, look] of BUTTONS) {
      const shape = {
        width: 'min(400px, calc(100% - 48px))',
        minHeight: '48px',
        borderRadius: '24px',
        cursor: 'pointer',
      }
      const button = createHtmlElement(
        'button',
        { ...shape, border: `1px solid ${GREEN}`, fontWeight: '800', ...look },
        label,
      )
      button.addEventListener('click', () => close(answer))
      dialog.append(button)
    }
    dialog.ariaLabel = 'iAM Smart'
    dialog.addEventListener('cancel', () => close('left'))
    document.body.append(dialog)
    dialog.showModal()
  })
