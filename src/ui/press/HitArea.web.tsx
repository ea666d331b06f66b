import { View } from 'react-native'
import type { HitArea as PhoneHitArea } from './HitArea'

/** Widens a button's touch area. Browsers need an element there. */
export const HitArea: typeof PhoneHitArea = ({ slop }) => {
  if (!slop) return null
  const {
    top = 0,
    bottom = 0,
    left = 0,
    right = 0,
  } = typeof slop === 'number' ? { top: slop, bottom: slop, left: slop, right: slop } : slop
  return <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />
}
