import { PasswordValidation } from '@/forms/checks/PasswordValidation'
import { useFormContext } from '@/forms/Form'
import { FormInput } from '@/forms/inputs/FormInput'
import { useFieldValue } from '@/forms/useForm'

type Name = 'password' | 'new_password' | 'repeat_password' | 're_new_Password' | 're_enter_new_password'
type Field = { name: Name; label: string }

/** Shows a field for the new password, the rules for passwords, and a field to repeat the password. */
export function NewPasswordFields({ password, repeated }: { password: Field; repeated: Field }) {
  const field = { secureText: true, clearable: false, maxLength: 30, autoComplete: 'new-password' } as const
  return (
    <>
      <FormInput {...password} {...field} />
      <Rules name={password.name} />
      <FormInput {...repeated} {...field} />
    </>
  )
}

function Rules({ name }: Pick<Field, 'name'>) {
  const form = useFormContext<{ [name in Name]?: string }>()
  return <PasswordValidation password={useFieldValue(form, name)} />
}
