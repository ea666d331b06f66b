const text = (value: string | undefined) => value ?? ''
const flag = (value: string | undefined) => value === 'true'
/**
 * A value that begins with "/" is a path on the gateway's host. If no host is set, it is a path on the server of the
 * browser's page.
 */
const address = (value = '') =>
  value.startsWith('/') ? (process.env.EXPO_PUBLIC_HOST || globalThis.location?.origin || '') + value : value

/**
 * The settings of this build. `.env` has the values for local builds. Each variable is written out in full, because the
 * bundler replaces it with its value.
 */
export const settings = {
  host: text(process.env.EXPO_PUBLIC_HOST),
  websiteHost: address(process.env.EXPO_PUBLIC_WEBSITE_HOST),
  chatHost: address(process.env.EXPO_PUBLIC_CHAT_HOST),
  addressLookupHost: address(process.env.EXPO_PUBLIC_ADDRESS_LOOKUP_HOST),
  /** The main number of the customer service: eight digits. */
  hotline: text(process.env.EXPO_PUBLIC_HOTLINE),
  /** The second number of the customer service: eight digits. */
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
  /** The page of this app in the app store: an https address. */
  storeListing: text(process.env.EXPO_PUBLIC_STORE_LISTING),

  resumeHashSecret: text(process.env.EXPO_PUBLIC_RESUME_HASH_SECRET),
  resumeHashAppendValue: text(process.env.EXPO_PUBLIC_RESUME_HASH_APPEND_VALUE),

  notificationChannelId: text(process.env.EXPO_PUBLIC_NOTIFICATION_CHANNEL_ID),

  airBridgeHost: address(process.env.EXPO_PUBLIC_AIR_BRIDGE_HOST),
  airBridgeAppApiToken: text(process.env.EXPO_PUBLIC_AIR_BRIDGE_APP_API_TOKEN),
  airBridgeShortlinkRegex: text(process.env.EXPO_PUBLIC_AIR_BRIDGE_SHORTLINK_REGEX),
  airBridgeFallbackRegex: text(process.env.EXPO_PUBLIC_AIR_BRIDGE_FALLBACK_REGEX),

  /** Without it Android shows a drawn map. */
  googleMapsKey: text(process.env.EXPO_PUBLIC_GOOGLE_MAPS_KEY),

  recaptchaSiteKey: text(process.env.EXPO_PUBLIC_RECAPTCHA_SITE_KEY),
  /**
   * The base address of the page that shows the reCAPTCHA. It must be on the site for which the site key was issued.
   */
  recaptchaBaseUrl: address(process.env.EXPO_PUBLIC_RECAPTCHA_BASE_URL),
  recaptchaScriptUrl:
    address(process.env.EXPO_PUBLIC_RECAPTCHA_SCRIPT_URL) || 'https://www.google.com/recaptcha/api.js',
}
