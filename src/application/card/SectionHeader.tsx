import type { StyleProp, ViewStyle } from 'react-native'
import { navigate } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey } from '@/i18n/translator'
import { CardHeader } from './CardHeader'

type SectionHeaderProps = {
  title: TextKey
  /** The edit button opens this screen. Without a route there is no button. */
  editRoute?: RouteName
  showTop?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** Shows the header of one section in the preview of an application. */
export function SectionHeader({ title, editRoute, ...rest }: SectionHeaderProps) {
  const t = useTexts()
  return <CardHeader {...rest} title={t(title)} onPressEdit={editRoute && (() => navigate(editRoute))} />
}
