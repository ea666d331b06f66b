import { createHtmlElement } from '../htmlDocument'
import { SCENES, type Scene } from './scenes'

type View<Answer> = {
  title: string
  hint?: string
  /** What the camera can see, with a label for each. It starts with the first. */
  scenes: Partial<Record<Scene, string>>
  /** An outline in which the user places the card or the face. */
  frame?: keyof typeof FRAMES
  shutter: [label: string, answer: (scene: Scene) => Answer]
  /** Buttons that leave the camera without a picture. The first is at the top, and the Escape key presses it. */
  exits: (readonly [label: string, answer: Answer])[]
}

const FRAMES = {
  card: '<rect x="20" y="125" width="260" height="176" rx="18" />',
  face: '<ellipse cx="150" cy="192" rx="108" ry="146" />',
}

const textButton = (label: string) =>
  createHtmlElement(
    'button',
    {
      minHeight: '44px',
      padding: '0 16px',
      border: '0',
      borderRadius: '22px',
      background: 'none',
      color: '#FFFFFF',
      cursor: 'pointer',
    },
    label,
  )

/**
 * Shows a simulated camera over the whole screen until the user takes a picture or leaves. `shutter` is the button that
 * takes the picture, and `exits` are the buttons that leave. Each has a label and an answer. For the shutter, a
 * function returns the answer for the visible scene. Resolves to the answer of the pressed button.
 */
export function openViewfinder<Answer>({ title, hint, scenes, frame, shutter, exits }: View<Answer>) {
  const view = createHtmlElement('div', { flex: '1', minHeight: '0' })
  const choices = createHtmlElement('div', { display: 'flex', justifyContent: 'center', flexWrap: 'wrap' })
  const [release, take] = shutter
  const trigger = createHtmlElement('button', {
    flex: 'none',
    width: '72px',
    height: '72px',
    border: '5px solid #3C3C3C',
    borderRadius: '50%',
    outline: '4px solid #FFFFFF',
    background: '#FFFFFF',
    cursor: 'pointer',
  })
  trigger.ariaLabel = release

  const names = Object.entries(scenes) as [Scene, string][]
  let shown = names[0]![0]
  function show(scene: Scene) {
    shown = scene
    const mark = frame ? `<g fill="none" stroke="#FFFFFF" stroke-width="4">${FRAMES[frame]}</g>` : ''
    view.innerHTML = SCENES[scene].replace('<svg', '<svg width="100%" height="100%"').replace('</svg>', `${mark}</svg>`)
    for (const button of choices.children) {
      const isShown = button.textContent === scenes[scene]
      button.ariaPressed = String(isShown)
      ;(button as HTMLElement).style.background = isShown ? '#606060' : 'none'
    }
  }

  return new Promise<Answer>(resolve => {
    const dialog = createHtmlElement('dialog', {
      boxSizing: 'border-box',
      inset: '0',
      width: '100%',
      maxWidth: 'none',
      height: '100%',
      maxHeight: 'none',
      padding: '8px 0 20px',
      border: '0',
      background: '#3C3C3C',
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'stretch',
      gap: '8px',
    })
    const close = (answer: Answer) => {
      dialog.remove()
      resolve(answer)
    }
    const exitButtons = exits.map(([label, answer]) => {
      const button = textButton(label)
      button.addEventListener('click', () => close(answer))
      return button
    })
    for (const [scene, name] of names.length > 1 ? names : []) {
      const button = textButton(name)
      button.addEventListener('click', () => show(scene))
      choices.append(button)
    }
    trigger.addEventListener('click', () => close(take(shown)))
    dialog.addEventListener('cancel', () => close(exits[0]![1]))

    const [back, ...others] = exitButtons
    const head = createHtmlElement('h2', { margin: '0', fontSize: '16px', fontWeight: '800', color: '#FFFFFF' }, title)
    const side = { flex: '1', display: 'flex' }
    dialog.ariaLabel = title
    dialog.append(
      createHtmlElement(
        'div',
        { display: 'flex', alignItems: 'center' },
        createHtmlElement('div', side, back!),
        head,
        createHtmlElement('div', side),
      ),
      view,
      ...(hint ? [createHtmlElement('p', { margin: '0 20px', textAlign: 'center', color: '#FFFFFF' }, hint)] : []),
      choices,
      createHtmlElement('div', { display: 'flex', justifyContent: 'center', padding: '8px' }, trigger),
      createHtmlElement('div', { display: 'flex', justifyContent: 'center', flexWrap: 'wrap' }, ...others),
    )
    show(shown)
    document.body.append(dialog)
    dialog.showModal()
    trigger.focus()
  })
}
