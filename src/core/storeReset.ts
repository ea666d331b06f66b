import { createAction } from '@reduxjs/toolkit'

/** The state to keep: `true` keeps a whole slice, a list keeps these fields of it. */
export type KeptState = Readonly<Record<string, true | readonly string[]>>

/** Resets the store to its initial state, except for what the payload names. */
export const resetStoreExcept = createAction<KeptState>('resetStoreExcept')

const boxes = new Set<() => void>()

/**
 * Keeps a secret in memory, such as a password that the next screen needs. It must not be in route params or in the
 * store. A logout clears it.
 */
export function createMemorySecret<Secret>() {
  let secret: Secret | undefined
  const forget = () => void (secret = undefined)
  boxes.add(forget)
  return { keep: (given: Secret) => void (secret = given), read: () => secret, forget }
}

export const clearMemorySecrets = () => boxes.forEach(forget => forget())
