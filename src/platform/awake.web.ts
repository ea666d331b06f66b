import { phone } from './pretendedPhone'

export function stayAwake() {
  phone.isKeptAwake = true
  return () => void (phone.isKeptAwake = false)
}
