// Node knows blobs but not the browser's reader of them.
globalThis.FileReader ??= class FileReader {
  async readAsDataURL(blob) {
    try {
      const bytes = Buffer.from(await blob.arrayBuffer())
      this.result = `data:${blob.type || 'application/octet-stream'};base64,${bytes.toString('base64')}`
      this.onload?.()
    } catch {
      this.onerror?.()
    }
  }
}
