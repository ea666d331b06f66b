import { useEffect, type ComponentProps } from 'react'
import { Form } from '@/forms/Form'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useOwnForm } from '@/forms/useForm'

type AccountPickerProps = Omit<ComponentProps<typeof FormDropdown>, 'name' | 'data' | 'onPressSingleItem'> & {
  /** The number that is shown. */
  account?: string
  accounts: readonly { account: string }[]
  onPick: (account: string) => void
}

/** Shows an account number. A press lists the customer's other accounts. */
export function AccountPicker({ account = '', accounts, onPick, ...look }: AccountPickerProps) {
  const form = useOwnForm({ initialValues: { zolvaAccountNo: account } })
  const showAccount = () => form.reset({ zolvaAccountNo: account })
  useEffect(() => form.reset({ zolvaAccountNo: account }), [form, account])
  return (
    <Form form={form}>
      <FormDropdown
        name="zolvaAccountNo"
        data={accounts}
        pickerValueKey="account"
        pickerLabelKey="account"
        showArrow={accounts.length > 1}
        zolva
        {...look}
        onPressSingleItem={number => {
          // The new number is shown once that account has loaded, which may fail.
          showAccount()
          onPick(number)
        }}
      />
    </Form>
  )
}
