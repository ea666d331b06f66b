/*
 * Measures how long the JavaScript thread is held up while an upload or a download is pending. A
 * press calls `start`, which prepares the work and returns it as a function; after a short wait
 * that function runs, and `longestPause` watches its promise. The result, or the message of an
 * error, appears below the button.
 */
import { useState } from 'react'
import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { Button } from '@/ui/buttons/Button'
import { Text } from '@/ui/Text'
import type { KitSample } from './samples'

const MAX_FILE_SIZE = 5 * 1024 * 1024
/** Returns a file of the maximum size as base64, like a picked photograph. */
const photograph = () => btoa('\u00ff\u00d8photograph'.repeat(MAX_FILE_SIZE).slice(0, MAX_FILE_SIZE))

/** Returns the longest time in which the app couldn't react to a touch during `work`, in milliseconds. */
async function longestPause(work: Promise<unknown>) {
  let longest = 0
  let last = performance.now()
  // The timer fires as often as it can, so a long gap between two ticks means a blocked thread.
  // Ticks at 10, 15 and 215 ms give gaps of 5 and 200, so `longest` becomes 200.
  const timer = setInterval(() => {
    const now = performance.now()
    longest = Math.max(longest, now - last)
    last = now
  })
  await work
  clearInterval(timer)
  // Adds the gap since the last tick, which no further tick would report.
  return Math.round(Math.max(longest, performance.now() - last))
}

function Transfer({ label, start }: { label: string; start: () => () => Promise<unknown> }) {
  const [result, setResult] = useState('')
  async function measure() {
    const work = start()
    // Lets the thread settle after the preparation, so that its cost doesn't count as a pause.
    await new Promise(resolve => setTimeout(resolve, 100))
    setResult(`${label}: ${await longestPause(work())} ms`)
  }
  return (
    <>
      <Button label={label} onPress={() => void measure().catch((error: Error) => setResult(error.message))} />
      <Text role="status">{result}</Text>
    </>
  )
}

function upload() {
  // Built before the returned function runs, as encoding 5,242,880 bytes into 6,990,508 characters
  // takes time of its own.
  const file = { content: photograph(), name: 'BANK_PROOF_1.jpg', type: 'image/jpg' }
  return () =>
    HttpService().uploadFileForDocumentSubmission({
      url: API_PATHS.mobile.common.submitDocument,
      document: { referenceNumber: 'KIT' },
      doc: [file],
    })
}

const download = () => () =>
  HttpService().getFile({
    url: fillPath(API_PATHS.mobile.getMedia, { lang: 'en', key: 'TERMS_AND_CONDITIONS@PDF' }),
    isGetMethod: true,
  })

export const samples: KitSample[] = [
  { name: 'Upload', render: () => <Transfer label="Upload 5 MB" start={upload} /> },
  { name: 'Download', render: () => <Transfer label="Download a document" start={download} /> },
]
