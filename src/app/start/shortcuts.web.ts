import { setAccountHolder } from '@/application/customer/customerSlice'
import { loadingSelector } from '@/core/appSlice'
import { waitForFirstScreen } from '@/app/links/waitForFirstScreen'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { BULK_UPDATE_FORMS, formStore, type FormState } from '@/forms/formStore'
import { phone, type ScreenShortcut } from '@/platform/simulatedPhone'
import { FLOWS, getLoggedInCustomerId } from '@/shared/flow/flows'

let lastShortcut = Promise.resolve()

/**
 * Lets the controls of the simulated phone open any screen. Fills the store and the forms with the data that the steps
 * before that screen would have left. Runs one shortcut after the other.
 */
export const listenForShortcuts = () =>
  void phone.on('shortcut', shortcut => {
    lastShortcut = lastShortcut.then(() => follow(shortcut))
    shortcut.answer(lastShortcut)
  })

async function follow({ actions = [], forms = {}, screen }: ScreenShortcut) {
  await waitForFirstScreen()
  // A request that is still running could undo the shortcut's actions.
  if (actions.length) await whenLoaded()
  actions.forEach(store.dispatch)
  // The actions may have started a request that opens a screen itself.
  if (actions.length) await whenLoaded()
  // The step that records who applies was skipped.
  if (isStep(screen)) store.dispatch(setAccountHolder(getLoggedInCustomerId(store.getState())))
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: forms as FormState })
  navigate(screen as RouteName)
}

const isStep = (screen: string) => (FLOWS.application.screens as readonly string[]).includes(screen)

const whenLoaded = () =>
  new Promise<void>(resolve => {
    const stop = store.subscribe(checkLoading)
    function checkLoading() {
      if (loadingSelector(store.getState())) return
      stop()
      resolve()
    }
    checkLoading()
  })
