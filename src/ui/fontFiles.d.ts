/** In browsers, an imported font is the URL of its file. */
declare module '*.ttf' {
  const address: string
  export default address
}
