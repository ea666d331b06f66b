import { phone } from './simulatedPhone'

/** Calls `onResult` with the value of `phone.conditions.fingerprintsChanged`, and sets this condition to false. */
export function hasFingerPrintChanged(_onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const { fingerprintsChanged } = phone.conditions
  // Each change is reported once.
  if (fingerprintsChanged) phone.set({ fingerprintsChanged: false })
  onResult(fingerprintsChanged)
}
