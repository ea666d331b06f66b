import { phone } from './simulatedPhone'

/** Calls `onResult` with true if `phone.conditions.fingerprintsChanged` is set, and resets it. */
export function hasFingerPrintChanged(_onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const { fingerprintsChanged } = phone.conditions
  // Each change is reported once.
  if (fingerprintsChanged) phone.set({ fingerprintsChanged: false })
  onResult(fingerprintsChanged)
}
