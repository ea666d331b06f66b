import {
  carouselListSelector,
  cmsSlice,
  cmsState,
  getMediaJson,
  getMediaJsonSuccess,
  getRepaymentMediaJsonSuccess,
} from './cmsSlice'

const { reducer } = cmsSlice
const banner = (key: string, src: string) => ({ key, src, loading: false })

test('replaces the placeholders of loaded banners, and leaves the other language unchanged', () => {
  const en = [
    banner('HOME_BANNER_2@JPG', '/two'),
    banner('HOME_BANNER_2@JPG', '/late'),
    banner('HOME_BANNER_11@JPG', '/unknown'),
  ]
  const state = reducer(reducer(cmsState, getMediaJson()), getMediaJsonSuccess({ en }))
  const list = carouselListSelector({ cms: state })

  expect(list.loading).toBe(false)
  expect(list.en.map(({ key }) => key)).toEqual(
    [10, 1, 2, 3, 4, 5, 6, 7, 8, 9].map(number => `HOME_BANNER_${number}@JPG`),
  )
  expect(list.en.filter(({ src }) => src)).toEqual([banner('HOME_BANNER_2@JPG', '/two')])
  expect(list.tc).toHaveLength(10)
  expect(list.tc.every(({ loading }) => loading)).toBe(true)
  expect(carouselListSelector({ cms: state })).toBe(list)
})

test('adds later banners to earlier ones, and keeps repayment banners separate', () => {
  const first = reducer(cmsState, getRepaymentMediaJsonSuccess({ tc: [banner('REPAYMENT_BANNER_1@JPG', '/one')] }))
  const { repaymentCarouselList, carouselList } = reducer(
    first,
    getRepaymentMediaJsonSuccess({ tc: [banner('REPAYMENT_BANNER_3@JPG', '/three')] }),
  )
  expect(repaymentCarouselList.tc.flatMap(({ src }) => src ?? [])).toEqual(['/one', '/three'])
  expect(carouselList.tc.some(({ src }) => src)).toBe(false)
})
