const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// All builds on a machine share one cache, and what it keeps holds paths of the copy that made it and the build's settings:
// a release would ship those of the local build.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion += __dirname + JSON.stringify(settings.sort())

// PDF documents may need tables of Chinese letters.
config.resolver.assetExts.push('bcmap')

// Chinese takes six bytes a character when it is escaped, and three when it isn't.
config.transformer.minifierConfig.output.ascii_only = false

// What the browser build does without. Each is named by a library that never needs it here.
const LEFT_OUT = {
  '/axios/': ['./fetch.js'],
  '/@react-navigation/stack/': ['../InteractionManager'],
  '/react-native-web/dist/vendor/react-native/Animated/': [
    './components/AnimatedFlatList',
    './components/AnimatedSectionList',
  ],
}

config.resolver.resolveRequest = (context, name, platform) => {
  const isLeftOut = Object.entries(LEFT_OUT).some(
    ([library, names]) => names.includes(name) && context.originModulePath.includes(library),
  )
  return platform === 'web' && isLeftOut ? { type: 'empty' } : context.resolveRequest(context, name, platform)
}

module.exports = config
