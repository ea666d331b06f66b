const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// All builds on a machine share one cache, which contains paths and settings of the build. Without this, a release
// could get the settings of the local build.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion += __dirname + JSON.stringify(settings.sort())

// PDF documents may need character maps for Chinese.
config.resolver.assetExts.push('bcmap')

// An escaped Chinese character takes six bytes, an unescaped one three.
config.transformer.minifierConfig.output.ascii_only = false

// Modules that the browser's bundle doesn't need. Each is imported by a library that never uses it there.
const UNUSED_MODULES = {
  '/axios/': ['./fetch.js'],
  '/@react-navigation/stack/': ['../InteractionManager'],
  '/@react-navigation/elements/': ['./HeaderSearchBar.js'],
  '/@react-navigation/drawer/': ['./DrawerContent.js', './DrawerToggleButton.js'],
  '/react-native-web/dist/vendor/react-native/Animated/': [
    './components/AnimatedFlatList',
    './components/AnimatedSectionList',
  ],
  '/react-native-reanimated/': ['./defaultAnimations/index.js', './defaultTransitions/index.js'],
}

config.resolver.resolveRequest = (context, name, platform) => {
  const isUnused = Object.entries(UNUSED_MODULES).some(
    ([library, names]) => names.includes(name) && context.originModulePath.includes(library),
  )
  return platform === 'web' && isUnused ? { type: 'empty' } : context.resolveRequest(context, name, platform)
}

module.exports = config
