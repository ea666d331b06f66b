import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRoomForAccount } from '@/account/header/accountHeader'
import { Container } from '@/ui/frame/Container'
import { useSwipe } from './useSwipe'

type ListPageProps = {
  /** Where a swipe to that side leads. */
  side: 'left' | 'right'
  onSwipe: () => void
  footer?: ReactNode
  children: ReactNode
}

/** The frame of the two lists of an account. */
export const ListPage = ({ side, onSwipe, footer, children }: ListPageProps) => (
  <Container
    {...useSwipe(side, onSwipe)}
    roundedTopMargin={useRoomForAccount(2)}
    paddingForTablet
    noFooterSpacing
    footer={footer}
  >
    <View style={styles.column}>{children}</View>
  </Container>
)

const styles = StyleSheet.create({
  // A mouse that swipes must not select the words under it.
  column: { flex: 1, userSelect: 'none' },
})
