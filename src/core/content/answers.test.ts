import type { Answer } from '@/core/gateway/answers'
import { CommonService } from '@/core/gateway/commonService'
import { callWithResponse } from '@/core/gateway/testing/localGateway'
import { CmsService } from './cmsService'

const district = {
  areaCode: 'HK',
  districtCode: 'WCH',
  districtDescriptionEng: 'Wan Chai',
  districtDescriptionChi: '灣仔',
}
const option = { key: '1', val1: '教育', val2: 'Education', type: 'INDUSTRY', level: 1, parent: null }
const bank = { bankCode: '003', bankDesc: '', bankName: 'A bank', swiftCode: '' }
const branch = { branchCode: '1', name: 'Central', address: '1 Queen’s Road', district: 'hk' }
const country = { value: 'NPL', nameEn: 'Nepal', nameTc: '尼泊爾' }
const version = { key: 'MIN_MOBILEAPP_VERSION_IOS', val1: '4.0.0', val2: '1' }

const { getMediaJson, getLanguageJson, getHeaderVersion, getMediaVersion, checkAppversion } = CmsService()

const requests: [name: string, request: () => Promise<Answer<unknown>>, data: unknown][] = [
  ['districts', CommonService.getDistricts, [district]],
  ['districts of a language', CommonService.getHKDistricts, [district]],
  ['options', CommonService.getOccupationOption, [option]],
  ['banks', CommonService.getBankModel, [bank]],
  ['branches', CommonService.getBranches, { en: [branch], tc: [branch] }],
  ['nationalities', CommonService.getNationalities, [country]],
  ['texts', () => getLanguageJson('en'), { APP_USAGE_TNC: 'Take care.' }],
  ['banners', () => getMediaJson('HOME_BANNER_1@JPG'), { EN: { 'HOME_BANNER_1@JPG': '/one' } }],
  ['the version of the content', getHeaderVersion, '2025.1'],
  ['versions of files', getMediaVersion, { 'TERMS_AND_CONDITIONS@PDF': '3' }],
  ['the lowest version of the app', checkAppversion, [version]],
]

test.each(requests)('returns %s as good if the data is there, whatever the status', async (_name, request, data) => {
  for (const status of [{ status: 0 }, { status: 500, error: 'BUSY' }, null])
    expect(await callWithResponse(request, { status, data })).toMatchObject({ outcome: 'good', data })
})

test('does not take a refusal for texts', async () => {
  const body = { status: { status: 500 }, data: { resultStatus: '9', errorMsg: 'Not today' } }
  expect(await callWithResponse(() => getLanguageJson('en'), body)).toMatchObject({ outcome: 'refused', code: '9' })
})

test.each<[string, () => Promise<Answer<unknown>>, unknown, unknown]>([
  [
    'leaves out a banner without a URL',
    () => getMediaJson('HOME_BANNER_1@JPG'),
    { EN: { one: null, two: '/two' }, ZH_HK: { one: '/one' } },
    { EN: { two: '/two' }, ZH_HK: { one: '/one' } },
  ],
  [
    'converts a number to a text',
    () => getMediaJson('HOME_BANNER_1@JPG'),
    { EN: { 'HOME_BANNER_1@ALT': 300 } },
    { EN: { 'HOME_BANNER_1@ALT': '300' } },
  ],
  [
    'converts the level from a text to a number',
    CommonService.getOccupationOption,
    [{ ...option, level: '1' }],
    [option],
  ],
  [
    'sets a missing parent to null, and converts a number to a text',
    CommonService.getOccupationOption,
    [
      { ...option, parent: undefined },
      { ...option, parent: 12 },
    ],
    [option, { ...option, parent: '12' }],
  ],
  [
    'keeps a branch without a location',
    CommonService.getBranches,
    { en: [{ ...branch, coordinate: { lat: null, lng: null } }] },
    { en: [branch] },
  ],
])('%s', async (_name, request, data, taken) => {
  expect(await callWithResponse(request, { status: { status: 200 }, data })).toEqual({ outcome: 'good', data: taken })
})
