import { STORAGES } from '@/core/tables/storageKeys'
import { i18n } from '@/i18n/translator'
import { device } from '@/platform/device'
import { storage } from '@/platform/storage'

/** Data about phone, app and language that most requests contain. The fields are sent in this order. */
export type DeviceInfo = {
  deviceOs: string
  deviceOsVersion: string
  deviceMarketModel: string
  deviceType: 'phone' | 'tablet' | 'other'
  appVersion: string
  language: 'zh_tw' | 'en_US'
  uuid: string
  deviceModel: string
  cmsVersion: string
  srcOfSubmission: 'iPhoneApp2' | 'iPadApp2' | 'androidApp2' | 'androidPad2' | 'Others2'
}

const isAndroid = () => device.systemName === 'Android'
const isiOS = () => device.systemName === 'iOS' || device.systemName === 'iPhone OS'
const isPad = () => isiOS() && device.isTablet
const getDeviceName = () => device.model || device.hardwareModel
const getLang = () => (i18n.languages[0] === 'tc' ? 'zh_tw' : 'en_US')

function getCurrentDeviceType() {
  if (device.systemName === 'Android' || device.systemName === 'iOS') return 'phone'
  return device.deviceType === 'Tablet' ? 'tablet' : 'other'
}

function getSrcOfSubmission() {
  if (isiOS()) return isPad() ? 'iPadApp2' : 'iPhoneApp2'
  if (!isAndroid()) return 'Others2'
  return device.isTablet ? 'androidPad2' : 'androidApp2'
}

async function getDeviceInfo(): Promise<DeviceInfo> {
  const isPhone = device.platform !== 'other'
  const [uuid, cmsVersion] = await Promise.all([
    isPhone ? device.uniqueId() : 'n/a',
    storage.get(STORAGES.CMS_VERSION).catch(() => null),
  ])
  return {
    deviceOs: device.systemName,
    deviceOsVersion: device.systemVersion,
    deviceMarketModel: getDeviceName(),
    deviceType: getCurrentDeviceType(),
    appVersion: device.appVersion,
    language: getLang(),
    uuid,
    deviceModel: isPhone ? device.hardwareModel : 'n/a',
    cmsVersion: cmsVersion ?? '',
    srcOfSubmission: getSrcOfSubmission(),
  }
}

/** Returns the device data that is sent with a loan application. */
async function getApplicationDevice() {
  const { uuid: deviceId } = await getDeviceInfo()
  return { deviceModel: getDeviceName(), deviceId, deviceBrand: device.brand, osVersion: device.systemVersion }
}

export const DeviceInfoService = () => ({
  getDeviceInfo,
  getApplicationDevice,
  getOsInfo: async () => ({ osName: device.systemName, osVersion: device.systemVersion }),
  getDeviceName,
  getDeviceBrand: () => device.brand,
  getLang,
  getCurrentDeviceType,
  isAndroid,
  isiOS,
  isPad,
  getSrcOfSubmission,
  hasGooglePlayServices: () => device.hasGooglePlayServices().catch(() => false),
  hasHuaweiMobileServices: () => device.hasHuaweiMobileServices().catch(() => false),
})
