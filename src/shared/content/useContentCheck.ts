import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { checkForNewContent } from '@/core/content/cmsSlice'
import { store } from '@/core/store'
import { onForeground } from '@/platform/foreground'
import { runWhenOnline } from '@/platform/networkSearch'

/** How long the lender's content counts as current. */
const MAX_AGE_MS = 3_600_000
let checkedAt = Date.now()

function checkIfDue() {
  if (Date.now() - checkedAt < MAX_AGE_MS) return
  checkedAt = Date.now()
  store.dispatch(checkForNewContent())
}

/**
 * Checks whether the app needs an update, and whether the lender has new content. Shows an alert about the update, or
 * loads the new texts. Checks when the screen gets focus and when the app returns to the foreground, at most once an
 * hour. If the phone is offline, checks once it is online and the screen has the focus. Use it on home screens only,
 * because the alert would interrupt a form.
 */
export function useContentCheck() {
  const { isFocused } = useNavigation()
  useFocusEffect(useCallback(() => runWhenOnline(checkIfDue), []))
  useEffect(() => onForeground(checkIfDue, isFocused), [isFocused])
}
