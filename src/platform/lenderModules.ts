import { NativeModules } from 'react-native'
import type { HkidScan, TuSelfie } from './identityCapture'

/** The lender's native modules. They aren't published, so a build may lack them. */
type LenderModules = {
  OvfModule: { isTablet(): Promise<boolean>; getScreenWidth(): Promise<number> }
  FingerprintCheck: {
    hasFingerPrintChanged(onError: (error: unknown) => void, onResult: (changed: boolean) => void): void
  }
  HkidScan: typeof HkidScan
  TuSelfie: typeof TuSelfie
}

/** Returns one of the lender's native modules, or undefined if the build lacks it. */
export const getLenderModule = <Name extends keyof LenderModules>(name: Name): LenderModules[Name] | undefined =>
  (NativeModules as Partial<LenderModules>)[name]
