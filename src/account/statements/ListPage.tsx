import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAccountHeaderMargin } from '@/account/header/accountHeader'
import { Container } from '@/ui/frame/Container'
import { useSwipe } from './useSwipe'

type ListPageProps = {
  /** The direction of the swipe that calls `onSwipe`. */
  side: 'left' | 'right'
  onSwipe: () => void
  footer?: ReactNode
  children: ReactNode
}

/** The frame of the two lists of an account: transactions and statements. */
export const ListPage = ({ side, onSwipe, footer, children }: ListPageProps) => (
  <Container
    {...useSwipe(side, onSwipe)}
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
