/*
 * Joins the marital status and the nationality into one flow: choosing a status opens the
 * nationality sheet if that field is still empty. The sheet reports its choice back through
 * callbacks, and this component writes it to the surrounding form and closes the sheet. Both the
 * step and the edit screen use it, and they do the storing.
 */
import { useRef } from 'react'
import { IamSmartRemark } from '@/application/iamSmart/IamSmartRemark'
import type { PERSONAL_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { useLanguage, useTexts } from '@/i18n/translator'
import { MaritalStatusRadio, useMaritalStatusFromIamSmart } from './MaritalStatusRadio'
import { NationalityDropdown } from './NationalityDropdown'

/** Shows the fields for the marital status and the nationality. `isEdit`: nothing is filled in from iAM Smart. */
export function PersonalInfoForm({ isEdit = false }: { isEdit?: boolean }) {
  const t = useTexts('personalInfo')
  const language = useLanguage()
  const form = useFormContext<FormValues[typeof PERSONAL_FORM]>()
  // Subscribes to the field, so the displayed name and the selected entry in the sheet change as
  // soon as another nationality is set.
  const nationality = useFieldValue(form, 'nationality')
  const dropdown = useRef<DropdownHandle>(null)
  // Needed only for the remark at the end. It goes away together with the icon once the applicant
  // presses a status.
  const { status } = useMaritalStatusFromIamSmart()
  return (
    <FormSection>
      <FormHeading text={t('form_header_personal_info')} />
      <MaritalStatusRadio
        isPrefilled={!isEdit}
        onPressOption={() => {
          // Reads the form at the time of the press. If a nationality is already there, the sheet
          // stays closed, so correcting the status doesn't force a second choice.
          if (!form.getValue('nationality')) dropdown.current?.openPopUp()
        }}
      />
      <FormDropdown
        ref={dropdown}
        name="nationality"
        label={t('form_nationality_label')}
        displayValue={nationality && (language === 'tc' ? nationality.nameTc : nationality.nameEn)}
        CustomDropdownContent={NationalityDropdown}
        customDropdownParams={{
          selectedValue: nationality,
          onClose: () => dropdown.current?.closePopUp(),
          // The whole entry is stored, not just its code, because the field needs the names in
          // both languages for `displayValue`. The sheet doesn't close by itself after a pick.
          onFinish(chosen) {
            form.setValue('nationality', chosen)
            dropdown.current?.closePopUp()
          },
        }}
      />
      {status && <IamSmartRemark />}
    </FormSection>
  )
}
