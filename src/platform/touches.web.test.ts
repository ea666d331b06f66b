/** @jest-environment jsdom */
import { holdTouches } from './touches'

test('while a page comes in no key presses a button, and what is typed arrives', () => {
  document.body.innerHTML =
    '<button></button><textarea></textarea><div aria-hidden="true"><button id="gone"></button></div>'
  const opening = performance.now()
  const arrives = (target: string, key: string, ms = 0) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })
    // Browsers count it from the opening of the page, and jsdom doesn't.
    Object.defineProperty(event, 'timeStamp', { value: opening + ms })
    return document.querySelector(target)?.dispatchEvent(event)
  }

  holdTouches(100)
  expect(arrives('button', 'Enter')).toBe(false)
  expect(arrives('button', ' ')).toBe(false)
  expect(arrives('textarea', 'Enter')).toBe(false)
  expect(arrives('textarea', ' ')).toBe(true)
  expect(arrives('button', 'Tab')).toBe(true)
  expect(arrives('button', 'Enter', 60_000)).toBe(true)
  expect(arrives('#gone', 'Enter', 60_000)).toBe(false)
})
