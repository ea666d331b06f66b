type KeyPress = { nativeEvent: { key: string }; preventDefault(): void }

/**
 * Returns the props that turn a `Text` into a link or a button, even inside another text. The text can be pressed by
 * touch and by keyboard. A double press calls `onPress` twice, unlike on the app's buttons.
 */
export function getPressableTextProps(role: 'link' | 'button', onPress: () => void) {
  const keys = role === 'link' ? ['Enter'] : ['Enter', ' ']
  return {
    role,
    onPress,
    tabIndex: 0,
    onKeyDown(event: KeyPress) {
      if (!keys.includes(event.nativeEvent.key)) return
      event.preventDefault()
      onPress()
    },
  }
}
