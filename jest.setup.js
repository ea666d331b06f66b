// Node knows blobs but not the browser's reader of them.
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

/** React Navigation still writes it so, and nobody here can change that. */
const NO_NEWS = 'props.pointerEvents is deprecated. Use style.pointerEvents'
const { warn } = console
console.warn = (...words) => void (words[0] === NO_NEWS || warn(...words))
