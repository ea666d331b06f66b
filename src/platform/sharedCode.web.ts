import { hasDocument } from './htmlDocument'
import type { prefetchSharedCode as aheadOnPhone, loadModule as onPhone } from './sharedCode'

let arrival: Promise<void> | undefined

/**
 * Returns the link to the code that several screens share. `scripts/bundle.mjs` puts it into the page, which doesn't
 * load the code at the start.
 */
const findSharedCode = () => (hasDocument() ? document.querySelector<HTMLLinkElement>('#shared-code') : null)

/** Starts to download the code that several screens share, once the browser is idle. Doesn't run the code. */
export const prefetchSharedCode: typeof aheadOnPhone = () => {
  const link = findSharedCode()
  if (link) link.rel = 'prefetch'
}

/** Loads a module: `load` is a function with an `import()`. It first loads the code that several screens share. */
export const loadModule: typeof onPhone = async load => {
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
    // Expo throws an error with this name if any other code can't be loaded.
    throw Object.assign(new Error(link.href), { name: 'AsyncRequireError' })
  }
}
