type KeyPress = { nativeEvent: { key: string }; preventDefault(): void }

/**
 * Returns the props that turn a `Text` inside another text into a link or a button. The text can be pressed by touch and
 * by keyboard. A double press calls `onPress` twice, unlike on the app's buttons.
 * For a text that stands alone, use a button such as `DebouncedTouchableOpacity`: Android's Switch Access skips texts.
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
