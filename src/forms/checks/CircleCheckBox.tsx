import type { Ref } from 'react'
import type { PressableProps, View } from 'react-native'
import { HitArea } from '@/ui/press/HitArea'
import { Checkable } from './Checkable'
import { CheckMark, type CheckMarkProps } from './CheckMark'

export type CircleCheckBoxProps = Omit<PressableProps, 'onPress' | 'children' | 'role'> &
  Omit<CheckMarkProps, 'empty' | 'checkedBorderColor'> & {
    readonly?: boolean
    /** The value comes from iAM Smart. It can't be changed if `isEditable` is false. */
    isIAMSmartFlow?: boolean
    isEditable?: boolean
    /** Called with the new state when the box is pressed. The parent must set `checked` itself. */
    onValueChange?: (checked: boolean) => void
    ref?: Ref<View>
  }

/** Presses up to this distance from the box count, in points. */
const REACH = 12

/** Shows a check box without a label. */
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
