/*
 * Offers the nationalities from the store in a bottom sheet and narrows them down by a keyword.
 * The keyword is local state, while the list itself is loaded through the store when the sheet
 * opens. A pick goes to `onFinish`, and the caller stores it and closes the sheet. If nothing
 * matches, the entry for other nationalities is offered instead.
 */
import { useState } from 'react'
import { getNationalities, nationalitiesSelector, type Nationality } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { BottomSheet } from '@/forms/pickers/BottomSheet'
import { BottomSheetContent } from '@/forms/pickers/BottomSheetContent'
import { DropdownPopUpHeader } from '@/forms/pickers/DropdownPopUpHeader'
import { useOnSheetOpen } from '@/forms/pickers/SheetModal'
import { useLanguage, useTexts } from '@/i18n/translator'

type NationalityDropdownProps = {
  selectedValue?: Nationality
  onFinish: (chosen: Nationality) => void
  /** Called when the close button is pressed. Default: closes the sheet. */
  onClose?: () => void
}

/**
 * Must equal the `value` of an entry in the loaded list, otherwise a search without a match shows
 * no entry at all.
 */
const OTHERS = 'OTH'
const load = () => void store.dispatch(getNationalities())

/**
 * Keeps the order of the list. An empty keyword matches each entry that has a name, because every
 * string includes the empty string.
 */
function search(nationalities: readonly Nationality[], keyword: string) {
  // Both sides are put in upper case, so " brit " becomes "BRIT" and finds "British". Names that
  // are missing are skipped by the `?.` below.
  const wanted = keyword.trim().toUpperCase()
  return nationalities.filter(({ nameSc, nameTc, nameEn }) =>
    [nameSc, nameTc, nameEn].some(name => name?.toUpperCase().includes(wanted)),
  )
}

/** Shows the list of nationalities, which can be searched by any of their names. */
export function NationalityDropdown({ selectedValue, onFinish, onClose }: NationalityDropdownProps) {
  const t = useTexts(['personalInfo', 'common'])
  const language = useLanguage()
  const nationalities = useAppSelector(nationalitiesSelector)
  const [keyword, setKeyword] = useState('')
  useOnSheetOpen(load)

  const found = search(nationalities, keyword)
  // Taken from the full list and not from `found`, which is empty just when this is needed. Before
  // the list is loaded this is empty too, and `onRetry` then offers `load` again.
  const others = nationalities.filter(({ value }) => value === OTHERS)
  return (
    <BottomSheet height={345}>
      <DropdownPopUpHeader
        label={t('form_nationality_label')}
        onClose={onClose}
        keyword={keyword}
        onKeywordChange={setKeyword}
        placeholder={t('nationality_search_placeholder')}
      />
      <BottomSheetContent
        data={found.length ? found : others}
        label={t('form_nationality_label')}
        band={t('common:suggested_result')}
        remark={found.length ? undefined : t('no_nationality_result')}
        getLabel={({ nameTc, nameEn }) => (language === 'tc' ? nameTc : nameEn)}
        isCurrent={({ value }) => value === selectedValue?.value}
        onPick={onFinish}
        onRetry={nationalities.length ? undefined : load}
      />
    </BottomSheet>
  )
}
