/** For `import()`. On phones all code is there from the start. */
export const fetchCode = <Code>(load: () => Promise<Code>) => load()
