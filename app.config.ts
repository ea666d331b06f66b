import type { ExpoConfig } from 'expo/config'
import { withAndroidManifest, withPodfile, withPodfileProperties } from 'expo/config-plugins'
import { withAttribution } from './src/platform/native/withAttribution'

/** Files and accounts of the deployment. A build without them does without the services behind them. */
const {
  GOOGLE_SERVICES_JSON: googleServicesFile,
  GOOGLE_SERVICE_INFO_PLIST: googleServiceInfoFile,
  ATTRIBUTION_APP_NAME: name,
  ATTRIBUTION_APP_TOKEN: token,
  EXPO_PUBLIC_WEBSITE_HOST: website = '',
  EXPO_PUBLIC_IAMSMART_URL_SCHEME: iamSmart = '',
  EXPO_PUBLIC_IAMSMART_PACKAGE_NAME: iamSmartPackage,
  EXPO_PUBLIC_GOOGLE_MAPS_KEY: googleMapsKey,
} = process.env

const schemeOf = (url: string) => url.replace(/:.*$/, '')
const otherApps = ['tel', 'mailto', 'market', 'appmarket', 'whatsapp', schemeOf(iamSmart)].filter(Boolean)
const domain = /^https:\/\/([^/]+)/.exec(website)?.[1]

const FACES = ['Regular', 'SemiBold', 'Bold', 'Black', 'ExtraBold', 'Light', 'Thin']

const config: ExpoConfig = {
  name: 'Tallyra',
  slug: 'tallyra',
  scheme: 'tallyra',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './src/assets/images/icon.png',
  ios: {
    bundleIdentifier: 'hk.orvane.tallyra',
    supportsTablet: true,
    googleServicesFile: googleServiceInfoFile,
    associatedDomains: domain ? [`applinks:${domain}`, `webcredentials:${domain}`] : undefined,
    infoPlist: {
      LSApplicationQueriesSchemes: otherApps,
      NSCameraUsageDescription:
        '拍攝身份證、自拍及證明文件。 To photograph your identity card, your face and your documents.',
      NSMicrophoneUsageDescription: '自拍核實身份時錄影。 To record the selfie that proves who you are.',
    },
  },
  android: {
    package: 'hk.orvane.tallyra',
    allowBackup: false,
    adaptiveIcon: { foregroundImage: './src/assets/images/adaptiveIcon.png', backgroundColor: '#FF0000' },
    googleServicesFile,
    permissions: ['CAMERA', 'RECORD_AUDIO', 'POST_NOTIFICATIONS'],
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
    ],
    config: googleMapsKey ? { googleMaps: { apiKey: googleMapsKey } } : undefined,
    intentFilters: domain
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            category: ['BROWSABLE', 'DEFAULT'],
            data: [{ scheme: 'https', host: domain }],
          },
        ]
      : undefined,
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    ['expo-font', { fonts: FACES.map(face => `./src/assets/fonts/Lato-${face}.ttf`) }],
    'expo-sqlite',
    'expo-secure-store',
    ['expo-local-authentication', { faceIDPermission: '以面容登入戶口。 To log in to your account with your face.' }],
    ['expo-notifications', { icon: './src/assets/images/notificationIcon.png', color: '#FF0000' }],
    ['expo-audio', { microphonePermission: false, recordAudioAndroid: false, enableBackgroundPlayback: false }],
    [
      'expo-media-library',
      {
        photosPermission: '選取證明文件的相片。 To choose photos of your documents.',
        savePhotosPermission: '將還款碼儲存至相簿。 To save repayment codes to your photos.',
        // The app adds photos, and reads those that the customer picks.
        granularPermissions: [],
      },
    ],
    ['react-native-permissions', { iosPermissions: ['Camera', 'Microphone'] }],
    ...(googleServicesFile && googleServiceInfoFile
      ? ['@react-native-firebase/app', '@react-native-firebase/messaging']
      : []),
  ],
}

/** Android tells an app only of those others that it names. */
withAndroidManifest(config, mod => {
  const { manifest } = mod.modResults
  manifest.queries = [
    ...manifest.queries,
    {
      package: iamSmartPackage ? [{ $: { 'android:name': iamSmartPackage } }] : undefined,
      intent: otherApps.map(scheme => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      })),
    },
  ]
  return mod
})

// Firebase's iOS parts are frameworks, whether an account is there or not.
withPodfileProperties(config, mod => {
  mod.modResults['ios.useFrameworks'] = 'static'
  return mod
})
withPodfile(config, mod => {
  mod.modResults.contents = `$RNFirebaseDisableSPM = true\n${mod.modResults.contents}`
  return mod
})

if (name && token) withAttribution(config, { name, token })

export default config
