import { element } from '../page'

type Question<Answer> = {
  title: string
  text?: string
  /** Drawn above the title. */
  picture?: string
  /** The last is the way out, and Escape takes it. */
  answers: [label: string, answer: Answer][]
}

/** Asks whoever sits before the screen, over everything else. */
export const ask = <Answer>({ title, text, picture, answers }: Question<Answer>) =>
  new Promise<Answer>(resolve => {
    const dialog = element('dialog', {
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
      const drawing = element('div', { height: '64px', marginBottom: '12px' })
      drawing.innerHTML = picture
      dialog.append(drawing)
    }
    dialog.append(element('h2', { margin: '0 0 8px', fontSize: '18px', fontWeight: '800' }, title))
    if (text) {
      const look = { margin: '0 0 8px', whiteSpace: 'pre-line', overflowWrap: 'anywhere', fontSize: '14px' }
      dialog.append(element('p', look, text))
    }
    answers.forEach(([label, answer], place) => {
      const isLast = place === answers.length - 1
      const look = { width: '100%', minHeight: '44px', border: '0', background: 'none', cursor: 'pointer' }
      const button = element('button', { ...look, color: isLast ? '#3C3C3C' : '#DF0000', fontWeight: '800' }, label)
      button.addEventListener('click', () => close(answer))
      dialog.append(button)
    })
    dialog.ariaLabel = title
    dialog.addEventListener('cancel', () => close(answers.at(-1)![1]))
    document.body.append(dialog)
    dialog.showModal()
  })
