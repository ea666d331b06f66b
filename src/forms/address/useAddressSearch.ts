import { useEffect, useState } from 'react'
import { ALLOWED_ADDRESS_LIST_CHARACTERS } from '@/core/tables/addressPatterns'
import { getAddressByText } from './addressLookup'
import { formatAddress } from './formatAddress'

type Suggestion = ReturnType<typeof formatAddress>
type Answer = { keyword: string; suggestions?: Suggestion[] }

/** Changes that follow each other within this time cause one request. */
const DEBOUNCE_MS = 10

/**
 * Looks up the addresses that match a text. Call `search` with each new text. Returns:
 * - `keyword`: the newest text
 * - `suggestions`: the addresses. The old ones stay until the request for the newest text has ended. An empty text
 *   removes them at once.
 * - `isAnswered`: whether the request for the newest text has ended
 * - `hasFailed`: whether the last request failed. Call `retry` to repeat it.
 */
export function useAddressSearch() {
  const [keyword, setKeyword] = useState('')
  const [attempt, setAttempt] = useState(0)
  const [answer, setAnswer] = useState<Answer>()

  useEffect(() => {
    if (!keyword) return
    const request = new AbortController()
    const answerWith = (suggestions?: Suggestion[]) => {
      if (!request.signal.aborted) setAnswer({ keyword, suggestions })
    }
    const timer = setTimeout(() => {
      getAddressByText(keyword, request.signal).then(
        addresses => answerWith(addresses.map(formatAddress).filter(isUsable)),
        () => answerWith(),
      )
    }, DEBOUNCE_MS)
    return () => {
      clearTimeout(timer)
      request.abort()
    }
  }, [keyword, attempt])

  return {
    keyword,
    search(text: string) {
      setKeyword(text)
      if (!text) setAnswer(undefined)
    },
    retry() {
      setAnswer(undefined)
      setAttempt(attempt + 1)
    },
    suggestions: answer?.suggestions ?? [],
    isAnswered: answer?.keyword === keyword,
    hasFailed: !!answer && !answer.suggestions,
  }
}

/** The lender's records accept only certain characters. */
const isUsable = ({ formattedAddress: { engFullAddress } }: Suggestion) =>
  !!engFullAddress && ALLOWED_ADDRESS_LIST_CHARACTERS.test(engFullAddress)
