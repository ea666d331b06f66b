/** What an app in Chinese on a phone tells about itself. */
export const DEVICE = {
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
