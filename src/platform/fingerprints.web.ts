import { phone } from './pretendedPhone'

export function hasFingerPrintChanged(_onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const { fingerprintsChanged } = phone.conditions
  // The check tells of a change once.
  if (fingerprintsChanged) phone.set({ fingerprintsChanged: false })
  onResult(fingerprintsChanged)
}
