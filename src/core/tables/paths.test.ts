/*
 * Checks that `fillPath` puts values in the right places and that a hostile-looking id can't
 * change the host, the query or the number of segments.
 */
import { API_PATHS, fillPath } from './paths'

const { getMedia, getLanguageJson, getNotifications, loanOffer } = API_PATHS.mobile

test('replaces each placeholder by its value', () => {
  expect(fillPath(getLanguageJson, { language: 'zh_hk' })).toBe('/ovfmobilegateway/media/getzh_hkJson')
  expect(fillPath(getMedia, { lang: 'en', key: 'PRIVACY_POLICY@PDF' })).toBe(
    '/ovfmobilegateway/media/en/PRIVACY_POLICY@PDF',
  )
  expect(
    fillPath(loanOffer.loanOfferConfirmationAudio, { lang: 'en', type: 'LOAN_AGREE', identifier: '10980000001' }),
  ).toBe('/ovfmobilegateway/api/loanOffer/confirmation-audio/en/LOAN_AGREE/10980000001')
})

// `%2e%2e` matters because URL parsers treat it like "..", and `$&` because `replace` expands it
// in a replacement string.
test.each(['../../user/signOut', 'x/../../y', '7?admin=1', '7#', '%2e%2e', '{id}', '$&'])(
  'encodes the id %s as one segment',
  id => {
    // Parsing resolves dot segments, which a comparison of plain strings would miss.
    const { origin, pathname, search, hash } = new URL(
      fillPath(`${getNotifications}/{id}`, { id }),
      'https://lender.example',
    )
    expect({ origin, search, hash }).toEqual({ origin: 'https://lender.example', search: '', hash: '' })
    expect(pathname.startsWith(`${getNotifications}/`)).toBe(true)
    // Decoding must give back the same id.
    expect(decodeURIComponent(pathname.slice(getNotifications.length + 1))).toBe(id)
    expect(pathname.split('/')).toHaveLength(`${getNotifications}/7`.split('/').length)
  },
)

test.each(['.', '..'])('throws for the id %s', id => {
  expect(() => fillPath(`${getNotifications}/{id}`, { id })).toThrow()
})
