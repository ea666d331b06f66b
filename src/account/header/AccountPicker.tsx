import { useEffect, type ComponentProps } from 'react'
import { Form } from '@/forms/Form'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useLocalForm } from '@/forms/useForm'

type AccountPickerProps = Omit<ComponentProps<typeof FormDropdown>, 'name' | 'data' | 'onPressSingleItem'> & {
  /** The account number to show. */
  account?: string
  accounts: readonly { account: string }[]
  /** Called with the number of the chosen account. */
  onPick: (account: string) => void
}

/** Shows an account number. A press lists the accounts to choose from. */
export function AccountPicker({ account = '', accounts, onPick, ...look }: AccountPickerProps) {
  const form = useLocalForm({ initialValues: { zolvaAccountNo: account } })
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
          // Shows the old number until the chosen account has loaded, which may fail.
          showAccount()
          onPick(number)
        }}
      />
    </Form>
  )
}
