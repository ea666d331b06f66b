import { useEffect, type ComponentProps } from 'react'
import { Form } from '@/forms/Form'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useOwnForm } from '@/forms/useForm'

type AccountPickerProps = Omit<ComponentProps<typeof FormDropdown>, 'name' | 'data' | 'onPressSingleItem'> & {
  /** The account on show. */
  account?: string
  accounts: readonly { account: string }[]
  onPick: (account: string) => void
}

/** An account number, and a press on it for the customer's others. */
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
          // The other one is marked once it is on show: it may not come.
          showAccount()
          onPick(number)
        }}
      />
    </Form>
  )
}
