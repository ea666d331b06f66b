import { refreshAccount } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/**
 * Reloads the active account when the customer returns to the app after at least 30 seconds, if the phone is online. If
 * another screen is in front by then, the account reloads when the customer comes back to the calling screen.
 */
export const useRefreshAccountOnForeground = () => useRefreshOnForeground(() => void store.dispatch(refreshAccount()))
