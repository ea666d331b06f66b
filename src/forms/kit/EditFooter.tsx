import { memo } from 'react'
import { View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { useSubmitForm } from '../Form'

type EditFooterProps = {
  /** Default: submits the form around the footer. */
  onPress?: () => void
  disabled?: boolean
}

/** Shows the footer of an edit screen: a button that saves the changes. */
export const EditFooter = memo(function EditFooter({ onPress, disabled = false }: EditFooterProps) {
  const style = useStyle()
  const t = useTexts()
  const submit = useSubmitForm()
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
