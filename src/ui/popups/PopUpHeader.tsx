import { useContext, useLayoutEffect, type ReactNode } from 'react'
import { View } from 'react-native'
import { PopUpCloseIcon } from '@/assets/icons/PopUpCloseIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '../colors'
import { useIcons } from '../dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '../press/DebouncedTouchableOpacity'
import { Text } from '../Text'
import { PopUpPartsContext, useClosePopUp } from './popUpRoute'
import { useStyle } from './style'

type PopUpHeaderProps = {
  headerText?: string
  icon?: ReactNode
  showHeader?: boolean
  /** Shows the close button. */
  showIcon?: boolean
  uppercase?: boolean
  /** Moves the close button away from the edge of a sheet without padding. */
  iconPadding?: boolean
  /** Called instead of closing the popup. */
  onPressClose?: () => void
}

/** Shows the title of a popup, with an icon above it and a close button. */
export function PopUpHeader({
  headerText,
  icon,
  showHeader = true,
  showIcon = false,
  uppercase = true,
  iconPadding = false,
  onPressClose,
}: PopUpHeaderProps) {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  const close = useClosePopUp()
  const onClose = onPressClose ?? close
  const parts = useContext(PopUpPartsContext)
  useLayoutEffect(() => {
    if (parts) parts.closeHandler.current = showIcon ? onClose : undefined
  })
  return (
    <View style={style.header}>
      {icon && <View style={style.icon}>{icon}</View>}
      {showHeader && !!headerText && (
        <Text
          ref={parts?.title}
          accessible
          id={parts?.titleId}
          role="heading"
          variant="bold"
          size={18}
          align="center"
          color={COLORS.gray_900}
          uppercase={uppercase}
          style={[style.title, showIcon && iconPadding && style.insetTitle]}
        >
          {headerText}
        </Text>
      )}
      {showIcon && (
        <DebouncedTouchableOpacity
          ref={parts?.closeIcon}
          role="button"
          aria-label={t('common:close')}
          hitSlop={HIT_SLOP}
          style={[style.close, iconPadding && style.insetClose]}
          onPress={onClose}
        >
          <PopUpCloseIcon {...ICON_SIZE_M} />
        </DebouncedTouchableOpacity>
      )}
    </View>
  )
}
