import { useRef, useState } from 'react'
import {
  getOptionList,
  industrySelector,
  occupationSelector,
  positionSelector,
  selfEmploymentSelector,
  type Option,
} from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { BottomSheet } from '@/forms/pickers/BottomSheet'
import { BottomSheetContent } from '@/forms/pickers/BottomSheetContent'
import { BottomSheetHeader } from '@/forms/pickers/BottomSheetHeader'
import { useOnSheetOpen } from '@/forms/pickers/SheetModal'
import { SheetPages, type SheetPagesHandle } from '@/forms/pickers/SheetPages'
import { useLanguage, useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'

/** The chosen labels, in the language in which they were shown, and their codes. */
export type ChosenOccupation = {
  industry: string
  industryValue: string
  occupation: string
  occupationValue: string
  position: string
  positionValue: string
}

type OccupationSheetProps = {
  employmentStatus?: string
  /** The codes that are chosen in the form. */
  industryValue?: string
  occupationValue?: string
  positionValue?: string
  onFinish: (chosen: ChosenOccupation) => void
  /** Called when the close button is pressed. Not needed in a dropdown, which closes its sheet itself. */
  onClose?: () => void
}

const PAGES = ['industry', 'occupation', 'position'] as const
type Page = (typeof PAGES)[number]

const load = () => void store.dispatch(getOptionList())

/** Shows a sheet to choose an industry, an occupation and a position, one after the other. */
export function OccupationSheet({
  employmentStatus,
  industryValue,
  occupationValue,
  positionValue,
  onFinish,
  onClose,
}: OccupationSheetProps) {
  const t = useTexts('occupation')
  const language = useLanguage()
  const occupations = useAppSelector(employmentStatus === 'selfEmployed' ? selfEmploymentSelector : occupationSelector)
  const lists = { industry: useAppSelector(industrySelector), occupation: occupations }
  const positions = useAppSelector(positionSelector)
  const isEmpty = !lists.industry.length
  useOnSheetOpen(load)

  const [keyword, setKeyword] = useState('')
  const [chosen, setChosen] = useState<{ industry?: Option; occupation?: Option }>({})
  const pages = useRef<SheetPagesHandle>(null)

  const labelOf = (option: Option) => (language === 'en' ? option.val2 : option.val1)
  const current: Record<Page, string | undefined> = {
    industry: industryValue,
    occupation: occupationValue,
    position: positionValue,
  }
  const rowsOf = (name: Page) =>
    name === 'position' ? positions.filter(({ parent }) => parent === chosen.occupation?.key) : lists[name]

  function turnTo(next: number) {
    setKeyword('')
    pages.current?.turnTo(next)
  }

  function pick(name: Page, option: Option) {
    if (name !== 'position') {
      setChosen({ ...chosen, [name]: option })
      return turnTo(PAGES.indexOf(name) + 1)
    }
    const { industry, occupation } = chosen
    if (!industry || !occupation) return
    dismissKeyboard()
    onFinish({
      industry: labelOf(industry),
      industryValue: industry.key,
      occupation: labelOf(occupation),
      occupationValue: occupation.key,
      position: labelOf(option),
      positionValue: option.key,
    })
  }

  const renderPage = (index: number) => {
    const name = PAGES[index]!
    return (
      <>
        <BottomSheetHeader
          label={t(name)}
          onPressBack={index ? () => turnTo(index - 1) : undefined}
          onClose={onClose}
          keyword={keyword}
          onKeywordChange={setKeyword}
          placeholder={t(`search_${name}`)}
          // The search is case-sensitive, and the English names begin their words with capitals.
          autoCapitalize="words"
        />
        <BottomSheetContent
          data={rowsOf(name).filter(option => labelOf(option).includes(keyword))}
          label={t(name)}
          band={t('common:suggested_result')}
          getLabel={labelOf}
          isCurrent={({ key }) => key === current[name]}
          onPick={option => pick(name, option)}
          onRetry={isEmpty ? load : undefined}
        />
      </>
    )
  }
  return (
    <BottomSheet height={345}>
      <SheetPages ref={pages} labels={PAGES.map(name => t(name))} renderPage={renderPage} />
    </BottomSheet>
  )
}
