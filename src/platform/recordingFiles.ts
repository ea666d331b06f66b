import { Directory, File, FileMode, Paths } from 'expo-file-system'
import { whileAwake } from './awake'
import { captureExceptionToSentry } from './crashReports'

const folder = () => new Directory(Paths.cache, 'recordings')
let isTidy = false

/** An app that the system ends leaves what it was playing. */
function tidyUp() {
  if (isTidy) return
  isTidy = true
  try {
    if (folder().exists) folder().delete()
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** By how it begins. What is none of the others is an MP3. */
function endingOf(recording: File) {
  const content = recording.open(FileMode.ReadOnly)
  const start = String.fromCharCode(...content.readBytes(8))
  content.close()
  if (start.startsWith('RIFF')) return 'wav'
  if (start.endsWith('ftyp')) return 'm4a'
  return /^\xff[\xf0\xf1\xf8\xf9]/.test(start) ? 'aac' : 'mp3'
}

const PAUSE_MS = 2000

async function fetchWhole(address: string, signal: AbortSignal, isSecondTry = false): Promise<File> {
  try {
    const target = new File(folder(), String(Math.random()).slice(2))
    const download = File.createDownloadTask(address, target, { signal, sessionType: 'foreground' })
    const recording = (await download.downloadAsync())!
    recording.rename(`${recording.name}.${endingOf(recording)}`)
    return recording
  } catch (error) {
    if (signal.aborted || isSecondTry) throw error
    // What is under way is lost when the phone goes to another network, or the app is left.
    await new Promise(go => setTimeout(go, PAUSE_MS))
    return fetchWhole(address, signal, true)
  }
}

/**
 * Starts to fetch a recording. It is a file on the phone until it is dropped. A phone that has no room for it can still ask
 * the server as it plays.
 */
export function fetchRecording(address: string) {
  tidyUp()
  const wish = new AbortController()
  const recording = whileAwake(() => fetchWhole(address, wish.signal))
  return {
    uri: recording.then(
      ({ uri }) => uri,
      (error: unknown) => {
        if (wish.signal.aborted) throw error
        return address
      },
    ),
    drop() {
      wish.abort()
      recording.then(file => file.delete()).catch(() => {})
    },
  }
}
