import { getLenderModule } from './lenderModules'

/**
 * Checks whether the fingerprints that are enrolled on the phone have changed since the last call, by any caller. Calls
 * `onResult` with true or false, or `onError` if the check fails. The result is always false if the build lacks the
 * lender's native module.
 */
export function hasFingerPrintChanged(onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const check = getLenderModule('FingerprintCheck')
  if (check) check.hasFingerPrintChanged(onError, onResult)
  else onResult(false)
}
