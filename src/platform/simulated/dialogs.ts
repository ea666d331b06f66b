import { device } from '../device'
import { createHtmlElement, inDocumentLanguage } from '../htmlDocument'
import type { PhoneAnswers } from '../simulatedPhone'

type Question<Answer> = {
  title: string
  text?: string
  /** An SVG image above the title. */
  picture?: string
  /** The Escape key chooses the last answer, which should do nothing. */
  answers: [label: string, answer: Answer][]
}

/** Shows a dialog of the simulated phone above everything, and returns the user's answer. */
const showQuestion = <Answer>({ title, text, picture, answers }: Question<Answer>) =>
  new Promise<Answer>(resolve => {
    const dialog = createHtmlElement('dialog', {
      boxSizing: 'border-box',
      width: 'min(320px, calc(100vw - 40px))',
      padding: '24px 20px 12px',
      border: '0',
      borderRadius: '12px',
      textAlign: 'center',
    })
    const close = (answer: Answer) => {
      dialog.remove()
      resolve(answer)
    }
    if (picture) {
      const drawing = createHtmlElement('div', { height: '64px', marginBottom: '12px' })
      drawing.innerHTML = picture
      dialog.append(drawing)
    }
    dialog.append(createHtmlElement('h2', { margin: '0 0 8px', fontSize: '18px', fontWeight: '800' }, title))
    if (text) {
      const look = { margin: '0 0 8px', whiteSpace: 'pre-line', overflowWrap: 'anywhere', fontSize: '14px' }
      dialog.append(createHtmlElement('p', look, text))
    }
    answers.forEach(([label, answer], place) => {
      const isLast = place === answers.length - 1
      const look = { width: '100%', minHeight: '44px', border: '0', background: 'none', cursor: 'pointer' }
      const button = createHtmlElement(
        'button',
        { ...look, color: isLast ? '#3C3C3C' : '#DF0000', fontWeight: '800' },
        label,
      )
      button.addEventListener('click', () => close(answer))
      dialog.append(button)
    })
    dialog.ariaLabel = title
    dialog.addEventListener('cancel', () => close(answers.at(-1)![1]))
    document.body.append(dialog)
    dialog.showModal()
  })

const drawing = (dark: string, red: string) =>
  `<svg viewBox="0 0 24 24" height="64" fill="none" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">
    <path d="${dark}" stroke="#3C3C3C"/><path d="${red}" stroke="#FF0000"/></svg>`

const FACE = drawing(
  'M3 8V6a3 3 0 0 1 3-3h2M16 3h2a3 3 0 0 1 3 3v2M21 16v2a3 3 0 0 1-3 3h-2M8 21H6a3 3 0 0 1-3-3v-2M8.5 9v1M15.5 9v1M12 9v4h-1',
  'M8.5 15.5c2 1.6 5 1.6 7 0',
)
const FINGER = drawing(
  'M5 17c1-2 1-3.500 1-5a6 6 0 0 1 12 0c0 2 0 4-.6 6M8 20c1-2.500 1-5 1-8a3 3 0 0 1 6 0c0 3-.2 6-1.200 9M4 8a9 9 0 0 1 16 0',
  'M12 12c0 3.500-.2 6.500-1.200 9',
)

/**
 * Shows a simulated system dialog that checks the user's finger or face. Resolves to 'accepted', 'refused' or
 * 'cancelled'. `cancel` is the label of the cancel button.
 */
export const showBiometricPrompt = (message: string, cancel: string) =>
  showQuestion<PhoneAnswers['owner']>({
    title: message,
    picture: device.platform === 'ios' ? FACE : FINGER,
    answers: [
      [inDocumentLanguage("It's me", '是我本人'), 'accepted'],
      [inDocumentLanguage("It's somebody else", '是其他人'), 'refused'],
      [cancel, 'cancelled'],
    ],
  })

/** Shows the simulated share sheet. Resolves to whether the user has sent the text. */
export const showShareSheet = (text: string) =>
  showQuestion({
    title: inDocumentLanguage('Share', '分享'),
    text,
    answers: [
      [inDocumentLanguage('Send', '傳送'), true],
      [inDocumentLanguage('Cancel', '取消'), false],
    ],
  })
