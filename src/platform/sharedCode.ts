/**
 * Loads a module: `load` is a function with an `import()`. In browsers it loads the code that several screens share
 * first. Phones have all code from the start.
 */
export const fetchCode = <Code>(load: () => Promise<Code>) => load()

/**
 * Downloads the code that several screens share, before a screen needs it. Does nothing on phones. Call it once the
 * first screen can be used.
 */
export const fetchAhead = () => {}
