import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { SendIcon } from '@/assets/icons/SendIcon'
import { trackCurrentScreen, resetToHomeWith } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { currentStageSelector, setStartSWA, startSWASelector } from '@/offer/online/stlSlice'
import { beginApplication } from '@/shared/flow/beginApplication'
import { showApplicationStatus, useLoanStatus } from '@/shared/loanStatus/useLoanStatus'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { HomeMenuButton } from './HomeMenuButton'

/**
 * Shows the menu button for loan applications. A press shows the status of the application that was sent from this
 * phone, or starts a new one. A link can ask for the same without a press.
 */
export function ZolvaLoanApplicationButton({ disabled = false }: { disabled?: boolean }) {
  const style = useStyle()
  const t = useTexts('zolvaHome')
  const { responsiveSize } = useDimensions()
  const hasApplied = !!useAppSelector(currentStageSelector)
  const { isLoading } = useLoanStatus()
  const isAsked = [useIsFocused(), useAppSelector(startSWASelector)].every(Boolean)
  useEffect(() => {
    if (!isAsked) return
    store.dispatch(setStartSWA(false))
    void press()
  }, [isAsked])
  return (
    <HomeMenuButton
      title={t('loan_application')}
      icon={<SendIcon width={responsiveSize(40)} />}
      disabled={disabled || isLoading}
      onPress={() => void press()}
    >
      {hasApplied && (
        <Text size={12} color={COLORS.white} style={style.tag}>
          {t('applied')}
        </Text>
      )}
    </HomeMenuButton>
  )
}

async function press() {
  const isHere = trackCurrentScreen()
  if (!(await showApplicationStatus()) && isHere()) apply()
}

function apply() {
  beginApplication()
  resetToHomeWith(ROUTES.ZolvaMobileVerificationInfo)
}

const useStyle = makeStyle(() => ({
  tag: { overflow: 'hidden', paddingHorizontal: 6, borderRadius: 4, backgroundColor: COLORS.gray_700 },
}))
