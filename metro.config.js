const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// All copies of this project on a machine share one cache, and what it keeps holds paths of the copy that made it.
config.cacheVersion += __dirname

// SQLite runs in the browser on WebAssembly; PDF documents may need tables of Chinese letters.
config.resolver.assetExts.push('wasm', 'bcmap')

// Chinese takes six bytes a character when it is escaped, and three when it isn't.
config.transformer.minifierConfig.output.ascii_only = false

// Gestures would bring a whole animation engine to the start of the page, only to ask whether it is there.
config.resolver.resolveRequest = (context, name, platform) => {
  const isAsked = platform === 'web' && name === 'react-native-reanimated'
  return isAsked && context.originModulePath.includes('/react-native-gesture-handler/')
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform)
}

module.exports = config
