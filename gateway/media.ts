import { Type } from '@sinclair/typebox'
import type { FastifyRequest } from 'fastify'
import { BANNERS, getBannerText } from './content/banners'
import { DOCUMENTS } from './content/documents'
import { en } from './content/texts/en'
import { tc } from './content/texts/tc'
import { drawBanner } from './drawing/banner'
import { createDocumentPdf } from './drawing/documentPdf'
import { toPng } from './drawing/png'
import { getOwnEntry, strictObject, successReply, type Gateway, jsonRequest, getOrigin } from './apiFormat'

const Language = Type.Union([Type.Literal('en'), Type.Literal('zh_hk')])
type Language = 'en' | 'zh_hk'
/**
 * Requests and addresses say `zh_hk`, but the content and the website folders say `tc`. So `zh_hk`
 * must pass through here before it selects a banner's words, a document or a page.
 */
const toTextLanguage = (language: Language) => (language === 'en' ? 'en' : 'tc')

/** Adds the routes for the lender's texts, banners and PDF documents, and for their version numbers. */
export function addMediaRoutes(gateway: Gateway) {
  gateway.post('/ovfmobilegateway/media/getCmsDataVersion', { schema: jsonRequest({}) }, ({ lender }) =>
    successReply(lender.settings.contentVersion),
  )
  // Banners and documents have no versions of their own. Each key gets the lender's
  // `contentVersion`, so a new value there marks all of them as changed at once.
  gateway.post('/ovfmobilegateway/media/getMediaVersion', { schema: jsonRequest({}) }, ({ lender }) => {
    const { contentVersion } = lender.settings
    return successReply(
      Object.fromEntries([...Object.keys(BANNERS), ...Object.keys(DOCUMENTS)].map(key => [key, contentVersion])),
    )
  })

  const getTexts = (language: Language, request: FastifyRequest) => {
    const site = `${getOrigin(request)}/website/${toTextLanguage(language)}`
    return {
      ...(language === 'en' ? en : tc),
      LOAN_APPLICATION_TNC1_AUTHENTICATION: `${site}/identity_procedures_terms`,
      LOAN_APPLICATION_TNC1_WHATSAPP: `${site}/ovf_messaging_account_terms`,
      ...Object.fromEntries(
        Object.entries(BANNERS).flatMap(([name, { link, [toTextLanguage(language)]: words }]) => [
          [`${name}@LINK`, link && site + link],
          [`${name}@ALT`, getBannerText(words)],
        ]),
      ),
      ...request.lender.settings.texts[language],
    }
  }
  gateway.post('/ovfmobilegateway/media/getenJson', { schema: jsonRequest({}) }, request =>
    successReply(getTexts('en', request)),
  )
  gateway.post('/ovfmobilegateway/media/getzh_hkJson', { schema: jsonRequest({}) }, request =>
    successReply(getTexts('zh_hk', request)),
  )

  const photoRequest = Type.Array(Type.String({ pattern: '@JPG$' }), { minItems: 1 })
  /** The app caches a picture by its address for ever. So each content version has its own addresses. */
  const getPictureUrls = (keys: string[], language: Language, request: FastifyRequest) => {
    const folder = `${getOrigin(request)}/banners/${request.lender.settings.contentVersion}/${language}`
    // Unknown keys are left out of the reply without an error. The reply keeps the key as asked,
    // but the address drops the suffix: with content version `1`, `HOME_BANNER_1@JPG` leads to
    // `/banners/1/en/HOME_BANNER_1.png`.
    const known = keys.filter(key => getOwnEntry(BANNERS, key.replace('@JPG', '')))
    return Object.fromEntries(known.map(key => [key, `${folder}/${key.replace('@JPG', '')}.png`]))
  }
  gateway.post('/ovfmobilegateway/media/getMediaJson', { schema: jsonRequest({ photoRequest }) }, request =>
    successReply({
      EN: getPictureUrls(request.body.photoRequest, 'en', request),
      ZH_HK: getPictureUrls(request.body.photoRequest, 'zh_hk', request),
    }),
  )
  // `version` is there only to make the address new. The handler doesn't read it, so an address
  // with an older version also gives the banner as it is drawn now.
  gateway.get(
    '/banners/:version/:language/:name.png',
    { schema: { params: strictObject({ version: Type.String(), language: Language, name: Type.String() }) } },
    async ({ params: { language, name } }, reply) => {
      const banner = getOwnEntry(BANNERS, name)
      if (!banner) return reply.callNotFound()
      return reply
        .type('image/png')
        .header('Cache-Control', 'public, max-age=31536000, immutable')
        .send(await toPng(drawBanner(banner, toTextLanguage(language))))
    },
  )
  gateway.post(
    '/ovfmobilegateway/media/postMediaBase64WithLanguage',
    { schema: jsonRequest({ photoRequest, language: Language }) },
    async ({ body: { photoRequest, language } }) => {
      // All pictures are started together, and `Promise.all` keeps their order. An unknown key
      // yields undefined, which must be filtered out first because `Object.fromEntries` throws on
      // it.
      const pictures = photoRequest.map(async key => {
        const banner = getOwnEntry(BANNERS, key.replace('@JPG', ''))
        return banner && [key, (await toPng(drawBanner(banner, toTextLanguage(language)))).toString('base64')]
      })
      return successReply(Object.fromEntries((await Promise.all(pictures)).filter(picture => !!picture)))
    },
  )

  // Holds promises, not finished buffers. Nothing is awaited between the lookup and `set`, so a
  // second request that comes while a PDF is being made waits for the same one. Unknown documents
  // are refused earlier and never get an entry.
  const pdfs = new Map<string, Promise<Buffer>>()
  gateway.get(
    '/ovfmobilegateway/media/:language/:key',
    { schema: { params: strictObject({ language: Language, key: Type.String() }) } },
    async ({ params: { language, key } }, reply) => {
      const document = getOwnEntry(DOCUMENTS, key)?.[toTextLanguage(language)]
      if (!document) return reply.callNotFound()
      const name = `${language}/${key}`
      const pdf = pdfs.get(name) ?? createDocumentPdf(toTextLanguage(language), document.title, document.html)
      pdfs.set(name, pdf)
      return reply.type('application/pdf').send(await pdf)
    },
  )
}
