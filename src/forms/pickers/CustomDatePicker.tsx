import dayjs from 'dayjs'
import { useState, type ComponentProps } from 'react'
import { View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { DateDialog } from '@/platform/DateDialog'
import { Button } from '@/ui/buttons/Button'
import type { AnyFieldName } from '../formValues'
import { ControlErrorText } from '../kit/ErrorText'
import { useField } from '../useField'

type DialogProps = ComponentProps<typeof DateDialog>
type CustomDatePickerProps = Omit<DialogProps, 'isVisible' | 'date' | 'onConfirm' | 'onCancel'> & { name: AnyFieldName }

/** Shows a button that opens the phone's own date dialog. The form stores the date as YYYY-MM-DD. */
export function CustomDatePicker({ name, ...rest }: CustomDatePickerProps) {
  const t = useTexts()
  const field = useField(name)
  const [isOpen, setOpen] = useState(false)
  const known = dayjs(field.value || undefined)

  function close() {
    setOpen(false)
    field.onBlur()
  }
  return (
    <View>
      <Button label={field.value || t('COMMON_FORM.FIELD_LABEL.DOB')} onPress={() => setOpen(true)} />
      <DateDialog
        confirmTextIOS={t('confirm')}
        cancelTextIOS={t('drawerMenu:cancel')}
        {...rest}
        isVisible={isOpen}
        date={known.isValid() ? known.toDate() : new Date()}
        onConfirm={date => {
          field.onChange(dayjs(date).format('YYYY-MM-DD'))
          close()
        }}
        onCancel={close}
      />
      <ControlErrorText leftAt={field.leftAt} label={field.errorText} />
    </View>
  )
}
