import { eyeAmountShowSelector, zolvaUpdateEyeAmountShow } from '@/account/zolvaSlice'
import { EyeHiddenIcon } from '@/assets/icons/EyeHiddenIcon'
import { EyeShownIcon } from '@/assets/icons/EyeShownIcon'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'

/** Shows the switch that hides the credit amounts on the account home and in the account details. */
export function AmountVisibilitySwitch({ width, color }: { width: number; color?: string }) {
  const t = useTexts()
  const isShown = !!useAppSelector(eyeAmountShowSelector)
  const Eye = isShown ? EyeShownIcon : EyeHiddenIcon
  return (
    <DebouncedPressable
      role="switch"
      aria-label={t('spoken.show_amounts')}
      aria-checked={isShown}
      debounceTime={100}
      hitSlop={HIT_SLOP}
      onPress={() => store.dispatch(zolvaUpdateEyeAmountShow(!isShown))}
    >
      <Eye width={width} color={color} />
    </DebouncedPressable>
  )
}
