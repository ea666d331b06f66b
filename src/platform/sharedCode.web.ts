import { hasPage } from './page'
import type { fetchCode as onPhone } from './sharedCode'

let arrival: Promise<void> | undefined

/**
 * Brings what several screens share before what is asked for. The start does without it: the page only names it
 * (`scripts/bundle.mjs`), and the browser fetches it when it has nothing else to do.
 */
export const fetchCode: typeof onPhone = async load => {
  await (arrival ??= runSharedCode())
  return load()
}

async function runSharedCode() {
  if (!hasPage()) return
  const link = document.querySelector<HTMLLinkElement>('#shared-code')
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
