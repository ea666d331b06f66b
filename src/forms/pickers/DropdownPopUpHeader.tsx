import type { ComponentProps } from 'react'
import { BottomSheetHeader } from './BottomSheetHeader'

/** The head of a sheet whose list is there to be searched. */
export const DropdownPopUpHeader = (props: ComponentProps<typeof BottomSheetHeader>) => (
  <BottomSheetHeader testID="dropdown-popup-header" focusSearchBar {...props} />
)
