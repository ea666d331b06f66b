/*
 * Submits the application and turns the outcome into the state of the button. `submitApplication`
 * reports through `setOutcome`: 'sent' runs the transition of the button, whose `onStop` then
 * replaces the preview, while 'failed' resets the button for another attempt.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { getFormProgress } from '@/core/helpers/sections'
import { replaceIfOpen } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useTexts } from '@/i18n/translator'
import { AnimatedLoadingButton } from '@/ui/buttons/AnimatedLoadingButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { submitApplication } from './submitApplication'

/** Shows the button that submits the application, and how far the applicant has come. */
export function PreviewFooter() {
  const t = useTexts('preview')
  const style = useStyle()
  // Undefined until a submission reports back, and again during a new attempt.
  const [outcome, setOutcome] = useState<'sent' | 'failed'>()
  return (
    <View style={style.footer}>
      <View style={style.column}>
        <AnimatedLoadingButton
          commits
          label={t('submit_btn_label')}
          autoStop={false}
          runTransition={outcome === 'sent'}
          reset={outcome === 'failed'}
          onPress={() => {
            // Clears the last outcome before submitting. Otherwise a second failure would set
            // 'failed' over 'failed', which changes no state, and `reset` would stay true during
            // the whole attempt.
            setOutcome(undefined)
            submitApplication(setOutcome)
          }}
          onStop={() => replaceIfOpen(ROUTES.Preview, ROUTES.LoanApplThankYou)}
        />
      </View>
      <FormFooter showButton={false} progress={getFormProgress({ current: 11.5 })} />
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  footer: { paddingTop: 12, backgroundColor: COLORS.white },
  column: { paddingBottom: 16, ...(isTablet && { width: formWidth, alignSelf: 'center' }) },
}))
