import { useEffect } from 'react'
import { branchesSelector, getBranches, selectOptionState } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { useLanguage } from '@/i18n/translator'

const load = () => void store.dispatch(getBranches())

/** The lender's branches in the language of the app. They come with the start, or when somebody needs them. */
export function useBranches() {
  const branches = useAppSelector(branchesSelector)[useLanguage()]
  const hasFailed = !!useAppSelector(selectOptionState).areBranchesMissing
  const isMissing = !branches.length
  useEffect(() => {
    if (isMissing) load()
  }, [isMissing])
  return { branches, isMissing, hasFailed: isMissing && hasFailed, load }
}
