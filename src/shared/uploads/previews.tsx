import type { ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { CloseIcon } from '@/assets/icons/CloseIcon'
import { PdfIcon } from '@/assets/icons/PdfIcon'
import type { UploadedDocument } from '@/core/records/documents'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions, useIcons } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { openFilePreview } from './PreviewPopUp'
import { Watermark } from './Watermark'

/** The space left of each thumbnail. */
export const THUMBNAIL_GAP = 16

type PreviewProps = { item: UploadedDocument; onPressClose?: () => void }

/** Shows the thumbnail of a photo. */
function ImagePreview({ item, onPressClose }: PreviewProps) {
  const src = `data:${item.fileType};base64,${item.content}`
  return (
    <Tile item={item} radius={12} onPress={() => openFilePreview({ type: 'image', src })} onPressClose={onPressClose}>
      <Image source={{ uri: src }} resizeMode="cover" style={StyleSheet.absoluteFill} />
    </Tile>
  )
}

/** Shows the thumbnail of a PDF document. */
function PdfPreview({ item, onPressClose }: PreviewProps) {
  const { ICON_SIZE_L } = useIcons()
  const src = `data:application/pdf;base64,${item.content}`
  return (
    <Tile item={item} radius={4} onPress={() => openFilePreview({ type: 'pdf', src })} onPressClose={onPressClose}>
      <PdfIcon {...ICON_SIZE_L} />
      <Text size={10} lineHeight={1.2} color={COLORS.gray_600} numberOfLines={2} style={styles.name}>
        {item.fileName}
      </Text>
    </Tile>
  )
}

/** Shows the thumbnail of a picked file. A press shows the file in full size. */
export const Preview = (props: PreviewProps) =>
  props.item.fileType === 'application/pdf' ? <PdfPreview {...props} /> : <ImagePreview {...props} />

type TileProps = PreviewProps & { radius: number; onPress: () => void; children: ReactNode }

function Tile({ item, radius, onPress, onPressClose, children }: TileProps) {
  const style = useStyle()
  const t = useTexts()
  return (
    <View style={style.place}>
      <DebouncedPressable aria-label={item.fileName} style={[style.tile, { borderRadius: radius }]} onPress={onPress}>
        {children}
        <Watermark />
      </DebouncedPressable>
      {onPressClose && <CloseButton label={`${t('spoken.remove')} ${item.fileName}`} onPress={onPressClose} />}
    </View>
  )
}

/** Shows a button in the corner of a thumbnail that removes the file. */
function CloseButton({ label, onPress }: { label: string; onPress: () => void }) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  return (
    <DebouncedTouchableOpacity aria-label={label} testID="closeBtn" hitSlop={10} style={style.close} onPress={onPress}>
      <CloseIcon width={responsiveSize(10)} color={COLORS.white} />
    </DebouncedTouchableOpacity>
  )
}

const styles = StyleSheet.create({
  name: { margin: 4, textAlign: 'center' },
})

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  place: { paddingVertical: responsiveSize(8), paddingLeft: responsiveSize(THUMBNAIL_GAP) },
  tile: {
    width: 0.19 * formWidth,
    height: 0.19 * formWidth,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: COLORS.gray_300,
  },
  close: {
    position: 'absolute',
    top: 0,
    right: -responsiveSize(8),
    width: responsiveSize(24),
    height: responsiveSize(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: responsiveSize(12),
    backgroundColor: COLORS.gray_900,
  },
}))
