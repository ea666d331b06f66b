import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { SpecialNotice as NoticePicture } from '@/assets/pictures/SpecialNotice'
import { useLanguage } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { getNoticeTexts, type RemoteNotice } from './notices'

type NoticeCardProps = {
  notice: RemoteNotice
  pictureHeight: number
  /** A higher notice scrolls. */
  maxHeight: number
  /** Called with the height that the notice needs, at most `maxHeight`. */
  onHeight?: (height: number) => void
  children?: ReactNode
}

/** Shows the picture, the title and the text of a notice, and the buttons below. */
export function NoticeCard({ notice, pictureHeight, maxHeight, onHeight, children }: NoticeCardProps) {
  const { responsiveSize } = useDimensions()
  const style = useStyle()
  const { title, message } = getNoticeTexts(notice, useLanguage())
  return (
    <ScrollView
      style={{ maxHeight }}
      contentContainerStyle={style.content}
      bounces={false}
      onContentSizeChange={(_width, height) => onHeight?.(Math.min(height, maxHeight))}
    >
      <NoticePicture width={responsiveSize(220)} height={responsiveSize(pictureHeight)} />
      <Text role="heading" variant="extra-bold" size={18} align="center" color={COLORS.gray_900}>
        {title}
      </Text>
      <Text align="center" color={COLORS.gray_800}>
        {message}
      </Text>
      <View style={style.actions}>{children}</View>
    </ScrollView>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  content: { alignItems: 'center', padding: responsiveSize(20), gap: responsiveSize(12) },
  actions: { alignSelf: 'stretch', gap: responsiveSize(8) },
}))
