/*
 * Lets the customer search for a branch in a pop-up and pick one. The branches come from the
 * store, and `findBranches` narrows them down by language and keyword on each render. The picked
 * branch goes to the callback in the route's parameters, so the picker itself neither stores the
 * choice nor closes after it.
 */
import { useRoute, type RouteProp } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import type { RouteParams } from '@/core/navigation'
import { branchesSelector, type Branch } from '@/core/reference/optionSlice'
import { useAppSelector } from '@/core/store'
import { BottomSheetContent } from '@/forms/pickers/BottomSheetContent'
import { DropdownPopUpHeader } from '@/forms/pickers/DropdownPopUpHeader'
import { useSheetArrowKeys } from '@/forms/pickers/arrowKeys'
import { useLanguage, useTexts } from '@/i18n/translator'
import { useBranches } from '@/shared/address/useBranches'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { useClosePopUp } from '@/ui/popups/popUpRoute'
import { findBranches } from './findBranches'

/**
 * Adds this route to the shared `RouteParams` type, so that the parameters are declared beside the
 * screen that reads them.
 */
declare module '@/core/navigation' {
  interface RouteParams {
    /** `onValueSelected` has to close the picker. */
    CollectionPicker: { onValueSelected: (branch: Branch) => void }
  }
}

/** Shows the branches where the customer can pick up the credit card. */
export function CollectionPicker() {
  // The parameters are optional in this type. Without them a pick does nothing.
  const { params } = useRoute<RouteProp<{ CollectionPicker?: RouteParams['CollectionPicker'] }>>()
  const t = useTexts('crossSell')
  const style = useStyle()
  const close = useClosePopUp()
  const language = useLanguage()
  const branches = useAppSelector(branchesSelector)
  // Kept here because the header changes it and the list below depends on it.
  const [keyword, setKeyword] = useState('')
  // `load` is handed to the list as its retry only while `isMissing` is true.
  const { isMissing, load } = useBranches()

  const title = t('collection_methods.pick_up_branch_title')
  return (
    <PopUpContainer label={title} onClose={close}>
      <View ref={useSheetArrowKeys()} style={style.sheet}>
        <DropdownPopUpHeader
          label={title}
          placeholder={title}
          keyword={keyword}
          onKeywordChange={setKeyword}
          onClose={close}
        />
        <BottomSheetContent
          data={findBranches(branches, language, keyword)}
          label={title}
          band={t('common:suggested_result')}
          getLabel={({ name }) => name}
          onPick={branch => params?.onValueSelected(branch)}
          onRetry={isMissing ? load : undefined}
        />
      </View>
    </PopUpContainer>
  )
}

/**
 * The smaller limit wins: with a `height` of 500 the sheet gets at most 300, even if
 * `responsiveSize(345)` is more.
 */
const useStyle = makeStyle(({ responsiveSize, height }) => ({
  sheet: {
    height: Math.min(responsiveSize(345), height * 0.6),
    // On small phones the keyboard leaves less space than that.
    flexShrink: 1,
    marginTop: -1,
    backgroundColor: COLORS.white,
  },
}))
