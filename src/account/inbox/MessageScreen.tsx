import type { ReactNode } from 'react'
import { View } from 'react-native'
import { formatHongKongTime } from '@/core/helpers/formats'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { useInitialFocus } from '@/ui/stack/PageFocus'
import { Text } from '@/ui/Text'

type MessageScreenProps = { title?: string; sentAt?: string | number; children: ReactNode }

/** Shows the screen of an inbox message: title, date and content. */
export function MessageScreen({ title, sentAt, children }: MessageScreenProps) {
  const style = useStyle()
  const initialFocus = useInitialFocus()
  return (
    <ScrollContainer paddingForTablet>
      <View style={style.page}>
        <Text {...(title && initialFocus)} role="heading" variant="bold" size={16}>
          {title}
        </Text>
        <Text {...(!title && sentAt && initialFocus)} size={10} color={COLORS.gray_600} style={style.date}>
          {formatHongKongTime(sentAt)}
        </Text>
        {children}
      </View>
    </ScrollContainer>
  )
}

const useStyle = makeStyle(() => ({
  page: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 40 },
  date: { marginBottom: 16 },
}))
