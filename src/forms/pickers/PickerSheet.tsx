import { useTexts } from '@/i18n/translator'
import { BottomSheet } from './BottomSheet'
import { BottomSheetContent, ITEM_HEIGHT } from './BottomSheetContent'
import { BottomSheetHeader } from './BottomSheetHeader'
import { getOptionLabel, getOptionValue, type DropdownOption, type OptionFields } from './options'

type PickerSheetProps = OptionFields & {
  header?: string
  data?: readonly DropdownOption[]
  selectedValue?: string
  onConfirm: (value: string) => void
  /** Called by the close button. Default: closes the `SheetModal` around the sheet. */
  onPressClose?: () => void
}

/**
 * The greatest number of whole rows. Half a row more is visible, to show that the list goes on. In a short list, that
 * space is for a title of two lines.
 */
const MOST_ROWS = 5
const HEADER_HEIGHT = 40

/** Shows a sheet with options. A press chooses one. */
export function PickerSheet({ header, data = [], selectedValue, onConfirm, onPressClose, ...shape }: PickerSheetProps) {
  const t = useTexts()
  return (
    <BottomSheet height={HEADER_HEIGHT + ITEM_HEIGHT * (Math.min(MOST_ROWS, Math.max(2, data.length)) + 0.5)}>
      <BottomSheetHeader label={header} onClose={onPressClose} />
      <BottomSheetContent
        data={data}
        label={header}
        getLabel={option => getOptionLabel(option, shape, t)}
        isCurrent={option => !!selectedValue && getOptionValue(option, shape) === selectedValue}
        isCentred
        onPick={option => onConfirm(getOptionValue(option, shape))}
      />
    </BottomSheet>
  )
}
