/*
 * Shows the programme's terms in a popup, either to read or to agree to. The route params decide:
 * with `onConfirm` there is a checkbox with a confirm button, otherwise just a button to go back.
 * Scrolling to the end ticks the box, and so does a press on it; both go through `tick`. `confirm`
 * accepts only a ticked box.
 */
import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { goBack, type RouteParams } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { useDimensions } from '@/ui/dimensions'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { PopUpHeader } from '@/ui/popups/PopUpHeader'
import { MissingTermsNotice } from '@/shared/terms/MissingTerms'
import { useStyle } from '@/ui/popups/style'
import { Text } from '@/ui/Text'

/** The distance from the end, in points, at which the text counts as read. */
const NEAR = 2

/**
 * Shows the terms of the referral programme. With the route param `onConfirm`, the customer has to agree to them, which
 * is stored on the phone. `onConfirm` is called after that.
 */
export function TermsAndConditions() {
  const t = useTexts('mgm')
  const sheet = useStyle()
  const { height } = useDimensions()
  const params = useRoute().params as RouteParams['MGMTermsAndConditions'] | undefined
  const { MGM_TNC_SUBTITLE: subtitle, MGM_TNC_CONTENT: terms } = useAppSelector(termTextsSelector)
  const [isTicked, setTicked] = useState(false)
  // Becomes true only after a press on the confirm button without a tick, so the box isn't marked
  // as an error from the start.
  const [isWrong, setWrong] = useState(false)
  // The params can also be `{ readonly: true }` or missing. The `in` check covers both and leaves
  // `undefined`.
  const onConfirm = params && 'onConfirm' in params ? params.onConfirm : undefined

  // Any change of the box also clears the error of an earlier attempt.
  function tick(ticked: boolean) {
    setTicked(ticked)
    setWrong(false)
  }
  function confirm() {
    if (!isTicked) return setWrong(true)
    void storage.set(STORAGES.MGM_CONSENT, 'true')
    // The popup closes before `onConfirm` runs. In the reverse order, `goBack` could close a
    // screen that `onConfirm` has just opened.
    goBack()
    onConfirm?.()
  }
  return (
    <PopUpContainer>
      <View style={[sheet.sheet, sheet.bareSheet]}>
        <PopUpHeader headerText={t('tnc_page.heading')} />
        <FormSection useFormWidth style={styles.content}>
          <Text variant="bold">{subtitle}</Text>
          <ScrollView
            style={{ flexGrow: 0, maxHeight: height / 2 }}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
              // Scroll positions can be fractions, so the sum may fall just short of the full
              // height. With a content of 900 and a visible height of 300, the end is reached from
              // an offset of 598.
              const isAtEnd = contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR
              // Scroll events keep coming at the end, and the check of `isTicked` avoids setting
              // the state again for each one. Terms too short to scroll may send no event; the box
              // can then be ticked by hand.
              if (isAtEnd && !isTicked) tick(true)
            }}
          >
            {terms ? <HtmlViewer html={terms} /> : <MissingTermsNotice />}
          </ScrollView>
          {onConfirm ? (
            <>
              <CheckBoxDisplay
                label={t('tnc_page.checkbox_msg')}
                checked={isTicked}
                error={isWrong}
                clickableText
                onValueChange={tick}
              />
              <View>
                <Button label={t('tnc_page.confirm_label')} disabled={!terms} onPress={confirm} />
                <TextButton label={t('tnc_page.back_label')} uppercase onPress={goBack} />
              </View>
            </>
          ) : (
            <Button label={t('tnc_page.back_label')} onPress={goBack} />
          )}
        </FormSection>
      </View>
    </PopUpContainer>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingVertical: 16 },
})
