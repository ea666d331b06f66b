import { useImperativeHandle, useLayoutEffect, useRef, type Ref } from 'react'
import { shouldShowEmploymentStatusListView, showEmploymentStatusListViewSelector } from '@/application/idvSlice'
import { checkShouldShowEmploymentDetail } from '@/core/helpers/formats'
import { store, useAppSelector } from '@/core/store'
import { employmentStatusDropDown } from '@/core/tables/choices'
import type { OCCUPATION_FORM } from '@/core/tables/formNames'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from '@/core/tables/timeouts'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { blockTouches } from '@/platform/touches'
import { AmountQuestion } from '@/shared/amount/AmountQuestion'
import {
  EmploymentDetailField,
  findMissingOccupationChoice,
  adjustEmploymentDetail,
} from '@/shared/occupation/EmploymentDetailField'
import { EmploymentStatus } from './EmploymentStatus'

export type OccupationFormHandle = {
  /** Opens the sheet for industry, occupation and position, unless all three are chosen. */
  openOccupationPopUp: () => void
}

type OccupationFormProps = {
  /** Called when an employment status is chosen. */
  onPressEmploymentStatus?: (status: string) => void
  ref?: Ref<OccupationFormHandle>
}

/** In milliseconds. By then the field for the employment detail is rendered and can open its sheet. */
const RENDER_TIME_MS = 50

/** Makes the occupation step show its whole form instead of the list of employment statuses. */
export const hideEmploymentStatusList = () => void store.dispatch(shouldShowEmploymentStatusListView(false))

/**
 * Shows the fields for the employment status, the income and the kind of work. At first there is only a list of
 * statuses.
 */
export function OccupationForm({ onPressEmploymentStatus, ref }: OccupationFormProps) {
  const t = useTexts('occupation')
  const form = useFormContext<FormValues[typeof OCCUPATION_FORM]>()
  const status = useFieldValue(form, 'employmentStatus')
  const isList = useAppSelector(showEmploymentStatusListViewSelector)
  const detail = useRef<DropdownHandle>(null)

  // A resumed application with an income has passed the list already.
  useLayoutEffect(() => {
    if (form.getValue('monthlyIncome')) hideEmploymentStatusList()
  }, [form])

  function openDetailSheet() {
    // An accidental second press would submit the unfinished form, or choose an industry in the new sheet.
    blockTouches(DEBOUNCE_TIME_FOR_DOUBLE_CLICK)
    setTimeout(() => detail.current?.openPopUp(), RENDER_TIME_MS)
  }
  function openOccupationPopUp() {
    if (findMissingOccupationChoice(form.getValue('employmentDetail'))) openDetailSheet()
  }
  useImperativeHandle(ref, () => ({ openOccupationPopUp }))

  const focusIncome = () => void form.goToField('monthlyIncome')

  /** The form already has `next`. `status` is still the old one, because it is the value of the last render. */
  function changeStatus(next: string) {
    hideEmploymentStatusList()
    onPressEmploymentStatus?.(next)
    if (!checkShouldShowEmploymentDetail(next)) {
      form.setValue('employmentDetail', undefined)
      return focusIncome()
    }
    form.setValue('employmentDetail', adjustEmploymentDetail(form.getValue('employmentDetail'), status, next))
    if (isList) openDetailSheet()
    else openOccupationPopUp()
  }

  return (
    <FormSection>
      <FormHeading text={t('occupation_title')} />
      {isList ? (
        <EmploymentStatus onPressOption={changeStatus} />
      ) : (
        <>
          <FormDropdown
            name="employmentStatus"
            label={t('employment_status')}
            data={employmentStatusDropDown}
            onPressSingleItem={changeStatus}
          />
          <AmountQuestion name="monthlyIncome" question={t('monthly_income')} maxLength={6} />
          {checkShouldShowEmploymentDetail(status) && <EmploymentDetailField ref={detail} onChosen={focusIncome} />}
        </>
      )}
    </FormSection>
  )
}
