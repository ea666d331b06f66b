/** The device's fields in each request, for an iPhone with the app in Chinese. */
export const TEST_DEVICE = {
  deviceOs: 'iOS',
  deviceOsVersion: '18.1',
  deviceMarketModel: 'Phone 16',
  deviceType: 'phone',
  appVersion: '1.0.0',
  language: 'zh_tw',
  uuid: 'device-1',
  deviceModel: 'Phone17,1',
  cmsVersion: '',
  srcOfSubmission: 'iPhoneApp2',
}
