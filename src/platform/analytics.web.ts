import { phone } from './pretendedPhone'

export const logEvent = (name: string): void => void phone.events.push(name)
