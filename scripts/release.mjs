// A build for the stores or the lender's web server: node scripts/release.mjs android|ios|web [--check]
// It begins once every setting and file that it needs is there. docs/release.md says what they are.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { resolve, sep } from 'node:path'
import { parseEnv } from 'node:util'
import { installPackages, OFFLINE, run } from './install.mjs'
import { script, tool } from './machine.mjs'

const [target, isCheck] = process.argv.slice(2)

/** Settings of the local build that a released one may keep, and those that it may leave empty. */
const KEPT = [
  'EXPO_PUBLIC_ENABLE_INSTANT_IDV_CHECKS',
  'EXPO_PUBLIC_TALLYRA_PACKAGE_NAME',
  'EXPO_PUBLIC_AIR_BRIDGE_FALLBACK_REGEX',
]
const OPTIONAL = [
  'EXPO_PUBLIC_DEBUG_MODE',
  'EXPO_PUBLIC_NOTIFICATION_CHANNEL_ID',
  'EXPO_PUBLIC_PUSH_ICON',
  'EXPO_PUBLIC_GOOGLE_MAPS_KEY',
  'EXPO_PUBLIC_RECAPTCHA_SCRIPT_URL',
]
const SERVICES = ['GOOGLE_SERVICES_JSON', 'GOOGLE_SERVICE_INFO_PLIST', 'ATTRIBUTION_APP_NAME', 'ATTRIBUTION_APP_TOKEN']
const KEY = ['ANDROID_KEYSTORE', 'ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD']
const TARGETS = {
  android: { needs: [...SERVICES, 'BUILD_NUMBER', ...KEY], build: buildForAndroid },
  ios: { needs: [...SERVICES, 'BUILD_NUMBER', 'APPLE_TEAM_ID'], build: buildForIos },
  web: { needs: [], build: () => run(script('bundle', 'web', 'dist/release/web')) },
}
const FILES = ['GOOGLE_SERVICES_JSON', 'GOOGLE_SERVICE_INFO_PLIST', 'ANDROID_KEYSTORE']

if (!(target in TARGETS)) stop(`Say for what: ${Object.keys(TARGETS).join(', ')}`)
const { needs, build } = TARGETS[target]

const local = parseEnv(readFileSync('.env', 'utf8'))
// The environment comes first, then what is read first. Expo's own files for releases would also reach the local build.
for (const file of ['.env.release', '.env']) if (existsSync(file)) process.loadEnvFile(file)

const faults = [...Object.keys(local), ...needs].flatMap(name => {
  const fault = faultOf(name, process.env[name])
  return fault ? [`  ${name} ${fault}`] : []
})
if (faults.length) stop(`This can't be released for ${target} yet:\n${faults.join('\n')}\nSee docs/release.md.`)
if (isCheck) stop(`All is there for a release for ${target}.`, 0)

installPackages()
Object.assign(process.env, OFFLINE, { NODE_ENV: 'production' })
build()

function faultOf(name, value) {
  const inFile = local[name]
  if (name === 'EXPO_PUBLIC_KIT') return value && 'must be empty: the page of all controls is not for customers'
  if (name === 'EXPO_PUBLIC_DEBUG_MODE') return value === 'true' && 'must not be true'
  if (!value) return !OPTIONAL.includes(name) && 'is missing'
  if (FILES.includes(name)) return !existsSync(value) && `names a file that isn't there: ${value}`
  if (name === 'BUILD_NUMBER') return !/^[1-9]\d*$/.test(value) && 'must be a whole number'
  if (inFile === undefined) return
  if (value === inFile) return !KEPT.includes(name) && `is still that of the local build: ${value}`
  if (/^http:|\blocal|\.example\b/.test(value)) return `is for local builds only: ${value}`
  if (inFile.startsWith('/') || name === 'EXPO_PUBLIC_HOST')
    return !/^https:\/\/.*[^/]$/.test(value) && `must begin with https:// and not end with a slash: ${value}`
}

function buildForAndroid() {
  process.env.ANDROID_KEYSTORE = resolve(process.env.ANDROID_KEYSTORE)
  run(tool('expo', 'prebuild', '--no-install', '--platform', 'android'))
  run([`.${sep}gradlew bundleRelease`], { cwd: 'android', shell: true })
  console.log('For the store: android/app/build/outputs/bundle/release/app-release.aab')
}

function buildForIos() {
  run(tool('expo', 'prebuild', '--no-install', '--platform', 'ios'))
  run(['pod', ['install']], { cwd: 'ios' })

  const archive = 'dist/release/Tallyra.xcarchive'
  const project = ['-workspace', 'ios/Tallyra.xcworkspace', '-scheme', 'Tallyra', '-configuration', 'Release']
  const signed = '-allowProvisioningUpdates'
  run(['xcodebuild', ['archive', ...project, '-destination', 'generic/platform=iOS', '-archivePath', archive, signed]])

  const options = 'dist/release/options.plist'
  mkdirSync('dist/release', { recursive: true })
  writeFileSync(
    options,
    '<plist version="1.0"><dict><key>method</key><string>app-store-connect</string></dict></plist>',
  )
  run([
    'xcodebuild',
    ['-exportArchive', '-archivePath', archive, '-exportPath', 'dist/release', '-exportOptionsPlist', options, signed],
  ])
  console.log('For the store: dist/release/Tallyra.ipa')
}

function stop(words, code = 1) {
  console[code ? 'error' : 'log'](words)
  process.exit(code)
}
