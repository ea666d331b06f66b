import { phone } from './simulatedPhone'

/** Adds the event to `phone.events`, where tests can read it. */
export const logEvent = (name: string): void => void phone.events.push(name)
