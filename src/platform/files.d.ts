/** What the import of a video returns: a number on phones, an address in browsers. */
type VideoFile = number | string

declare module '*.mp4' {
  const file: VideoFile
  export default file
}
