import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { BANNERS, wordsOf } from './content/banners'
import { DOCUMENTS } from './content/documents'
import { en } from './content/texts/en'
import { tc } from './content/texts/tc'
import { drawBanner } from './drawing/banner'
import { makePaper } from './drawing/papers'
import { toPng } from './drawing/pixels'
import { entryOf, exactly, good, type Gateway, jsonCall, originOf } from './kit'

const Language = Type.Union([Type.Literal('en'), Type.Literal('zh_hk')])
type Language = 'en' | 'zh_hk'
const ours = (language: Language) => (language === 'en' ? 'en' : 'tc')

/** The lender's texts, banners and documents. */
export function mediaCalls(gateway: Gateway) {
  gateway.post('/ovfmobilegateway/media/getCmsDataVersion', { schema: jsonCall({}) }, ({ lender }) =>
    good(lender.settings.contentVersion),
  )
  gateway.post('/ovfmobilegateway/media/getMediaVersion', { schema: jsonCall({}) }, ({ lender }) => {
    const { contentVersion } = lender.settings
    return good(
      Object.fromEntries([...Object.keys(BANNERS), ...Object.keys(DOCUMENTS)].map(key => [key, contentVersion])),
    )
  })

  const textsIn = (language: Language, request: FastifyRequest) => {
    const site = `${originOf(request)}/website/${ours(language)}`
    return {
      ...(language === 'en' ? en : tc),
      LOAN_APPLICATION_TNC1_AUTHENTICATION: `${site}/identity_procedures_terms`,
      LOAN_APPLICATION_TNC1_WHATSAPP: `${site}/ovf_messaging_account_terms`,
      ...Object.fromEntries(
        Object.entries(BANNERS).flatMap(([name, { link, [ours(language)]: words }]) => [
          [`${name}@LINK`, link && site + link],
          [`${name}@ALT`, wordsOf(words)],
        ]),
      ),
      ...request.lender.settings.texts[language],
    }
  }
  gateway.post('/ovfmobilegateway/media/getenJson', { schema: jsonCall({}) }, request => good(textsIn('en', request)))
  gateway.post('/ovfmobilegateway/media/getzh_hkJson', { schema: jsonCall({}) }, request =>
    good(textsIn('zh_hk', request)),
  )

  const photoRequest = Type.Array(Type.String({ pattern: '@JPG$' }), { minItems: 1 })
  /** The app keeps a picture for good under its address, so a new version of the content gives it a new one. */
  const addressesOf = (keys: string[], language: Language, request: FastifyRequest) => {
    const folder = `${originOf(request)}/banners/${request.lender.settings.contentVersion}/${language}`
    const known = keys.filter(key => entryOf(BANNERS, key.replace('@JPG', '')))
    return Object.fromEntries(known.map(key => [key, `${folder}/${key.replace('@JPG', '')}.png`]))
  }
  gateway.post('/ovfmobilegateway/media/getMediaJson', { schema: jsonCall({ photoRequest }) }, request =>
    good({
      EN: addressesOf(request.body.photoRequest, 'en', request),
      ZH_HK: addressesOf(request.body.photoRequest, 'zh_hk', request),
    }),
  )
  gateway.get(
    '/banners/:version/:language/:name.png',
    { schema: { params: exactly({ version: Type.String(), language: Language, name: Type.String() }) } },
    async ({ params: { language, name } }, reply) => {
      const banner = entryOf(BANNERS, name)
      if (!banner) return reply.callNotFound()
      return reply
        .type('image/png')
        .header('Cache-Control', 'public, max-age=31536000, immutable')
        .send(await toPng(drawBanner(banner, ours(language))))
    },
  )
  gateway.post(
    '/ovfmobilegateway/media/postMediaBase64WithLanguage',
    { schema: jsonCall({ photoRequest, language: Language }) },
    async ({ body: { photoRequest, language } }) => {
      const pictures = photoRequest.map(async key => {
        const banner = entryOf(BANNERS, key.replace('@JPG', ''))
        return banner && [key, (await toPng(drawBanner(banner, ours(language)))).toString('base64')]
      })
      return good(Object.fromEntries((await Promise.all(pictures)).filter(picture => !!picture)))
    },
  )

  const papers = new Map<string, Promise<Buffer>>()
  gateway.get(
    '/ovfmobilegateway/media/:language/:key',
    { schema: { params: exactly({ language: Language, key: Type.String() }) } },
    async ({ params: { language, key } }, reply) => {
      const document = entryOf(DOCUMENTS, key)?.[ours(language)]
      if (!document) return reply.callNotFound()
      const name = `${language}/${key}`
      const paper = papers.get(name) ?? makePaper(ours(language), document.title, document.html)
      papers.set(name, paper)
      return reply.type('application/pdf').send(await paper)
    },
  )
}
