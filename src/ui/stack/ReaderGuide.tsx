import { NavigationRouteContext, useFocusEffect, useRoute } from '@react-navigation/native'
import { useCallback, useContext, useEffect } from 'react'
import { currentRoute } from '@/core/navigation'
import { TRANSITION_TIME } from '@/core/tables/timeouts'
import { whenSettled } from '@/core/whenSettled'
import { forgetControls, isShown, isTaken, lastControl, leadTo, type Place } from './readerFocus'

/** Where each page begins for whoever hears it, by route. What is new on a page comes before its title. */
const beginnings = { news: new Map<string, Place>(), title: new Map<string, Place>() }

/**
 * For the text that a screen reader is led to when the page has come in. A header's title is one by itself; a page needs
 * its own when it has no header, or says something that nobody may miss:
 *
 *     <Text {...usePageBeginning()} role="heading">
 */
export function usePageBeginning(kind: keyof typeof beginnings = 'news') {
  const page = useContext(NavigationRouteContext)?.key ?? ''
  const ref = useCallback(
    (place: Place | null) => {
      if (place) beginnings[kind].set(page, place)
      else beginnings[kind].delete(page)
    },
    [kind, page],
  )
  return { ref, accessible: true }
}

let pageInFront: string | undefined

/** Leads back to the control that was used, or else to where the page begins. Whoever is somewhere stays there. */
export function guideReader(tries = 10) {
  const page = pageInFront
  if (!page || isTaken()) return
  const beginning = beginnings.news.get(page) ?? beginnings.title.get(page)
  // A page that was gone back to may be hidden from readers for a moment longer, and its controls with it.
  if (beginning && !isShown(beginning) && tries > 0) return void setTimeout(guideReader, 50, tries - 1)
  const place = lastControl(page) ?? beginning
  if (place) leadTo(place)
}

/** Stands in every page, and guides those who can't see that it has come. */
export function ReaderGuide() {
  const page = useRoute().key
  useFocusEffect(
    useCallback(() => {
      const callOff = whenSettled(() => {
        // The whole app may have ended just now. And a page can hold a stack of others.
        if (currentRoute()?.key !== page) return
        pageInFront = page
        guideReader()
      }, TRANSITION_TIME)
      return () => {
        callOff()
        if (pageInFront === page) pageInFront = undefined
      }
    }, [page]),
  )
  useEffect(() => () => forgetControls(page), [page])
  return null
}
