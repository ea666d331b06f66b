import { useNavigation, type ParamListBase } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { DownloadIcon } from '@/assets/icons/DownloadIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { downloadFile } from './downloadFile'

type File = string | undefined

/**
 * Shows a button in the screen's header that saves a PDF document as `fileName`. `getFile` returns the document in
 * base64, and may load it first. If loading fails, `getFile` must show that itself and return undefined.
 * Without `getFile` there is no button.
 */
export function useDownloadButton(getFile: (() => File | Promise<File>) | undefined, fileName: string) {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>()
  const t = useTexts()
  const get = useRef(getFile)
  useEffect(() => void (get.current = getFile))
  const canDownload = !!getFile
  useLayoutEffect(() => {
    const save = async () =>
      downloadFile({
        base64String: await get.current?.(),
        fileName,
        downloadOptions: { title: fileName, description: t('download_completed'), mime: 'application/pdf' },
        translation: t,
      })
    navigation.setOptions({ headerRight: canDownload ? () => <DownloadButton onPress={save} /> : undefined })
  }, [navigation, t, canDownload, fileName])
}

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

const useStyle = makeStyle(({ HEADER_HEIGHT }) => ({ download: { height: HEADER_HEIGHT, justifyContent: 'center' } }))
