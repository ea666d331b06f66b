import { useRoute } from '@react-navigation/native'
import { useSelector } from 'react-redux'
import { loadingSelector } from '@/core/appSlice'
import { getFormProgress } from '@/core/helpers/sections'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { FormFooter } from './FormFooter'

/** The steps of a flow, by route name: the number of each step, and the text key with the name of the next one. */
export type FlowSteps = { readonly [route in string]?: { progress: number; nextStep: TextKey } }

type FormProgressFooterProps = {
  progresses: FlowSteps
  showHint?: boolean
  hintValue?: string
  /** Default: submits the form around the footer. */
  onPress?: () => void
}

/** Shows the footer of a step in a short flow. It finds the step in `progresses` by the name of the current route. */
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
