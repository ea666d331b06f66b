import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Type } from '@sinclair/typebox'
import { PAGES, writePage } from './content/site'
import { exactly, type Gateway } from './kit'

/** The lender's public web site, as far as the app opens it. */
export function website(gateway: Gateway) {
  gateway.get('/website/', (_request, reply) => reply.redirect('/website/tc'))

  for (const [path, page] of Object.entries(PAGES)) {
    const addressIn = (language: 'en' | 'tc') => `/website/${language}${path && `/${path}`}`
    for (const language of ['tc', 'en'] as const) {
      gateway.get(addressIn(language), (_request, reply) =>
        reply
          .type('text/html; charset=utf-8')
          .send(writePage(page, language, addressIn(language), addressIn(language === 'en' ? 'tc' : 'en'))),
      )
    }
  }

  const Face = Type.Union([Type.Literal('Regular'), Type.Literal('Bold')])
  gateway.get('/website/Lato-:face.ttf', { schema: { params: exactly({ face: Face }) } }, ({ params }, reply) =>
    reply
      .type('font/ttf')
      // The app shows the pages in a frame that belongs to nobody.
      .headers({ 'Access-Control-Allow-Origin': '*', 'Cache-Control': 'public, max-age=31536000' })
      .send(readFileSync(join(__dirname, `../src/assets/fonts/Lato-${params.face}.ttf`))),
  )
}
