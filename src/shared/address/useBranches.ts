import { useEffect } from 'react'
import { branchesSelector, getBranches, selectOptionState } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { useLanguage } from '@/i18n/translator'

const load = () => void store.dispatch(getBranches())

/**
 * Returns the lender's branches in the app's language, and loads them if they are missing. `hasFailed`: the branches
 * couldn't be loaded. `load` tries again.
 */
export function useBranches() {
  const branches = useAppSelector(branchesSelector)[useLanguage()]
  const hasFailed = !!useAppSelector(selectOptionState).areBranchesMissing
  const isMissing = !branches.length
  useEffect(() => {
    if (isMissing) load()
  }, [isMissing])
  return { branches, isMissing, hasFailed: isMissing && hasFailed, load }
}
