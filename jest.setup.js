// Node.js has `Blob` but no `FileReader`.
globalThis.FileReader ??= class FileReader {
  readAsText(blob) {
    return this.read(blob, bytes => bytes.toString())
  }
  readAsDataURL(blob) {
    const type = blob.type || 'application/octet-stream'
    return this.read(blob, bytes => `data:${type};base64,${bytes.toString('base64')}`)
  }
  async read(blob, write) {
    try {
      this.result = write(Buffer.from(await blob.arrayBuffer()))
      this.onload?.()
    } catch {
      this.onerror?.()
    }
  }
}

/** A warning that React Navigation causes. It can't be fixed in the app. */
const KNOWN_WARNING = 'props.pointerEvents is deprecated. Use style.pointerEvents'
const { warn } = console
console.warn = (...args) => void (args[0] === KNOWN_WARNING || warn(...args))
