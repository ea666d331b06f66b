import type { StyleProp, ViewStyle } from 'react-native'
import { navigate } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { useTexts, type TextKey } from '@/i18n/translator'
import { CardHeader } from './CardHeader'

type SectionHeaderProps = {
  title: TextKey
  /** Opened by the pencil. */
  editRoute?: RouteName
  showTop?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** The head of one section of a form that is shown for review. */
export function SectionHeader({ title, editRoute, ...rest }: SectionHeaderProps) {
  const t = useTexts()
  return <CardHeader {...rest} title={t(title)} onPressEdit={editRoute && (() => navigate(editRoute))} />
}
