import { useNavigation, useRoute, type ParamListBase, type RouteProp } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { useCallback, useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import PdfLoadingAnimation from '@/assets/animations/PdfLoadingAnimation.json'
import { DownloadIcon } from '@/assets/icons/DownloadIcon'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts, type TextKey } from '@/i18n/translator'
import { downloadFile } from '@/offer/downloadFile'
import { PdfDocument } from '@/shared/pdf/PdfDocument'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { Container } from '@/ui/frame/Container'
import { Lottie } from '@/ui/Lottie'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { usePdf, type PdfSource } from './usePdf'

type PdfViewerParams = PdfSource & {
  title?: TextKey
  canDownload?: boolean
  /** Under which it is saved. */
  fileName?: string
}

declare module '@/core/navigation' {
  interface RouteParams {
    PdfViewer: PdfViewerParams | undefined
  }
}

/** One document of the lender's or of the customer's. */
export function PdfViewer() {
  const style = useStyle()
  const t = useTexts()
  const { params = {} } = useRoute<RouteProp<{ PdfViewer?: PdfViewerParams }>>()
  const { canDownload = false, fileName = 'Loan Agreement.pdf', ...source } = params
  const [isShown, setShown] = useState(false)
  const onShown = useCallback(() => setShown(true), [])
  const onFailure = useCallback(
    (message: string) => {
      setShown(true)
      captureErrorWithExtraData(new Error(message))
      navigate(ROUTES.AlertPopUp, { message: t('SERVER_ERROR') })
    },
    [t],
  )
  const { file, isLoading } = usePdf(source, onFailure)
  useDownloadButton(canDownload, file, fileName)
  return (
    <Container>
      {file && <PdfDocument file={file} onShown={onShown} onFailure={onFailure} />}
      {(isLoading || (file && !isShown)) && (
        <View role="progressbar" aria-label={t('swa:loading')} style={style.loading}>
          <Lottie source={PdfLoadingAnimation} autoPlay loop style={style.animation} />
        </View>
      )}
    </Container>
  )
}

function useDownloadButton(canDownload: boolean, file: string | undefined, fileName: string) {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>()
  const t = useTexts()
  useLayoutEffect(() => {
    const save = () =>
      downloadFile({
        base64String: file,
        fileName,
        downloadOptions: { title: fileName, description: t('download_completed'), mime: 'application/pdf' },
        onPermissionDenied: tellOfPermission,
        translation: t,
      })
    navigation.setOptions({ headerRight: canDownload ? () => <DownloadButton onPress={save} /> : undefined })
  }, [navigation, t, canDownload, file, fileName])
}

const tellOfPermission = () =>
  navigate(ROUTES.AlertPopUp, {
    header: 'Permission Denied!',
    message: 'You need to give storage permission to download the file',
  })

function DownloadButton({ onPress }: { onPress: () => void }) {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  return (
    <DebouncedTouchableOpacity
      aria-label={t('spoken.download')}
      hitSlop={HIT_SLOP}
      style={style.download}
      onPress={onPress}
    >
      <DownloadIcon {...ICON_SIZE_M} color={COLORS.white} />
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(({ HEADER_HEIGHT }) => ({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  animation: { width: 80, height: 40 },
  download: { height: HEADER_HEIGHT, justifyContent: 'center' },
}))
