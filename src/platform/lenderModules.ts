import { NativeModules } from 'react-native'
import type { HkidScan, TuSelfie } from './identityCapture'

/** The lender's native modules. No registry carries them, so a build may be without. */
type LenderModules = {
  OvfModule: { isTablet(): Promise<boolean>; getScreenWidth(): Promise<number> }
  FingerprintCheck: {
    hasFingerPrintChanged(onError: (error: unknown) => void, onResult: (changed: boolean) => void): void
  }
  HkidScan: typeof HkidScan
  TuSelfie: typeof TuSelfie
}

export const lenderModule = <Name extends keyof LenderModules>(name: Name): LenderModules[Name] | undefined =>
  (NativeModules as Partial<LenderModules>)[name]
