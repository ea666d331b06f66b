import type { ReactNode } from 'react'
import { useOuterForm } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { BirthDateInput } from '@/forms/inputs/BirthDateInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { dismissKeyboard } from '@/platform/keyboard'
import { useWayOn } from './useWayOn'

type Field = { name: AnyFieldName; label: string }

type IdentityFieldsProps = {
  hkid: Field
  dob: { label: string; btnLabel?: string }
  mobile: Field
  /** The field that follows the date of birth. */
  next?: AnyFieldName
  /** Stands before the mobile number. */
  children?: ReactNode
}

const DIGITS = 8

/** By these the lender knows people who are not logged in. */
export function IdentityFields({ hkid, dob, mobile, next = mobile.name, children }: IdentityFieldsProps) {
  const { goTo } = useOuterForm()
  const { ref, goOn } = useWayOn()
  return (
    <>
      <IDInput {...hkid} ref={ref} onSubmitEditing={goOn} />
      <BirthDateInput {...dob} name="dob" onChosen={() => goTo(next)} />
      {children}
      <MobileInput {...mobile} onChangeText={({ length }) => length === DIGITS && dismissKeyboard()} />
    </>
  )
}
