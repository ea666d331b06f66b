import { FormInput } from '@/forms/inputs/FormInput'

/** Shows the form field `current_password`. */
export const CurrentPasswordInput = ({ label }: { label: string }) => (
  <FormInput name="current_password" label={label} secureText clearable={false} autoComplete="current-password" />
)
