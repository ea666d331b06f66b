import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { View } from 'react-native'
import { canOpenURL } from '@/core/helpers/links'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { setStartSWA } from '@/offer/online/stlSlice'
import { links } from '@/platform/links'
import { startOver } from '@/shared/flow/flowReset'
import { makeStyle } from '@/ui/dimensions'
import { Container } from '@/ui/frame/Container'
import type { HeaderParams } from '@/ui/frame/Header'
import { PageFrame } from '@/shared/page/PageFrame'
import { getPageAddress, getLinkKind, getTrimScript } from './pageRules'
import { PageFailure, PageLoading } from '@/shared/page/PageStates'

type WebViewParams = HeaderParams & {
  url?: string
  /** The name of one of the lender's own pages. Used instead of `url`. */
  page?: string
}

declare module '@/core/navigation' {
  interface RouteParams {
    WebView: WebViewParams
  }
}

/** Shows a web page inside the app. The user leaves it by the button in the header. */
export function WebView() {
  const style = useStyle()
  const { params = {} } = useRoute<RouteProp<{ WebView?: WebViewParams }>>()
  const address = getPageAddress(params)
  const navigation = useNavigation()
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>(address ? 'loading' : 'loaded')

  const close = useCallback(() => navigation.isFocused() && navigation.canGoBack() && navigation.goBack(), [navigation])
  const mayLoad = useCallback(
    (url: string) => {
      const kind = getLinkKind(url)
      if (kind === 'intent') void links.openIntent(url).then(isOpen => isOpen && close())
      if (kind === 'store') close()
      if (kind === 'contact') {
        void canOpenURL(url)
        if (url === address) close()
      }
      if (kind === 'application') startApplicationFromHome()
      if (kind !== 'page') setState('loaded')
      return kind === 'page'
    },
    [address, close],
  )
  return (
    <Container hideTop>
      <View style={style.page}>
        {address !== '' && state !== 'failed' && (
          <PageFrame
            address={address}
            script={getTrimScript(address)}
            mayLoad={mayLoad}
            onOutside={url => (url === address ? close() : setState('loaded'))}
            onLoadStart={() => setState('loading')}
            onLoadEnd={() => setState(current => (current === 'failed' ? current : 'loaded'))}
            onFailure={() => setState('failed')}
          />
        )}
        {state === 'loading' && <PageLoading />}
        {state === 'failed' && <PageFailure onRetry={() => setState('loading')} />}
      </View>
    </Container>
  )
}

/**
 * Opens the home screen, which then starts an application. The user may have come from the account area, which can't
 * start one for all users.
 */
function startApplicationFromHome() {
  startOver(ROUTES.HomeScreen)
  store.dispatch(setStartSWA(true))
}

const useStyle = makeStyle(({ HEADER_HEIGHT }) => ({ page: { flex: 1, marginTop: HEADER_HEIGHT } }))
