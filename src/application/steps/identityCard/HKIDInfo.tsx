import { useNavigation } from '@react-navigation/native'
import { useEffect, useLayoutEffect } from 'react'
import { getAvailablePromoCode, promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { store, useAppSelector } from '@/core/store'
import { HKID_FORM } from '@/core/tables/formNames'
import { Bubble } from '@/forms/kit/Bubble'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useForm } from '@/forms/useForm'
import { hkidInfoSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { HKIDInfoForm } from './HKIDInfoForm'
import { submitIdentityCard } from './submitIdentityCard'
import { usePrefillIdentityCard } from './usePrefillIdentityCard'

/** Shows the step for the details of the identity card. After it, the lender knows who applies. */
export function HKIDInfo() {
  const form = useForm({ formId: HKID_FORM, schema: hkidInfoSchema })
  const isRetake = useAppSelector(isCurrentRetakeIdvFlow)
  const { setParams } = useNavigation()
  usePrefillIdentityCard()
  useEffect(() => void store.dispatch(getAvailablePromoCode()), [])
  useLayoutEffect(() => {
    if (isRetake) setParams({ onPressRightBtn: undefined, allowBack: false } as never)
  }, [isRetake, setParams])
  return (
    <FormContainer form={form} onSubmit={submitIdentityCard} footer={<HKIDInfoFooter isRetake={isRetake} />}>
      <HKIDInfoForm />
    </FormContainer>
  )
}

/** If the identity check is repeated, the button may submit it at once, so it has `commits`. */
function HKIDInfoFooter({ isRetake }: { isRetake: boolean }) {
  const t = useTexts('personalInfo')
  const isLoading = useAppSelector(promoLoadingSelector)
  const max = useAppSelector(promoCodeSelector) ? 12 : 11
  const isWeekend = [0, 6].includes(new Date().getDay())
  return (
    <>
      <FormFooter
        keyboardFirst
        commits={isRetake}
        enabled={!isLoading}
        debounceDelay={800}
        progress={getFormProgress({ current: 4, max })}
      />
      <Bubble
        bubbleStyle={BESIDE_BUTTON}
        label={t(isWeekend ? 'bubble_message_sat_sun' : 'bubble_message_loan_confirmation')}
      />
    </>
  )
}

/** Places the hint beside the button. Higher up it would cover the last question. */
const BESIDE_BUTTON = { right: 90, bottom: 12 }
