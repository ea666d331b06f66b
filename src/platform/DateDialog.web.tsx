import dayjs from 'dayjs'
import { useEffect, useRef, type FormEvent } from 'react'
import type { ReactNativeModalDateTimePickerProps as PhoneProps } from 'react-native-modal-datetime-picker'

type DateDialogProps = Pick<
  PhoneProps,
  'isVisible' | 'mode' | 'date' | 'minimumDate' | 'maximumDate' | 'onConfirm' | 'onCancel'
> & { confirmTextIOS?: string; cancelTextIOS?: string }

/** For each mode: the type of the browser's input field, and the format of its value. */
const FIELDS = {
  date: ['date', 'YYYY-MM-DD'],
  time: ['time', 'HH:mm'],
  datetime: ['datetime-local', 'YYYY-MM-DDTHH:mm'],
} as const

/** Shows a dialog with the browser's input field for a date or a time. */
export const DateDialog = ({ isVisible, ...rest }: DateDialogProps) => (isVisible ? <OpenDialog {...rest} /> : null)

function OpenDialog({
  mode = 'date',
  date = new Date(),
  minimumDate,
  maximumDate,
  confirmTextIOS = 'Confirm',
  cancelTextIOS = 'Cancel',
  onConfirm,
  onCancel,
}: Omit<DateDialogProps, 'isVisible'>) {
  const dialog = useRef<HTMLDialogElement>(null)
  const field = useRef<HTMLInputElement>(null)
  useEffect(() => dialog.current?.showModal(), [])
  const [type, format] = FIELDS[mode]
  const write = (value?: Date) => value && dayjs(value).format(format)

  function confirm(event: FormEvent) {
    event.preventDefault()
    const { value } = field.current!
    onConfirm(dayjs(mode === 'time' ? `${dayjs(date).format('YYYY-MM-DD')}T${value}` : value).toDate())
  }
  return (
    <dialog ref={dialog} onCancel={() => onCancel()} style={{ border: 0, borderRadius: 12, padding: 20 }}>
      <form onSubmit={confirm} style={{ display: 'grid', gap: 16, font: '16px Lato-Regular, system-ui, sans-serif' }}>
        <input
          ref={field}
          type={type}
          required
          defaultValue={write(date)}
          min={write(minimumDate)}
          max={write(maximumDate)}
          style={{ font: 'inherit', minHeight: 44 }}
        />
        <button style={BUTTON}>{confirmTextIOS}</button>
        <button type="button" onClick={() => onCancel()} style={{ ...BUTTON, color: '#3C3C3C', background: 'none' }}>
          {cancelTextIOS}
        </button>
      </form>
    </dialog>
  )
}

const BUTTON = { font: 'inherit', minHeight: 44, border: 0, borderRadius: 12, color: '#FFFFFF', background: '#FF0000' }
