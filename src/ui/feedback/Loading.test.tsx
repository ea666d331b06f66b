/** @jest-environment jsdom */
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { changeLoading } from '@/core/appSlice'
import { store } from '@/core/store'
import { onBackButton } from '@/platform/backButton'
import { Provider } from 'react-redux'
import { PortalHost } from '../portal'
import { Loading } from './Loading'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.mock('../Lottie', () => ({ Lottie: () => null }))

test('the back button does nothing while the app is loading', async () => {
  const leave = jest.fn(() => true)
  onBackButton(leave)
  const App = () => (
    <Provider store={store}>
      <Loading />
      <PortalHost />
    </Provider>
  )
  AppRegistry.registerComponent('App', () => App)
  await act(async () => AppRegistry.runApplication('App', { rootTag: document.body }))
  const goBack = () => window.dispatchEvent(new PopStateEvent('popstate'))

  await act(async () => store.dispatch(changeLoading(true)))
  goBack()
  expect(leave).not.toHaveBeenCalled()
  await act(async () => store.dispatch(changeLoading(false)))
  goBack()
  expect(leave).toHaveBeenCalledTimes(1)
})
