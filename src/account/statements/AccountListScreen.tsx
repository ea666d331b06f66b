import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAccountHeaderMargin } from '@/account/header/accountHeader'
import { Container } from '@/ui/frame/Container'
import { useHorizontalSwipe } from './useHorizontalSwipe'

type AccountListScreenProps = {
  /** The direction of the swipe that calls `onSwipe`. */
  swipeDirection: 'left' | 'right'
  onSwipe: () => void
  footer?: ReactNode
  children: ReactNode
}

/** Shows the screen of an account's transactions or statements. The customer can swipe to the other one. */
export const AccountListScreen = ({ swipeDirection, onSwipe, footer, children }: AccountListScreenProps) => (
  <Container
    {...useHorizontalSwipe(swipeDirection, onSwipe)}
    roundedTopMargin={useAccountHeaderMargin(2)}
    paddingForTablet
    noFooterSpacing
    footer={footer}
  >
    <View style={styles.column}>{children}</View>
  </Container>
)

const styles = StyleSheet.create({
  // Swiping with a mouse must not select text.
  column: { flex: 1, userSelect: 'none' },
})
