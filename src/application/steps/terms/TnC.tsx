/*
 * Makes the applicant scroll through the terms before the bar with the agree button rises. Each
 * section reports its place to `layouts` when it is laid out, scrolling turns these places into
 * reading progress, and the progress drives the ticks in the headings and the bar. Pressing a
 * heading scrolls to its section. Agreeing or skipping updates the state of the identity check and
 * then replaces this screen with the next step.
 */
import { useNavigation } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { View, type ScrollView } from 'react-native'
import { getFirstStep } from '@/application/steps/firstStep'
import { resetIdentityCheck, skipIdentityCheck } from '@/application/steps/identityCheck'
import QuitAnimation from '@/assets/animations/QuitAnimation.json'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { termTextsSelector } from '@/core/content/terms'
import { navigate, pop, replace } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { Bubble } from '@/forms/kit/Bubble'
import { EdgeFades, useScrollEdges } from '@/forms/kit/Fades'
import { useTexts } from '@/i18n/translator'
import { runAfterInteractions } from '@/platform/interactions'
import { AgreementFooter } from '@/shared/agreement/AgreementFooter'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { createAnimatedQuestion } from '@/shared/notices/popUps'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { AnimatedLoadingButton } from '@/ui/buttons/AnimatedLoadingButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Container } from '@/ui/frame/Container'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { RisingBar, useRisingBar } from '@/ui/RisingBar'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { Text } from '@/ui/Text'
import { getHeaders, getTncData, updateReadingProgress, type SectionLayout, type ReadingProgress } from './sections'
import { useIdentityServiceAlert } from './useIdentityServiceAlert'

/**
 * Builds the parameters of the pop-up for an applicant who disagrees. The callback passed to
 * `askToSkip` is the one that leaves the terms.
 */
const askToSkip = createAnimatedQuestion(QuitAnimation, {
  header: 'swa:confirm_skip_title',
  message: 'swa:confirm_skip_msg',
  stay: 'swa:confirm_quit_no',
  leave: 'swa:confirm_skip_yes',
})

/**
 * The order matters. The skip is recorded before the first step is worked out, and `pop` removes
 * the question that lies over the terms, so that `replace` then acts on the terms and not on the
 * pop-up.
 */
function skip() {
  skipIdentityCheck()
  pop()
  replace(getFirstStep())
}

function agree(isRetake: boolean) {
  void handleEventLogger(FIREBASE_EVENT.button.swa.tncAgree)
  // Comes before the next step is worked out, so an earlier state of the identity check doesn't
  // influence it.
  resetIdentityCheck()
  replace(isRetake ? ROUTES.HkidSelection : getFirstStep())
}

/** Shows the terms of the application. The applicant can agree once all sections were scrolled through. */
export function TnC() {
  const style = useStyle()
  const t = useTexts('swa')
  const isRetake = useAppSelector(isCurrentRetakeIdvFlow)
  const texts = useAppSelector(termTextsSelector)
  // Keeps the same array until the texts change; otherwise `readAll` would be a new function after
  // every render.
  const sections = useMemo(() => getTncData(texts), [texts])

  const list = useRef<ScrollView>(null)
  // A map that is changed in place. Layout events fill it without causing a render, and the scroll
  // handler reads the latest places from it.
  const [layouts] = useState(() => new Map<number, SectionLayout>())
  const [reading, setReading] = useState<ReadingProgress>({ read: [], current: 1 })
  const { edges, follow, reachEnd } = useScrollEdges()
  // `every` is true for an empty list, so without the check of the length, missing terms would
  // count as read.
  const isAllRead = sections.length > 0 && sections.every(({ id }) => reading.read.includes(id))
  const { bar, roomBelow } = useRisingBar(isAllRead)
  // Reaching the end is reported separately from scrolling: the last argument is true here and
  // false in `onScroll`. The position passed here is just 0, not the real offset.
  const readAll = useCallback(() => {
    reachEnd()
    setReading(before => updateReadingProgress(before, sections, layouts, 0, true))
  }, [sections, layouts, reachEnd])

  useIdentityServiceAlert(isRetake)
  const { setParams } = useNavigation()
  // A layout effect sets the parameter before the screen is painted. During a retake, `allowBack`
  // is false.
  useLayoutEffect(() => setParams({ allowBack: !isRetake } as never), [setParams, isRetake])

  // Has to stay below the hooks, since React needs the same hooks in the same order on every
  // render.
  if (!sections.length) return <MissingTerms />

  function jumpTo(id: number) {
    const place = layouts.get(id)
    // A section has no place until its first layout event, and a press on its heading does nothing
    // until then.
    if (!place) return
    setReading(before => ({ ...before, current: id }))
    // The last section may be shorter than the visible area, so its top can't always be scrolled
    // to the upper edge. Scrolling to the end works for any length.
    const isLast = id === sections.at(-1)?.id
    // Waits for running interactions before it scrolls. A section that starts at 400 is scrolled
    // to 399.
    runAfterInteractions(() => (isLast ? list.current?.scrollToEnd() : list.current?.scrollTo({ y: place.top - 1 })))
  }
  // The hint to scroll down disappears with the first section that counts as read. A retake gets
  // no text for disagreeing.
  return (
    <Container paddingForTablet>
      <View style={style.head}>
        <Text role="heading" variant="bold" size={16}>
          {texts.ECO_TNC2_T1}
        </Text>
        {getHeaders(sections, reading).map(({ id, title }) => (
          <DebouncedPressable key={id} debounceTime={1000} style={style.row} onPress={() => jumpTo(id)}>
            <Text variant="bold" size={11} style={style.rowTitle}>
              {`${id}. ${title}`}
            </Text>
            {reading.read.includes(id) && <CheckIcon width={14} height={14} color={COLORS.secondary} />}
          </DebouncedPressable>
        ))}
      </View>
      <View style={style.list}>
        <ScrollSection
          ref={list}
          bounces={false}
          onReachedEnd={readAll}
          roomBelow={roomBelow}
          onScroll={({ nativeEvent }) => {
            follow(nativeEvent)
            // The updater gets the latest progress, so scroll events that arrive in quick
            // succession don't overwrite each other's result.
            setReading(before => updateReadingProgress(before, sections, layouts, nativeEvent.contentOffset.y, false))
          }}
        >
          {sections.map(({ id, title, body }) => (
            <View
              key={id}
              onLayout={({ nativeEvent: { layout } }) => layouts.set(id, { top: layout.y, height: layout.height })}
            >
              <Text role="heading" variant="bold" size={13} align="center" style={style.title}>
                {title}
              </Text>
              {!!body && <HtmlViewer html={body} />}
            </View>
          ))}
        </ScrollSection>
        <EdgeFades {...edges} />
        <Bubble show={!reading.read.length} label={t('common:bubble_label_scroll_down')} />
      </View>
      <RisingBar {...bar}>
        <AgreementFooter
          agree={
            <AnimatedLoadingButton commits showIcon={false} label={t('agree_tnc')} onPress={() => agree(isRetake)} />
          }
          disagreeText={isRetake ? undefined : t('disagree_tnc')}
          onDisagree={() => navigate(ROUTES.PopUp, askToSkip(skip))}
        />
      </RisingBar>
    </Container>
  )
}

/**
 * The list has a margin only on the left; the sections' titles keep their own distance of 45 on
 * both sides.
 */
const useStyle = makeStyle(({ isTablet }) => ({
  head: { gap: 6, paddingHorizontal: isTablet ? 0 : 20, paddingTop: 8, paddingBottom: 10 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: COLORS.gray_100,
  },
  rowTitle: { flex: 1 },
  list: { flex: 1, marginLeft: isTablet ? 0 : 20 },
  title: { marginHorizontal: 45, marginTop: 16, marginBottom: 8 },
}))
