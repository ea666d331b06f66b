import { useState } from 'react'
import { bankNameDisplayFormat } from '@/core/helpers/formats'
import { bankListSelector, getBankList, type Bank } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { BottomSheet } from '@/forms/pickers/BottomSheet'
import { BottomSheetContent, ITEM_HEIGHT } from '@/forms/pickers/BottomSheetContent'
import { BottomSheetHeader } from '@/forms/pickers/BottomSheetHeader'
import { useOnSheetOpen } from '@/forms/pickers/SheetModal'
import { useTexts } from '@/i18n/translator'

/** The code of the entry "other bank". The customer types the name of that bank. */
export const OTHER_BANK_CODE = 'other'

type BankDropDownSheetProps = {
  /** The bank that is chosen in the form. "Other bank" has a name, but no code. */
  bankCode?: string
  bankName?: string
  onPressItem: (bankCode: string) => void
  /** Called when the close button is pressed. Not needed in a dropdown, which closes its sheet itself. */
  onClose?: () => void
}

const ROWS = 5
const HEADER_HEIGHT = 106
const load = () => void store.dispatch(getBankList())

/** Shows a sheet to choose a bank, with a search by name or code. */
export function BankDropDownSheet({ bankCode, bankName, onPressItem, onClose }: BankDropDownSheetProps) {
  const t = useTexts()
  const banks = useAppSelector(bankListSelector)
  const [keyword, setKeyword] = useState('')
  useOnSheetOpen(load)

  const wanted = keyword.toLowerCase()
  const isCurrent = (bank: Bank) => (bankCode ? bank.bankCode === bankCode : !!bankName && bank.bankName === bankName)
  return (
    <BottomSheet height={ROWS * ITEM_HEIGHT + HEADER_HEIGHT}>
      <BottomSheetHeader
        label={t('bankName')}
        keyword={keyword}
        onKeywordChange={setKeyword}
        placeholder={t('search_bank_name')}
        onClose={onClose}
      />
      <BottomSheetContent
        data={banks.filter(({ bankName = '', bankCode }) =>
          [bankName, bankCode].some(text => text.toLowerCase().includes(wanted)),
        )}
        label={t('bankName')}
        getLabel={bankNameDisplayFormat}
        isCurrent={isCurrent}
        onPick={bank => onPressItem(bank.bankCode)}
        onRetry={banks.length ? undefined : load}
      />
    </BottomSheet>
  )
}
