import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { checkForNewContent } from '@/core/content/cmsSlice'
import { store } from '@/core/store'
import { onReturn } from '@/platform/returns'

/** For so long the lender's texts count as those of now. */
const HOLDS_MS = 3_600_000
let askedAt = Date.now()

function look() {
  if (Date.now() - askedAt < HOLDS_MS) return
  askedAt = Date.now()
  store.dispatch(checkForNewContent())
}

/**
 * For homes. While the app lies in the phone's memory agreements get new words, and the lender may want a newer version of it.
 * Nobody who is in the middle of a form should meet that.
 */
export function useNewContent() {
  const { isFocused } = useNavigation()
  useFocusEffect(useCallback(look, []))
  useEffect(() => onReturn(look, isFocused), [isFocused])
}
