import { Component, type ReactNode } from 'react'
import { navigationRef } from '@/core/navigation'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { StyleSheet, View } from 'react-native'
import { COLORS } from '../colors'
import { RetryNotice, RetryPage } from '../feedback/RetryPage'

type BoundaryProps = {
  children: ReactNode
  /** Whether the page lies under a header. */
  hasHeader?: boolean
}

/** What can't be drawn says so, with another try and a way home. Whatever stands around it lives on. */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  componentDidCatch(error: unknown) {
    captureExceptionToSentry(error)
  }

  render() {
    const { children, hasHeader = false } = this.props
    if (!this.state.hasFailed) return children
    const ways = { onRetry: this.tryAgain, onLeave: this.goHome }
    if (hasHeader) return <RetryPage {...ways} />
    return (
      <View style={styles.page}>
        <RetryNotice {...ways} />
      </View>
    )
  }

  tryAgain = () => this.setState({ hasFailed: false })

  goHome = () => {
    if (navigationRef.isReady()) navigationRef.resetRoot({ routes: [{ name: 'swa' }] })
    this.tryAgain()
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: COLORS.white } })
