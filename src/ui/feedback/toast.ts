import { useSyncExternalStore } from 'react'

/** `duration` is in milliseconds. */
export type ToastOptions = { type?: 'success' | 'error'; duration?: number }
export type ToastMessage = { id: number; text: string } & Required<ToastOptions>

let shown: readonly ToastMessage[] = []
let count = 0
const listeners = new Set<() => void>()

function change(next: readonly ToastMessage[]) {
  shown = next
  listeners.forEach(listener => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * Shows toasts: short messages at the top of the screen that disappear by themselves. Any code may call it. `text` must
 * be translated already.
 */
export const toast = {
  show(text: string, { type = 'success', duration = 3000 }: ToastOptions = {}) {
    change([{ id: ++count, text, type, duration }, ...shown])
  },
  hideAll: () => change([]),
}

export const removeToast = (id: number) => change(shown.filter(message => message.id !== id))

/** Returns the visible toasts, the newest first. Renders the component again when they change. */
export const useToasts = () =>
  useSyncExternalStore(
    subscribe,
    () => shown,
    () => shown,
  )
