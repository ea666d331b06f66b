import { PAGES, writePage } from './content/site'
import type { Gateway } from './kit'

/** The app is an isolated page, and those show other pages only when they say that they are isolated too. */
const ISOLATED = { 'Cross-Origin-Embedder-Policy': 'require-corp', 'Cross-Origin-Resource-Policy': 'cross-origin' }

/** The lender's public web site, as far as the app opens it. */
export function website(gateway: Gateway) {
  gateway.get('/website/', (_request, reply) => reply.headers(ISOLATED).redirect('/website/tc'))

  for (const [path, page] of Object.entries(PAGES)) {
    const addressIn = (language: 'en' | 'tc') => `/website/${language}${path && `/${path}`}`
    for (const language of ['tc', 'en'] as const) {
      gateway.get(addressIn(language), (_request, reply) =>
        reply
          .headers(ISOLATED)
          .type('text/html; charset=utf-8')
          .send(writePage(page, language, addressIn(language), addressIn(language === 'en' ? 'tc' : 'en'))),
      )
    }
  }
}
