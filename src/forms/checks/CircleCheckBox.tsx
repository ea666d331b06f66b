import type { Ref } from 'react'
import { View, type PressableProps } from 'react-native'
import { HitArea } from '@/ui/press/HitArea'
import { Checkable, type BoxWithLabel } from './Checkable'
import { CheckMark, type CheckMarkProps } from './CheckMark'

export type CircleCheckBoxProps = Omit<PressableProps, 'onPress' | 'children' | 'role'> &
  Omit<CheckMarkProps, 'empty' | 'checkedBorderColor'> &
  BoxWithLabel & {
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

/** Shows a check box. It has no label without `renderRow`. */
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
      {...rest}
      disabled={readonly || (isIAMSmartFlow && !isEditable)}
      onPress={() => onValueChange?.(!checked)}
    >
      <View collapsable={false} hitSlop={REACH}>
        <CheckMark {...{ checked, error, size, backgroundColor, borderColor, iconColor }} />
        <HitArea slop={REACH} />
      </View>
    </Checkable>
  )
}
