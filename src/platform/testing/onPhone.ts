import { NativeModules } from 'react-native'
import { settings } from '../settings'
import { ExpoSQLite } from './phoneDatabase'
import { fileModules, pictureModules } from './phoneFiles'
import { modulesInFront } from './phoneInFront'
import { expoModules, phoneModules } from './phoneModules'
import { networkModules } from './phoneNetwork'

const modules = { ...networkModules, ...phoneModules, ...modulesInFront, ...pictureModules }
for (const [name, value] of Object.entries(modules)) {
  // Some are there already, and can't be written.
  Object.defineProperty(NativeModules, name, { value })
}

const expo =
  jest.requireMock<Record<'requireNativeModule' | 'requireOptionalNativeModule', (name: string) => unknown>>(
    'expo-modules-core',
  )
// Expo's own app for trying things out is another one.
const ours: Record<string, object | null> = { ...expoModules, ...fileModules, ExpoSQLite, ExpoGo: null }
for (const method of ['requireNativeModule', 'requireOptionalNativeModule'] as const) {
  const usual = expo[method]
  expo[method] = name => (name in ours ? ours[name] : usual(name))
}

/** React Native's own, as it starts. They lack much of what Node and browsers have. */
const own = (path: string) => jest.requireActual<{ default: unknown }>(`react-native/Libraries/${path}`).default
settings.sentryDsn = 'https://key@reports.tallyra.example/1'
Object.assign(globalThis, {
  __DEV__: false,
  XMLHttpRequest: own('Network/XMLHttpRequest'),
  FormData: own('Network/FormData'),
  Blob: own('Blob/Blob'),
  File: own('Blob/File'),
  FileReader: own('Blob/FileReader'),
})

// It only ends what hangs. On a busy machine React Native alone may take a minute to load, part of it within the first test.
jest.setTimeout(900_000)
