type KeyPress = { nativeEvent: { key: string }; preventDefault(): void }

/**
 * Returns the props that turn a `Text` inside another text into a link or a button. It can be pressed by touch and by
 * keyboard.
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
