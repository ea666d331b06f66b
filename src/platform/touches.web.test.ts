/** @jest-environment jsdom */
import { act, createElement } from 'react'
import { AppRegistry, Pressable } from 'react-native'
import { blockTouches, TouchGate } from './touches'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('while touches are blocked, no key presses a button, but text can be typed', () => {
  document.body.innerHTML =
    '<button></button><textarea></textarea><div aria-hidden="true"><button id="gone"></button></div>'
  const opening = performance.now()
  const arrives = (target: string, key: string, ms = 0) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })
    // In browsers `timeStamp` starts with the page, in jsdom it doesn't.
    Object.defineProperty(event, 'timeStamp', { value: opening + ms })
    return document.querySelector(target)?.dispatchEvent(event)
  }

  blockTouches(100)
  expect(arrives('button', 'Enter')).toBe(false)
  expect(arrives('button', ' ')).toBe(false)
  expect(arrives('textarea', 'Enter')).toBe(false)
  expect(arrives('textarea', ' ')).toBe(true)
  expect(arrives('button', 'Tab')).toBe(true)
  expect(arrives('button', 'Enter', 60_000)).toBe(true)
  expect(arrives('#gone', 'Enter', 60_000)).toBe(false)
})

const press = jest.fn()
/** Like the label beside a checkbox: it can't be reached by keyboard. */
const label = (id: string) => createElement(Pressable, { id, key: id, tabIndex: -1, onPress: () => press(id) })
const Boxes = () => createElement(TouchGate, { onTouch: jest.fn(), children: ['first', 'second'].map(label) })

test('a touch presses only the element on which it began, and a touch that scrolls presses nothing', async () => {
  blockTouches(0)
  const rootTag = document.body.appendChild(document.createElement('div'))
  AppRegistry.registerComponent('Boxes', () => Boxes)
  await act(async () => AppRegistry.runApplication('Boxes', { rootTag }))
  const touch = (type: string, id: string) =>
    document.getElementById(id)!.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, detail: 1 }))

  for (const place of ['held-touches', 'first', 'second']) {
    touch('pointerdown', place)
    touch('click', 'second')
    expect(press).toHaveBeenCalledTimes(place === 'second' ? 1 : 0)
  }

  touch('pointerdown', 'first')
  touch('pointercancel', 'first')
  touch('click', 'second')
  expect(press).toHaveBeenCalledTimes(2)
})
