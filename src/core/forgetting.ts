import { createAction } from '@reduxjs/toolkit'

/** What stays of the state: whole slices, or the fields of one. */
export type Stays = Readonly<Record<string, true | readonly string[]>>

/** Whatever isn't named goes back to where it was at the start. */
export const forgetting = createAction<Stays>('forgetting')

const boxes = new Set<() => void>()

/** For what no route and no store may carry, such as a password on its way to the next page. A logout empties it. */
export function secretBox<Secret>() {
  let secret: Secret | undefined
  const forget = () => void (secret = undefined)
  boxes.add(forget)
  return { keep: (given: Secret) => void (secret = given), read: () => secret, forget }
}

export const emptySecretBoxes = () => boxes.forEach(forget => forget())
