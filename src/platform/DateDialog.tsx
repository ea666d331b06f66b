/** Shows the phone's own dialog for choosing a date or a time. */
export { default as DateDialog } from 'react-native-modal-datetime-picker'
