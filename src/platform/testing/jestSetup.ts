import { NativeModules } from 'react-native'
import { settings } from '../settings'
import { ExpoSQLite } from './expoSqlite'
import { fileModules, imageModules } from './fileModules'
import { appStateModules } from './appState'
import { expoModules, reactNativeModules } from './nativeModules'
import { networkModules } from './networkModules'

// Jest runs this file before each test file that simulates a phone. It installs the native side of the libraries.

const modules = { ...networkModules, ...reactNativeModules, ...appStateModules, ...imageModules }
for (const [name, value] of Object.entries(modules)) {
  // Some exist already, and can't be assigned.
  Object.defineProperty(NativeModules, name, { value })
}

const expo =
  jest.requireMock<Record<'requireNativeModule' | 'requireOptionalNativeModule', (name: string) => unknown>>(
    'expo-modules-core',
  )
// `ExpoGo` only exists in Expo Go, the app that runs other people's projects.
const expoOverrides: Record<string, object | null> = { ...expoModules, ...fileModules, ExpoSQLite, ExpoGo: null }
for (const method of ['requireNativeModule', 'requireOptionalNativeModule'] as const) {
  const original = expo[method]
  expo[method] = name => (name in expoOverrides ? expoOverrides[name] : original(name))
}

/** Loads React Native's own implementation. Those of Node and browsers can do more, and would hide faults. */
const loadActual = (path: string) => jest.requireActual<{ default: unknown }>(`react-native/Libraries/${path}`).default
settings.sentryDsn = 'https://key@reports.tallyra.example/1'
Object.assign(globalThis, {
  __DEV__: false,
  XMLHttpRequest: loadActual('Network/XMLHttpRequest'),
  FormData: loadActual('Network/FormData'),
  Blob: loadActual('Blob/Blob'),
  File: loadActual('Blob/File'),
  FileReader: loadActual('Blob/FileReader'),
})

// Only ends tests that hang. On a busy machine React Native alone may take a minute to load, partly within the first
// test.
jest.setTimeout(900_000)
