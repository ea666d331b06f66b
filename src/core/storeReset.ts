import { createAction } from '@reduxjs/toolkit'

/** What a reset keeps, by slice: `true` keeps the whole slice, a list keeps these fields of it. */
export type KeptState = Readonly<Record<string, true | readonly string[]>>

/** Resets all slices of the store to their initial state, except for what the payload lists. */
export const resetStoreExcept = createAction<KeptState>('resetStoreExcept')

const clearFunctions = new Set<() => void>()

/**
 * Creates a place in memory for one secret, such as a password that the next screen needs. Never keep a secret in route
 * params or the store. `keep` stores the secret, `read` returns it, `forget` clears it. A logout clears it too.
 */
export function createMemorySecret<Secret>() {
  let secret: Secret | undefined
  const forget = () => void (secret = undefined)
  clearFunctions.add(forget)
  return { keep: (value: Secret) => void (secret = value), read: () => secret, forget }
}

/** Clears the secrets of all `createMemorySecret`. */
export const clearMemorySecrets = () => clearFunctions.forEach(forget => forget())
