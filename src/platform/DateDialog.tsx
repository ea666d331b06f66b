/** The phone's own dialog for a date or a time. */
export { default as DateDialog } from 'react-native-modal-datetime-picker'
