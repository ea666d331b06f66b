import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { View } from 'react-native'
import { isDirtySelector, setExistingCustomerInfo } from '@/application/customer/customerSlice'
import { EditIcon } from '@/assets/icons/EditIcon'
import { getFormProgress } from '@/core/helpers/sections'
import { store, useAppSelector } from '@/core/store'
import { shortFormForExistingCustomer } from '@/core/tables/choices'
import { CheckMark } from '@/forms/checks/CheckMark'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormHeading } from '@/forms/kit/FormHeading'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { useOnApplicantChange, type Applicant } from '../useOnApplicantChange'
import { NextButton } from './NextButton'
import { discardInfoEdits, openInfoEditor, saveInfoEdits, type InfoId } from './infoEdits'

const requestCustomerInfo = (applicant: Applicant) => void store.dispatch(setExistingCustomerInfo(applicant))

/** Shows the details that an existing customer can update, and which of them have changed since the last loan. */
export function ExistingCustomerUpdate() {
  const t = useTexts()
  const style = useStyle()
  const changed = useAppSelector(isDirtySelector)
  const { setParams } = useNavigation()
  useLayoutEffect(() => setParams({ onPressLeftBtn: discardInfoEdits } as never), [setParams])
  useOnApplicantChange(requestCustomerInfo)
  return (
    <ScrollContainer
      footer={
        <>
          <NextButton onNextPress={saveInfoEdits} showBubble={!changed.length} />
          <FormFooter
            showButton={false}
            progress={getFormProgress({ current: 8 })}
            stepLabel={t('preview_application')}
          />
        </>
      }
    >
      <FormHeading text={t('please_click_to_update')} style={style.heading} />
      {shortFormForExistingCustomer.map(({ id, title }) => (
        <Row key={id} id={id} title={t(title)} isChanged={changed.includes(id)} />
      ))}
    </ScrollContainer>
  )
}

type RowProps = { id: InfoId; title: string; isChanged: boolean }

function Row({ id, title, isChanged }: RowProps) {
  const t = useTexts()
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  return (
    <View style={style.row}>
      <Text variant="semi-bold" style={style.title}>
        {title}
      </Text>
      {isChanged && (
        <View role="checkbox" aria-checked aria-disabled aria-label={title}>
          <CheckMark checked size={responsiveSize(20)} />
        </View>
      )}
      <DebouncedTouchableOpacity
        aria-label={`${t('edit')} ${title}`}
        hitSlop={4}
        style={style.pencil}
        onPress={() => openInfoEditor(id)}
      >
        <EditIcon width={responsiveSize(24)} />
      </DebouncedTouchableOpacity>
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing, responsiveSize }) => {
  const paddingHorizontal = isTablet ? tabletFormSpacing : 20
  return {
    heading: { paddingHorizontal },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 60,
      paddingHorizontal,
      borderBottomWidth: 0.5,
      borderBottomColor: COLORS.gray_300,
    },
    title: { flex: 1 },
    pencil: {
      width: responsiveSize(44),
      height: responsiveSize(44),
      alignItems: 'center',
      justifyContent: 'center',
      marginRight: responsiveSize(-10),
    },
  }
})
