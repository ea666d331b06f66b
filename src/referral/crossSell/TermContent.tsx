/*
 * Picks a viewer by file type and gives the pictures, PDFs and web pages their own loading and
 * failure handling. A failed viewer is replaced by a retry page, and retrying resets its local
 * state, which starts the load again. PDFs are fetched to a file first and then drawn, so they can
 * fail at two points. HTML and plain statements need no request here and are simply shown in a
 * scroll view.
 */
import { useCallback, useEffect, useState } from 'react'
import { Image, ScrollView, StyleSheet } from 'react-native'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { openPrivacyPolicy, type StatementParagraph } from '@/shared/consent/consentLinks'
import { PageFrame } from '@/shared/page/PageFrame'
import { PageFailure, PageLoading } from '@/shared/page/PageStates'
import { PdfDocument } from '@/shared/pdf/PdfDocument'
import { PdfLoading } from '@/shared/pdf/PdfLoading'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { useClosePopUp } from '@/ui/popups/popUpRoute'
import { Text } from '@/ui/Text'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'
import { removeCachedTermsFile, fetchTermsFile } from './termsFile'
import type { ViewableTerm } from './termsList'

/** Shows the content of a term, which may be a picture, a PDF, a web page or a text. */
export function TermContent({ fileType, filePath = '', content = [] }: Omit<ViewableTerm, 'tncName'>) {
  if (fileType === 'image') return filePath ? <Picture address={filePath} /> : null
  if (fileType === 'pdf') return filePath ? <Document address={filePath} /> : null
  if (fileType === 'url') return <WebPage address={filePath} />
  return (
    <ScrollView contentContainerStyle={styles.text}>
      {fileType === 'html' ? <HtmlViewer html={filePath} /> : <Statement parts={content} />}
    </ScrollView>
  )
}

function Picture({ address }: { address: string }) {
  const [hasFailed, setFailed] = useState(false)
  // The failure page takes the place of the image, so a retry mounts a new `Image` that loads the
  // address afresh.
  if (hasFailed) return <PageFailure onRetry={() => setFailed(false)} />
  return <Image source={{ uri: address }} resizeMode="contain" onError={() => setFailed(true)} style={styles.filling} />
}

/**
 * Parts with `media` become links, and they all open the privacy policy whatever the media value
 * is. The single space after each part keeps neighbouring sentences apart.
 */
const Statement = ({ parts }: { parts: StatementParagraph[] }) => (
  <Text size={12} style={styles.justified}>
    {parts.flatMap(({ text, media }, index) => [
      <Text
        key={index}
        size={12}
        {...(media && { underline: true, ...getPressableTextProps('link', openPrivacyPolicy) })}
      >
        {text}
      </Text>,
      ' ',
    ])}
  </Text>
)

type Progress = 'loading' | 'shown' | 'failed'

function Document({ address }: { address: string }) {
  const [progress, setProgress] = useState<Progress>('loading')
  const [file, setFile] = useState<string>()
  // Turns true again on retry, which makes the effect fetch once more.
  const isWanted = progress === 'loading'
  useEffect(() => {
    if (!isWanted) return
    // An answer that arrives after unmounting, or after the address has changed, must not touch
    // the state.
    let isHere = true
    fetchTermsFile(address).then(
      content => isHere && setFile(content),
      () => isHere && setProgress('failed'),
    )
    return () => {
      isHere = false
    }
  }, [address, isWanted])
  const onShown = useCallback(() => setProgress('shown'), [])
  const onFailure = useCallback(() => {
    // The cached copy has to go before a retry, or the same file that could not be drawn might be
    // used again.
    removeCachedTermsFile(address)
    setFile(undefined)
    setProgress('failed')
  }, [address])

  if (progress === 'failed') return <PageFailure onRetry={() => setProgress('loading')} />
  // The document is mounted while the progress is still 'loading', because only the viewer's own
  // `onShown` ends the loading.
  return (
    <>
      {file && <PdfDocument file={file} onShown={onShown} onFailure={onFailure} />}
      {progress === 'loading' && <PdfLoading />}
    </>
  )
}

const LONGEST_LOADING = 30_000

/** Shows a web page. Its loading animation covers only the page, so the customer can still go back. */
function WebPage({ address }: { address: string }) {
  const [progress, setProgress] = useState<Progress>('loading')
  const close = useClosePopUp()
  useEffect(() => {
    if (progress !== 'loading') return
    // Uncovers the page after 30 seconds even if no load end is reported, so the animation can't
    // stay forever.
    const timer = setTimeout(() => setProgress('shown'), LONGEST_LOADING)
    return () => clearTimeout(timer)
  }, [progress])

  const mayLoad = useCallback((url: string) => {
    if (url.startsWith('intent://')) void links.openIntent(url)
    const isAllowed = url.startsWith('https://') || url.startsWith(`${settings.websiteHost}/`)
    // A refused address won't load, so the loading state is ended here.
    if (!isAllowed) setProgress('shown')
    return isAllowed
  }, [])
  if (progress === 'failed') return <PageFailure onRetry={() => setProgress('loading')} />
  return (
    <>
      <PageFrame
        address={address}
        script=""
        mayLoad={mayLoad}
        onOutside={url => (url === address ? close() : setProgress('shown'))}
        onLoadStart={() => setProgress('loading')}
        onLoadEnd={() => setProgress(current => (current === 'failed' ? current : 'shown'))}
        onFailure={() => setProgress('failed')}
      />
      {progress === 'loading' && <PageLoading />}
    </>
  )
}

const styles = StyleSheet.create({
  filling: { flex: 1, width: '100%' },
  text: { paddingHorizontal: 20, paddingVertical: 8 },
  justified: { textAlign: 'justify' },
})
