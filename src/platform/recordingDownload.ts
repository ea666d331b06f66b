import { Directory, File, FileMode, Paths } from 'expo-file-system'
import { keepAwakeDuring } from './keepAwake'
import { captureExceptionToSentry } from './crashReports'

const folder = () => new Directory(Paths.cache, 'recordings')
let hasDeletedOld = false

/**
 * Deletes recordings that an earlier run of the app has left, because the system ended it. Does this once in each run.
 */
function deleteOldRecordings() {
  if (hasDeletedOld) return
  hasDeletedOld = true
  try {
    if (folder().exists) folder().delete()
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** Returns the file extension for a recording, by its first bytes. An unknown format counts as MP3. */
function extensionOf(recording: File) {
  const content = recording.open(FileMode.ReadOnly)
  const start = String.fromCharCode(...content.readBytes(8))
  content.close()
  if (start.startsWith('RIFF')) return 'wav'
  if (start.endsWith('ftyp')) return 'm4a'
  return /^\xff[\xf0\xf1\xf8\xf9]/.test(start) ? 'aac' : 'mp3'
}

const RETRY_DELAY_MS = 2000

async function download(address: string, signal: AbortSignal, isSecondTry = false): Promise<File> {
  try {
    const target = new File(folder(), String(Math.random()).slice(2))
    const download = File.createDownloadTask(address, target, { signal, sessionType: 'foreground' })
    const recording = (await download.downloadAsync())!
    recording.rename(`${recording.name}.${extensionOf(recording)}`)
    return recording
  } catch (error) {
    if (signal.aborted || isSecondTry) throw error
    // A download is lost when the phone changes its network, or when the user leaves the app.
    await new Promise(go => setTimeout(go, RETRY_DELAY_MS))
    return download(address, signal, true)
  }
}

/**
 * Starts to download a recording, and keeps the screen on meanwhile. Returns:
 * - `uri`: resolves to the address of the downloaded file. If the download fails, resolves to `address`, because the
 *   player may still be able to stream it.
 * - `discard`: deletes the file. If the download is still running, stops it, and `uri` rejects.
 */
export function downloadRecording(address: string) {
  deleteOldRecordings()
  const controller = new AbortController()
  const recording = keepAwakeDuring(() => download(address, controller.signal))
  return {
    uri: recording.then(
      ({ uri }) => uri,
      (error: unknown) => {
        if (controller.signal.aborted) throw error
        return address
      },
    ),
    discard() {
      controller.abort()
      recording.then(file => file.delete()).catch(() => {})
    },
  }
}
