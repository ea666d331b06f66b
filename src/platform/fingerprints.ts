import { lenderModule } from './lenderModules'

/** Whether the fingerprints on the phone changed since the last look. A build without the lender's check sees none. */
export function hasFingerPrintChanged(onError: (error: unknown) => void, onResult: (changed: boolean) => void) {
  const check = lenderModule('FingerprintCheck')
  if (check) check.hasFingerPrintChanged(onError, onResult)
  else onResult(false)
}
