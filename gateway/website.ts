import { PAGES, renderPage } from './content/site'
import type { Gateway } from './apiFormat'

/** Adds the pages of the lender's public web site, in English and Chinese. */
export function addWebsiteRoutes(gateway: Gateway) {
  gateway.get('/website/', (_request, reply) => reply.redirect('/website/tc'))

  for (const [path, page] of Object.entries(PAGES)) {
    const addressIn = (language: 'en' | 'tc') => `/website/${language}${path && `/${path}`}`
    for (const language of ['tc', 'en'] as const) {
      gateway.get(addressIn(language), (_request, reply) =>
        reply
          .type('text/html; charset=utf-8')
          .send(renderPage(page, language, addressIn(language), addressIn(language === 'en' ? 'tc' : 'en'))),
      )
    }
  }
}
