import { refreshAccount } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/**
 * Reloads the active account when the app returns to the foreground after a while. If another screen is in front by
 * then, the reload waits until the customer comes back to this one.
 */
export const useRefreshAccountOnForeground = () => useRefreshOnForeground(() => void store.dispatch(refreshAccount()))
