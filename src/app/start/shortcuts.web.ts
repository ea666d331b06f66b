import { whenReady } from '@/app/links/whenReady'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { BULK_UPDATE_FORMS, formStore, type FormState } from '@/forms/formStore'
import { phone, type Shortcut } from '@/platform/pretendedPhone'

/** Nobody need walk twelve steps to try the thirteenth. */
export const openShortcuts = () => void phone.on('shortcut', shortcut => void follow(shortcut))

async function follow({ actions = [], forms = {}, screen }: Shortcut) {
  await whenReady()
  actions.forEach(store.dispatch)
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: forms as FormState })
  navigate(screen as RouteName)
}
