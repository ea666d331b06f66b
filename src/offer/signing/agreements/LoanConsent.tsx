import { useFocusEffect } from '@react-navigation/native'
import { memo, useCallback, useEffect, useRef, useState, type ReactNode } from 'react'
import { Animated, View } from 'react-native'
import { languageSelector } from '@/core/language/languageSlice'
import { useAppSelector } from '@/core/store'
import { StlAuditTrailActionsConstants } from '@/core/tables/auditTrail'
import type { RouteName } from '@/core/tables/routes'
import { EdgeFades } from '@/forms/kit/Fades'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
import { PlayerControl } from '@/offer/signing/player/PlayerControl'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { useNativeDriver } from '@/platform/nativeDriver'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { makeStyle } from '@/ui/dimensions'
import { Container } from '@/ui/frame/Container'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { RisingBar, useRisingBar } from '@/ui/RisingBar'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { CTAButton } from './CTAButton'
import { loadRecordings } from './loadRecordings'
import { useAgreementText } from './useAgreementText'
import { useListeningProgress } from './useListeningProgress'
import { useScrollState } from './useScrollState'

type LoanConsentProps = {
  agreementName: RecordedAgreement
  /** How many seconds of the recording the borrower has to hear. Default: all of it. */
  counter?: number
  /** Shown below the text. */
  children?: ReactNode
  nextRoute: RouteName
}

const AGREED = {
  loanAgreement: StlAuditTrailActionsConstants.NEXT_BUTTON_LOAN_AGREEMENT,
  declaration: StlAuditTrailActionsConstants.AGREE_BUTTON_ADDITIONAL_LIC,
}

/**
 * Shows an agreement that the borrower reads and listens to. The agree button works once enough of the recording was
 * heard. The time heard still counts if the borrower leaves the screen and comes back.
 */
export function LoanConsent({ agreementName, counter = 0, children, nextRoute }: LoanConsentProps) {
  const style = useStyle()
  const { isSTL, agreement, update, log } = useConfirmationFlow()
  const text = useAgreementText(agreementName)
  const { hasHeard, secondsLeft, player, stopListening } = useListeningProgress(agreementName, counter)
  const hasRead = agreement[`${agreementName}Read`]
  const { isScrolling, edges, reachEnd, onScroll } = useScrollState()
  const [isOpen, setIsOpen] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  useEffect(() => setIsOpen(false), [isScrolling])

  const load = () => void loadRecordings(isSTL, [agreementName])
  /** Loads a recording that has failed to load before. */
  const loadMissing = useLatestCallback(() => agreement[`${agreementName}Instance`]?.hasFailed() && load())
  useFocusEffect(
    useCallback(() => {
      loadMissing()
      return stopListening
    }, [loadMissing, stopListening]),
  )

  // Each language has a recording of its own.
  const language = useAppSelector(languageSelector)
  const spoken = useRef(language)
  useEffect(() => {
    if (spoken.current === language) return
    spoken.current = language
    void loadRecordings(isSTL)
  }, [language, isSTL])

  const onReachedEnd = useCallback(() => {
    reachEnd()
    if (!hasRead) update({ [`${agreementName}Read`]: true })
  }, [hasRead, update, agreementName, reachEnd])

  const canSign = !!hasRead || hasHeard
  const { bar, roomBelow } = useRisingBar(canSign)

  if (!text) return <MissingTerms />
  return (
    <Container paddingForTablet>
      <FadingPlayer isHidden={isScrolling} stays={hasFailed}>
        <PlayerControl
          {...player}
          {...{ isSTL, agreementName, isOpen, setIsOpen }}
          setHasFailed={setHasFailed}
          onRetry={load}
        />
      </FadingPlayer>
      <View style={[style.text, hasFailed && style.textBelow]}>
        <ScrollSection
          bounces={false}
          contentKey={text}
          onReachedEnd={onReachedEnd}
          onScroll={onScroll}
          roomBelow={roomBelow}
        >
          <AgreementHtml html={text} />
          {children}
        </ScrollSection>
        <EdgeFades {...edges} />
      </View>
      <RisingBar {...bar}>
        <CTAButton
          secondsLeft={secondsLeft}
          enableAgree={hasHeard}
          agreeCallback={() => {
            log(AGREED[agreementName])
            stopListening()
          }}
          routeAfterAgree={nextRoute}
        />
      </RisingBar>
    </Container>
  )
}

/** Memoised: the text is long, and the player re-renders the screen every second. */
const AgreementHtml = memo(({ html }: { html: string }) => <HtmlViewer html={html} />)
AgreementHtml.displayName = 'AgreementHtml'

const FADE_MS = 150

type FadingProps = { isHidden: boolean; stays: boolean; children: ReactNode }

/**
 * Shows the player above the text, and hides it while the text is scrolled. If the recording can't be played (`stays`),
 * the player's message has a place of its own and is never hidden.
 */
function FadingPlayer({ isHidden: isInTheWay, stays, children }: FadingProps) {
  const style = useStyle()
  const isHidden = isInTheWay && !stays
  const [opacity] = useState(() => new Animated.Value(1))
  useEffect(() => {
    Animated.timing(opacity, { toValue: isHidden ? 0 : 1, duration: FADE_MS, useNativeDriver }).start()
  }, [isHidden, opacity])
  return (
    <Animated.View
      pointerEvents={isHidden ? 'none' : 'box-none'}
      style={[stays ? style.notice : style.player, { opacity }]}
    >
      {children}
    </Animated.View>
  )
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => {
  const side = isTablet ? tabletFormSpacing : 20
  return {
    player: { position: 'absolute', top: 8, left: side, right: side, zIndex: 1000 },
    notice: { marginTop: 8, marginHorizontal: isTablet ? 0 : 20 },
    text: { flex: 1, marginTop: 68, marginLeft: isTablet ? 0 : 20 },
    textBelow: { marginTop: 16 },
  }
})
