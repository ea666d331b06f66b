import { InputAccessoryView, View } from 'react-native'
import { EMPTY_INPUT_TOOLBAR_ID } from './emptyInputToolbarId'

export { EMPTY_INPUT_TOOLBAR_ID }

export const EmptyInputToolbar = () => (
  <InputAccessoryView nativeID={EMPTY_INPUT_TOOLBAR_ID}>
    <View />
  </InputAccessoryView>
)
