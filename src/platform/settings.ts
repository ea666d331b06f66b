const text = (value: string | undefined) => value ?? ''
const flag = (value: string | undefined) => value === 'true'
/** A path stands for another service of the gateway's address. In the browser that may be the one that serves the app. */
const address = (value = '') =>
  value.startsWith('/') ? (process.env.EXPO_PUBLIC_HOST || globalThis.location?.origin || '') + value : value

/**
 * The build's settings. `.env` holds those of the local build. Each name is written out in full, because the bundler
 * puts the values in their place.
 */
export const settings = {
  host: text(process.env.EXPO_PUBLIC_HOST),
  websiteHost: address(process.env.EXPO_PUBLIC_WEBSITE_HOST),
  chatHost: address(process.env.EXPO_PUBLIC_CHAT_HOST),
  addressLookupHost: address(process.env.EXPO_PUBLIC_ADDRESS_LOOKUP_HOST),
  /** The main customer-service number: eight digits. */
  hotline: text(process.env.EXPO_PUBLIC_HOTLINE),
  /** The second number: eight digits. */
  contactHotline: text(process.env.EXPO_PUBLIC_CONTACT_HOTLINE),
  contactEmail: text(process.env.EXPO_PUBLIC_CONTACT_EMAIL),

  sentryEnvironment: text(process.env.EXPO_PUBLIC_SENTRY_ENVIRONMENT),
  sentryDsn: text(process.env.EXPO_PUBLIC_SENTRY_DSN),
  clarityProjectId: text(process.env.EXPO_PUBLIC_CLARITY_PROJECT_ID),
  debugMode: flag(process.env.EXPO_PUBLIC_DEBUG_MODE),
  enableInstantIdvChecks: flag(process.env.EXPO_PUBLIC_ENABLE_INSTANT_IDV_CHECKS),

  iamSmartUrlScheme: text(process.env.EXPO_PUBLIC_IAMSMART_URL_SCHEME),
  iamSmartPackageName: text(process.env.EXPO_PUBLIC_IAMSMART_PACKAGE_NAME),
  iamSmartClientRedirectUri: address(process.env.EXPO_PUBLIC_IAMSMART_CLIENT_REDIRECT_URI),
  tallyraPackageName: text(process.env.EXPO_PUBLIC_TALLYRA_PACKAGE_NAME),
  /** Where the app itself is offered, an https address. */
  storeListing: text(process.env.EXPO_PUBLIC_STORE_LISTING),

  resumeHashSecret: text(process.env.EXPO_PUBLIC_RESUME_HASH_SECRET),
  resumeHashAppendValue: text(process.env.EXPO_PUBLIC_RESUME_HASH_APPEND_VALUE),

  notificationChannelId: text(process.env.EXPO_PUBLIC_NOTIFICATION_CHANNEL_ID),

  airBridgeHost: address(process.env.EXPO_PUBLIC_AIR_BRIDGE_HOST),
  airBridgeAppApiToken: text(process.env.EXPO_PUBLIC_AIR_BRIDGE_APP_API_TOKEN),
  airBridgeShortlinkRegex: text(process.env.EXPO_PUBLIC_AIR_BRIDGE_SHORTLINK_REGEX),
  airBridgeFallbackRegex: text(process.env.EXPO_PUBLIC_AIR_BRIDGE_FALLBACK_REGEX),

  /** Android shows no map without it. */
  googleMapsKey: text(process.env.EXPO_PUBLIC_GOOGLE_MAPS_KEY),

  recaptchaSiteKey: text(process.env.EXPO_PUBLIC_RECAPTCHA_SITE_KEY),
  /** Where the gate's page says it comes from: the site for which the key was made out. */
  recaptchaBaseUrl: address(process.env.EXPO_PUBLIC_RECAPTCHA_BASE_URL),
  recaptchaScriptUrl:
    address(process.env.EXPO_PUBLIC_RECAPTCHA_SCRIPT_URL) || 'https://www.google.com/recaptcha/api.js',
}
