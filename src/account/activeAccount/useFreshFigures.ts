import { refreshAccount } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useRefreshOnForeground } from '@/ui/useRefreshOnForeground'

/** For pages that stay open and show what the lender says of the account. */
export const useFreshFigures = () => useRefreshOnForeground(() => void store.dispatch(refreshAccount()))
