import { refreshAccount } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/** Reloads the active account whenever the app returns to the foreground. For screens that stay open. */
export const useAccountRefresh = () => useRefreshOnForeground(() => void store.dispatch(refreshAccount()))
