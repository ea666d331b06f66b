import { Image, StyleSheet, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { PdfDocument } from '@/shared/pdf/PdfDocument'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { BOUNCE_DISTANCE } from '@/ui/popups/style'
import { Watermark } from './Watermark'

type PreviewPopUpProps = {
  type: 'image' | 'pdf'
  /** A `data:` URL. */
  src: string
}

/** Shows a document in full size, marked as a copy. */
function DocumentPreview({ type, src }: PreviewPopUpProps) {
  const style = useStyle()
  return (
    <View style={style.page}>
      {type === 'pdf' ? (
        <PdfDocument file={src.slice(src.indexOf(',') + 1)} />
      ) : (
        <Image source={{ uri: src }} resizeMode="contain" style={StyleSheet.absoluteFill} />
      )}
      <Watermark size={32} />
    </View>
  )
}

/** Opens a popup that shows a picked file in full size. */
export const openFilePreview = (preview: PreviewPopUpProps) =>
  navigate(ROUTES.PopUp, { showHeader: false, showCloseIcon: true, children: () => <DocumentPreview {...preview} /> })

const useStyle = makeStyle(({ formWidth, height }) => ({
  page: {
    alignSelf: 'center',
    width: formWidth,
    height: 0.7 * height,
    marginBottom: BOUNCE_DISTANCE,
    overflow: 'hidden',
    backgroundColor: COLORS.white,
  },
}))
