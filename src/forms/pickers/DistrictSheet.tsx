import { useRef, useState } from 'react'
import { getDistrictNameByLang } from '@/core/helpers/addresses'
import { districtListSelector, getDistrictList, type District } from '@/core/reference/districtSlice'
import { store, useAppSelector } from '@/core/store'
import { areaDropDown } from '@/core/tables/choices'
import { useLanguage, useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { BottomSheet } from './BottomSheet'
import { BottomSheetContent } from './BottomSheetContent'
import { BottomSheetHeader } from './BottomSheetHeader'
import { useOnSheetOpen } from './SheetModal'
import { SheetPages, type SheetPagesHandle } from './SheetPages'

/** `district` is one of Hong Kong's three areas, `area` the district in it. `…Value` are their codes. */
export type ChosenDistrict = { district: string; districtValue: string; area: string; areaValue: string }

type DistrictSheetProps = {
  /** The code of the chosen area. */
  districtValue?: string
  /** The code of the chosen district in that area. */
  areaValue?: string
  onFinish: (chosen: ChosenDistrict) => void
  /** Called by the close button. Default: closes the `SheetModal` around it. */
  onClose?: () => void
}

const AREAS = 0
const DISTRICTS = 1
const load = () => void store.dispatch(getDistrictList())

/** Shows a sheet to choose one of Hong Kong's three areas, and then a district in it. */
export function DistrictSheet({ districtValue, areaValue, onFinish, onClose }: DistrictSheetProps) {
  const t = useTexts()
  const language = useLanguage()
  const districts = useAppSelector(districtListSelector)
  useOnSheetOpen(load)

  const [areaCode, setAreaCode] = useState(districtValue)
  const [keyword, setKeyword] = useState('')
  const pages = useRef<SheetPagesHandle>(null)

  const nameOf = (district: District) =>
    language === 'en' ? district.districtDescriptionEng : district.districtDescriptionChi
  const inArea = districts[areaCode ?? ''] ?? []
  const found = inArea.filter(district =>
    [district.districtDescriptionEng, district.districtDescriptionChi].some(name => contains(name, keyword)),
  )

  function turnTo(next: number) {
    setKeyword('')
    pages.current?.turnTo(next)
  }

  function finish(district: District) {
    dismissKeyboard()
    onFinish({
      district: getDistrictNameByLang(language, areaCode) ?? '',
      districtValue: areaCode ?? '',
      area: nameOf(district),
      areaValue: district.districtCode,
    })
  }

  const renderPage = (index: number) =>
    index === AREAS ? (
      <>
        <BottomSheetHeader label={t('area')} onClose={onClose} />
        <BottomSheetContent
          data={areaDropDown}
          label={t('area')}
          getLabel={({ value }) => t(value)}
          isCurrent={({ value }) => value === areaCode}
          onPick={({ value }) => {
            setAreaCode(value)
            turnTo(DISTRICTS)
          }}
        />
      </>
    ) : (
      <>
        <BottomSheetHeader
          label={t('district')}
          onPressBack={() => turnTo(AREAS)}
          onClose={onClose}
          keyword={keyword}
          onKeywordChange={setKeyword}
          placeholder={t('search_district')}
        />
        <BottomSheetContent
          data={found}
          label={t('district')}
          getLabel={nameOf}
          isCurrent={({ districtCode }) => areaCode === districtValue && districtCode === areaValue}
          onPick={finish}
          onRetry={inArea.length ? undefined : load}
        />
      </>
    )

  return (
    <BottomSheet height={322}>
      <SheetPages
        ref={pages}
        labels={[t('area'), t('district')]}
        firstPage={areaCode ? DISTRICTS : AREAS}
        canSwipe={!!areaCode}
        renderPage={renderPage}
      />
    </BottomSheet>
  )
}

const contains = (name: string, keyword: string) => name.toLowerCase().includes(keyword.trim().toLowerCase())
