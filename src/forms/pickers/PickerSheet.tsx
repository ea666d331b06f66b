import { useTexts } from '@/i18n/translator'
import { BottomSheet } from './BottomSheet'
import { BottomSheetContent, ITEM_HEIGHT } from './BottomSheetContent'
import { BottomSheetHeader } from './BottomSheetHeader'
import { labelOf, valueOf, type DropdownOption, type OptionShape } from './options'

type PickerSheetProps = OptionShape & {
  header?: string
  data?: readonly DropdownOption[]
  selectedValue?: string
  onConfirm: (value: string) => void
  /** A dropdown's sheet closes by itself. */
  onPressClose?: () => void
}

/** Half a row more than fits says that there are others below. In a short list it leaves room for a title of two lines. */
const MOST_ROWS = 5
const HEADER_HEIGHT = 40

/** A sheet of options, of which a press chooses one. */
export function PickerSheet({ header, data = [], selectedValue, onConfirm, onPressClose, ...shape }: PickerSheetProps) {
  const t = useTexts()
  return (
    <BottomSheet height={HEADER_HEIGHT + ITEM_HEIGHT * (Math.min(MOST_ROWS, Math.max(2, data.length)) + 0.5)}>
      <BottomSheetHeader label={header} onClose={onPressClose} />
      <BottomSheetContent
        data={data}
        label={header}
        getLabel={option => labelOf(option, shape, t)}
        isCurrent={option => !!selectedValue && valueOf(option, shape) === selectedValue}
        isCentred
        onPick={option => onConfirm(valueOf(option, shape))}
      />
    </BottomSheet>
  )
}
