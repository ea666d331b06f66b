import { useRoute } from '@react-navigation/native'
import { useSelector } from 'react-redux'
import { loadingSelector } from '@/core/appSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { FormFooter } from './FormFooter'

/** By route name: the number of the step, and the name of the one that follows. */
export type FlowSteps = { readonly [route in string]?: { progress: number; nextStep: TextKey } }

type FormProgressFooterProps = {
  progresses: FlowSteps
  showHint?: boolean
  hintValue?: string
  /** Sends the form around it unless told otherwise. */
  onPress?: () => void
}

/** The footer of a short flow. It finds its own place in the flow. */
export function FormProgressFooter({ progresses, showHint = false, hintValue, onPress }: FormProgressFooterProps) {
  const t = useTexts()
  const { progress = 1, nextStep } = progresses[useRoute().name] ?? {}
  const isLoading = useSelector(loadingSelector)
  return (
    <FormFooter
      onPress={onPress}
      progress={getFormProgress({ current: progress, max: Object.keys(progresses).length })}
      stepLabel={nextStep && t(nextStep)}
      enabled={!isLoading}
      {...(showHint && { hint: hintValue, hintColor: COLORS.gray_600, bottomSpace: 10 })}
    />
  )
}
