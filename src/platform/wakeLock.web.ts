import { phone } from './pretendedPhone'

/** Only sets `phone.isKeptAwake`, where tests can read it. */
export const keepScreenOn = (isOn: boolean) => void (phone.isKeptAwake = isOn)
