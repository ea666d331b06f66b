import { getLenderModule } from './lenderModules'

/**
 * Calls `onResult` with true if the fingerprints that are enrolled on the phone have changed since the last call, and
 * with false if not. Calls `onError` if the check fails. The result is always false if the build lacks the lender's
 * native module.
 */
export function hasFingerPrintChanged(onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const check = getLenderModule('FingerprintCheck')
  if (check) check.hasFingerPrintChanged(onError, onResult)
  else onResult(false)
}
