import { getLenderModule } from './lenderModules'

/**
 * Finds out whether the fingerprints that are enrolled on the phone have changed since the last call, and calls
 * `onResult` with the answer. Calls `onError` if the check fails. The answer is always false if the build lacks the
 * lender's native module.
 */
export function hasFingerPrintChanged(onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const check = getLenderModule('FingerprintCheck')
  if (check) check.hasFingerPrintChanged(onError, onResult)
  else onResult(false)
}
