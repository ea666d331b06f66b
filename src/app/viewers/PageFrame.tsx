import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

export type PageFrameProps = {
  address: string
  /** Runs in every page once it is there. */
  script: string
  /** Asked before the page goes to another address. */
  mayLoad: (address: string) => boolean
  onLoadStart: () => void
  onLoadEnd: () => void
  onFailure: () => void
}

/** A page of the web. It can't reach the app, and goes nowhere without asking. */
export const PageFrame = ({
  address,
  script,
  mayLoad,
  onLoadStart,
  onLoadEnd,
  onFailure,
}: PageFrameProps): ReactNode => (
  <WebView
    source={{ uri: address }}
    style={styles.page}
    // What is not on this list would be opened outside of the app without a question.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
      isTopFrame === false || url === 'about:blank' ? /^(https?|about|data|blob):/i.test(url) : mayLoad(url)
    }
    setSupportMultipleWindows={false}
    injectedJavaScript={`${script}; true`}
    onLoadStart={onLoadStart}
    onLoadEnd={onLoadEnd}
    onError={onFailure}
    renderError={() => <></>}
  />
)

const styles = StyleSheet.create({ page: { flex: 1 } })
