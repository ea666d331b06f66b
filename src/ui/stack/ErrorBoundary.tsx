import { Component, type ReactNode } from 'react'
import { navigationRef } from '@/core/navigation'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { StyleSheet, View } from 'react-native'
import { COLORS } from '../colors'
import { RetryNotice, RetryPage } from '../feedback/RetryPage'

type ErrorBoundaryProps = {
  children: ReactNode
  /** True if the page has a header, below which the buttons must stay. */
  hasHeader?: boolean
}

/**
 * Catches errors while a page renders, and reports them. Instead of the page it shows a button that tries again and one
 * that leads home. The rest of the app goes on.
 */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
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
