/**
 * Loads a module: `load` is a function with an `import()`. In browsers it first loads the code that several screens
 * share. Phones have all code from the start.
 */
export const loadModule = <Code>(load: () => Promise<Code>) => load()

/**
 * Downloads the code that several screens share, before a screen needs it. Call it once the first screen can be used.
 * Does nothing on phones.
 */
export const prefetchSharedCode = () => {}
