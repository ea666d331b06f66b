/** For `import()`. On phones all code is there from the start. */
export const fetchCode = <Code>(load: () => Promise<Code>) => load()

/** Brings what the first screen does without, once people can use it. */
export const fetchAhead = () => {}
