import { View } from 'react-native'
import { isAndroid } from './dimensions'
import { Text, type TextProps } from './Text'

/**
 * Returns the props by which TalkBack reads a time that changes by itself, such as a countdown. While TalkBack has its
 * focus on a view, it reads the label again at each change, but not the hint. So `time` is the hint, and `label` must
 * stay the same. Also set a role, because React Native may ignore a hint without one. Returns undefined on other
 * systems.
 */
export const getTimerAccessibility = (label: string, time?: string) =>
  isAndroid ? { 'aria-label': label, accessibilityHint: time } : undefined

type TimerTextProps = Omit<TextProps, 'role'> & {
  /** Tells TalkBack what the time means. */
  label: string
  children: string
}

/** Shows a time that changes by itself. Screen readers of phones read it only when their focus arrives. */
export function TimerText({ label, style, ...text }: TimerTextProps) {
  const timer = getTimerAccessibility(label, text.children)
  if (!timer) return <Text {...text} role="timer" style={style} />
  return (
    // Unless `collapsable` is false, Android removes views that only have a label and a role.
    <View collapsable={false} role="timer" {...timer} style={style}>
      <Text {...text} aria-hidden />
    </View>
  )
}
