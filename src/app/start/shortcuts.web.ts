import { setAccountHolder } from '@/application/customer/customerSlice'
import { loadingSelector } from '@/core/appSlice'
import { whenReady } from '@/app/links/whenReady'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { BULK_UPDATE_FORMS, formStore, type FormState } from '@/forms/formStore'
import { phone, type Shortcut } from '@/platform/pretendedPhone'
import { FLOWS, loggedInCustomer } from '@/shared/flow/flows'

let last = Promise.resolve()

/** Nobody need walk twelve steps to try the thirteenth. Each leads to its end before the next begins. */
export const openShortcuts = () =>
  void phone.on('shortcut', shortcut => {
    last = last.then(() => follow(shortcut))
    shortcut.answer(last)
  })

async function follow({ actions = [], forms = {}, screen }: Shortcut) {
  await whenReady()
  // An answer under way would take back what they bring.
  if (actions.length) await whenLoaded()
  actions.forEach(store.dispatch)
  // What they have begun may lead somewhere itself.
  if (actions.length) await whenLoaded()
  // Whoever jumps to a step has not been asked who applies.
  if (isStep(screen)) store.dispatch(setAccountHolder(loggedInCustomer(store.getState())))
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: forms as FormState })
  navigate(screen as RouteName)
}

const isStep = (screen: string) => (FLOWS.application.screens as readonly string[]).includes(screen)

const whenLoaded = () =>
  new Promise<void>(resolve => {
    const stop = store.subscribe(look)
    function look() {
      if (loadingSelector(store.getState())) return
      stop()
      resolve()
    }
    look()
  })
