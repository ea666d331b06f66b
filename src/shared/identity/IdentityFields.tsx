import type { ReactNode } from 'react'
import { useFormContext } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { BirthDateInput } from '@/forms/inputs/BirthDateInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { dismissKeyboard } from '@/platform/keyboard'
import { useFocusNext } from './useFocusNext'

type Field = { name: AnyFieldName; label: string }

type IdentityFieldsProps = {
  hkid: Field
  dob: { label: string; btnLabel?: string }
  mobile: Field
  /** The field that gets focus after the date of birth. By default it is the mobile number. */
  next?: AnyFieldName
  /** Shown above the mobile number. */
  children?: ReactNode
}

const MOBILE_DIGITS = 8

/** Shows the fields that identify a customer who isn't logged in: identity card, date of birth and mobile number. */
export function IdentityFields({ hkid, dob, mobile, next = mobile.name, children }: IdentityFieldsProps) {
  const { goToField } = useFormContext()
  const { ref, focusNext } = useFocusNext()
  return (
    <>
      <IDInput {...hkid} ref={ref} onSubmitEditing={focusNext} />
      <BirthDateInput {...dob} name="dob" onChosen={() => goToField(next)} />
      {children}
      <MobileInput {...mobile} onChangeText={({ length }) => length === MOBILE_DIGITS && dismissKeyboard()} />
    </>
  )
}
