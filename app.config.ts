import type { ExpoConfig } from 'expo/config'

const config: ExpoConfig = {
  name: 'Tallyra',
  slug: 'tallyra',
  scheme: 'tallyra',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'light',
  ios: { bundleIdentifier: 'hk.orvane.tallyra', supportsTablet: true },
  android: { package: 'hk.orvane.tallyra' },
  web: { bundler: 'metro', output: 'single' },
  plugins: ['expo-font', 'expo-sqlite', 'expo-secure-store'],
}

export default config
