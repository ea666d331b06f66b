/** @jest-environment jsdom */
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { Provider } from 'react-redux'
import { getZolvaTransaction, setActiveAccount } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useAccountList } from './useAccountList'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

const ask = jest.fn(getZolvaTransaction)

function List() {
  useAccountList(ask)
  return null
}

test('a list is asked for anew with another account or other figures, and not with the same record', async () => {
  const App = () => (
    <Provider store={store}>
      <List />
    </Provider>
  )
  AppRegistry.registerComponent('App', () => App)
  await act(() => AppRegistry.runApplication('App', { rootTag: document.body }))
  const asked = []
  for (const record of [{ account: '1' }, { account: '1' }, { account: '1', overdues: 1 }, { account: '2' }, null]) {
    await act(() => store.dispatch(setActiveAccount(record && { accountStatus: 'NORMAL', ...record })))
    asked.push(ask.mock.calls.length)
  }
  expect(asked).toEqual([1, 1, 2, 3, 3])
})
