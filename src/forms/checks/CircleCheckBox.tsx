import type { Ref } from 'react'
import type { PressableProps, View } from 'react-native'
import { HitArea } from '@/ui/press/HitArea'
import { Checkable } from './Checkable'
import { CheckMark, type CheckMarkProps } from './CheckMark'

export type CircleCheckBoxProps = Omit<PressableProps, 'onPress' | 'children' | 'role'> &
  Omit<CheckMarkProps, 'empty' | 'checkedBorderColor'> & {
    readonly?: boolean
    /** iAM Smart gave the value: only `isEditable` opens it to changes. */
    isIAMSmartFlow?: boolean
    isEditable?: boolean
    /** Is asked for the other state. The box's owner decides. */
    onValueChange?: (checked: boolean) => void
    ref?: Ref<View>
  }

/** A press this far outside of the box still counts. */
const REACH = 12

export function CircleCheckBox({
  checked = false,
  error,
  size,
  backgroundColor,
  borderColor,
  iconColor,
  readonly = false,
  isIAMSmartFlow = false,
  isEditable = true,
  onValueChange,
  ...rest
}: CircleCheckBoxProps) {
  return (
    <Checkable
      aria-checked={checked}
      hitSlop={REACH}
      {...rest}
      disabled={readonly || (isIAMSmartFlow && !isEditable)}
      onPress={() => onValueChange?.(!checked)}
    >
      <CheckMark {...{ checked, error, size, backgroundColor, borderColor, iconColor }} />
      <HitArea slop={REACH} />
    </Checkable>
  )
}
