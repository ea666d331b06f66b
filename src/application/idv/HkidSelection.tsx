import { StackActions, useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useLayoutEffect, useState } from 'react'
import { IamSmartAuthorization } from '@/application/iamSmart/IamSmartAuthorization'
import {
  iAMSmartAppInstalledSelector,
  iAMSmartDisabledStatusSelector,
  updateIAMSmartFlowStatus,
} from '@/application/iamSmart/iAMSmartSlice'
import { retakeIdvSecretSelector } from '@/application/idvSlice'
import { checkIdentityService, resetIdentityCheck, skipIdentityCheck } from '@/application/steps/identityCheck'
import SkipAnimation from '@/assets/animations/SkipAnimation.json'
import { SkipIcon } from '@/assets/icons/SkipIcon'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { getFormProgress } from '@/core/helpers/sections'
import { goBack, navigate, replace } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormHeading } from '@/forms/kit/FormHeading'
import { useTexts } from '@/i18n/translator'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { createAnimatedQuestion } from '@/shared/notices/popUps'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'
import { IamSmartButton, IdentityCardButton } from './identityButtons'

const { scanSkip, scanNotSkip } = FIREBASE_EVENT.button.swa
const CARD = { idVersion: '2018', isSelfie: false }

/**
 * Shows the choice between iAM Smart and the identity card for the identity check. If iAM Smart can't be used, the
 * tutorial for the identity card replaces this screen.
 */
export function HkidSelection() {
  const style = useStyle()
  const t = useTexts('hkidVerification')
  const { ICON_SIZE_S } = useIcons()
  const canUseIamSmart = useCanUseIamSmart()
  const canUseCard = useCanUseCard(canUseIamSmart)
  const isRetake = useAppSelector(isCurrentRetakeIdvFlow)
  const [highlighted, setHighlighted] = useState<'iamSmart' | 'card'>('iamSmart')
  if (!canUseIamSmart) return null

  return (
    <ScrollContainer
      paddingForTablet
      contentContainerStyle={style.content}
      footer={
        <FormFooter showButton={false} progress={getFormProgress({ current: 3 })} stepLabel={t('common:scan_hkid')} />
      }
    >
      <FormHeading text={t('hkid_verification_heading')} style={style.heading} />
      <Text size={12} align="center" color={COLORS.gray_800}>
        {t('select_your_card_version')}
      </Text>
      <IamSmartButton
        isSelected={highlighted === 'iamSmart'}
        onPressIn={() => setHighlighted('iamSmart')}
        onPress={chooseIamSmart}
      />
      {canUseCard && (
        <IdentityCardButton
          isSelected={highlighted === 'card'}
          onPressIn={() => setHighlighted('card')}
          onPress={chooseCard}
        />
      )}
      {!isRetake && (
        <TextButton
          label={t('skip_verification')}
          labelVariant="extra-bold"
          labelSize={13}
          uppercase
          icon
          rightIcon
          iconComponent={<SkipIcon {...ICON_SIZE_S} />}
          onPress={askToSkip}
        />
      )}
    </ScrollContainer>
  )

  function chooseIamSmart() {
    store.dispatch(updateIAMSmartFlowStatus(true))
    navigate(ROUTES.PopUp, {
      header: t('iAMSmart:authorize_form.header'),
      upperCaseHeader: false,
      showCloseIcon: false,
      content: () => <IamSmartAuthorization />,
    })
  }
}

/** Returns whether iAM Smart can be chosen. If not, replaces this screen by the tutorial for the identity card. */
function useCanUseIamSmart() {
  const { dispatch } = useNavigation()
  const isFocused = useIsFocused()
  const canUseIamSmart = useAppSelector(
    state =>
      iAMSmartAppInstalledSelector(state) &&
      !iAMSmartDisabledStatusSelector(state) &&
      retakeIdvSecretSelector(state).lastIdvMethod !== 'IAMSMART',
  )
  useLayoutEffect(() => {
    if (isFocused && !canUseIamSmart) dispatch(StackActions.replace(ROUTES.HkidTutorial, CARD))
  }, [isFocused, canUseIamSmart, dispatch])
  return canUseIamSmart
}

/** Returns whether the lender can check identity cards at the moment. True until the answer comes. */
function useCanUseCard(isNeeded: boolean) {
  const [isHealthy, setHealthy] = useState(true)
  useEffect(() => {
    if (!isNeeded) return
    void checkIdentityService().then(answer => setHealthy(!!answer))
  }, [isNeeded])
  return isHealthy
}

function chooseCard() {
  resetIdentityCheck()
  navigate(ROUTES.HkidTutorial, CARD)
}

const skipPopUp = createAnimatedQuestion(SkipAnimation, {
  header: 'hkidVerification:skip_verification',
  message: 'hkidVerification:speedy_approval_warning',
  stay: 'swa:confirm_quit_no',
  leave: 'hkidVerification:confirm_skip_verification',
})

const askToSkip = () => navigate(ROUTES.PopUp, skipPopUp(skip, stay))

function stay() {
  handleEventLogger(scanNotSkip)
  goBack()
}

function skip() {
  handleEventLogger(scanSkip)
  skipIdentityCheck()
  goBack()
  replace(ROUTES.HKIDInfo)
}

const useStyle = makeStyle(({ responsiveSize, height }) => ({
  // The gap shrinks on small phones, so that everything fits above the footer.
  content: {
    alignItems: 'center',
    gap: Math.min(responsiveSize(16), height / 70),
    paddingHorizontal: 20,
    paddingBottom: 40,
  },
  heading: { marginBottom: responsiveSize(-8) },
}))
