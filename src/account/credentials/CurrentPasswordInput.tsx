import { FormInput } from '@/forms/inputs/FormInput'

/** Shows the field for the current password. Its name in the form is `current_password`. */
export const CurrentPasswordInput = ({ label }: { label: string }) => (
  <FormInput name="current_password" label={label} secureText clearable={false} autoComplete="current-password" />
)
