/** A number on phones, an address in the browser. */
type VideoFile = number | string

declare module '*.mp4' {
  const file: VideoFile
  export default file
}
