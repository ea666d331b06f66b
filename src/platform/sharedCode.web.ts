import { hasPage } from './page'
import type { fetchAhead as aheadOnPhone, fetchCode as onPhone } from './sharedCode'

let arrival: Promise<void> | undefined

/** The start does without what several screens share: the page only names it (`scripts/bundle.mjs`). */
const findSharedCode = () => (hasPage() ? document.querySelector<HTMLLinkElement>('#shared-code') : null)

/** The browser fetches it when it has nothing else to do. */
export const fetchAhead: typeof aheadOnPhone = () => {
  const link = findSharedCode()
  if (link) link.rel = 'prefetch'
}

/** Brings what several screens share before what is asked for. */
export const fetchCode: typeof onPhone = async load => {
  await (arrival ??= runSharedCode())
  return load()
}

async function runSharedCode() {
  const link = findSharedCode()
  if (!link) return
  const script = document.createElement('script')
  script.src = link.href
  try {
    await new Promise((resolve, reject) => {
      script.onload = resolve
      script.onerror = reject
      document.head.append(script)
    })
  } catch {
    arrival = undefined
    // As Expo calls it when any other code can't be fetched.
    throw Object.assign(new Error(link.href), { name: 'AsyncRequireError' })
  }
}
