import { useEffect, useState } from 'react'
import { ALLOWED_ADDRESS_LIST_CHARACTERS } from '@/core/tables/addressPatterns'
import { getAddressByText } from './addressLookup'
import { formatAddress } from './formatAddress'

type Suggestion = ReturnType<typeof formatAddress>
type Answer = { keyword: string; suggestions?: Suggestion[] }

/** Text that arrives in one go, as a pasted one does, is looked up once. */
const PAUSE_MS = 10

/** Looks addresses up while somebody types. Only the answer to what stands there counts; until then the last one stays. */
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
        found => answerWith(found.map(formatAddress).filter(isUsable)),
        () => answerWith(),
      )
    }, PAUSE_MS)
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

/** The lender's records take no other characters. */
const isUsable = ({ formattedAddress: { engFullAddress } }: Suggestion) =>
  !!engFullAddress && ALLOWED_ADDRESS_LIST_CHARACTERS.test(engFullAddress)
