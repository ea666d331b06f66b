import { refreshAccount } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { useReturnToApp } from '@/ui/useReturnToApp'

/** For pages that stay open and show what the lender says of the account. */
export const useFreshFigures = () => useReturnToApp(() => void store.dispatch(refreshAccount()))
