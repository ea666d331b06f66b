import { memo } from 'react'
import { View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { useSubmit } from '../Form'

type EditFooterProps = {
  /** Sends the form unless told otherwise. */
  onPress?: () => void
  disabled?: boolean
}

/** Saves what was changed on an edit screen. */
export const EditFooter = memo(function EditFooter({ onPress, disabled = false }: EditFooterProps) {
  const style = useStyle()
  const t = useTexts()
  const submit = useSubmit()
  return (
    <View style={style.footer}>
      <Button label={t('save')} disabled={disabled} onPress={onPress ?? submit} />
    </View>
  )
})

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  footer: {
    paddingBottom: 16,
    backgroundColor: COLORS.white,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 20 }),
  },
}))
