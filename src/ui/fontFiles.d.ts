/** In the browser a font is the address of its file. */
declare module '*.ttf' {
  const address: string
  export default address
}
