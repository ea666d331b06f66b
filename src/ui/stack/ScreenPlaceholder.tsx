import type { StackNavigationOptions } from '@react-navigation/stack'
import { StyleSheet, View } from 'react-native'
import { COLORS } from '../colors'
import { LoadingDots } from '../feedback/LoadingDots'
import { Container } from '../frame/Container'

/** Shows loading dots while a screen's code is loaded, in the same layout as the screen. Shows nothing for popups. */
export function ScreenPlaceholder({ headerShown = true, presentation }: StackNavigationOptions) {
  if (presentation === 'transparentModal') return null
  return headerShown ? (
    <Container>
      <LoadingDots />
    </Container>
  ) : (
    <View style={styles.page}>
      <LoadingDots />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.white },
})
