import { phone } from './simulatedPhone'

/** Only sets `phone.isKeptAwake`, where tests can read it. */
export const setKeepScreenOn = (isOn: boolean) => void (phone.isKeptAwake = isOn)
