import { phone } from './pretendedPhone'

export const keepScreenOn = (isOn: boolean) => void (phone.isKeptAwake = isOn)
