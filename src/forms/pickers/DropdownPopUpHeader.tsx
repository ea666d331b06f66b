import type { ComponentProps } from 'react'
import { BottomSheetHeader } from './BottomSheetHeader'

/** Shows the header of a sheet, and focuses its search box when the sheet opens. */
export const DropdownPopUpHeader = (props: ComponentProps<typeof BottomSheetHeader>) => (
  <BottomSheetHeader testID="dropdown-popup-header" focusSearchBar {...props} />
)
