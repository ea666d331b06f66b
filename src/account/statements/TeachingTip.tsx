/*
 * Covers the screen with a dark veil that explains the swipe, once storage shows that the customer
 * hasn't confirmed it. Reading storage, waiting for animations and waiting for the loading overlay
 * all come before the tip is seen. Only the button stores the confirmation; closing the tip
 * another way hides it for this visit.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SwipeLeftIcon } from '@/assets/icons/SwipeLeftIcon'
import { loadingSelector } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { useAppSelector } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { useTexts } from '@/i18n/translator'
import { runAfterInteractions } from '@/platform/interactions'
import { storage } from '@/platform/storage'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { ModalWindow } from '@/ui/popups/ModalWindow'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'

/** Shows a tip about the swipe between transactions and statements, at each visit until the customer confirms it. */
export function TeachingTip() {
  const style = useStyle()
  const t = useTexts('zolva')
  const { responsiveSize } = useDimensions()
  const { bottom } = useSafeAreaInsets()
  const [isVisible, setVisible] = useState(false)
  const isCovered = useAppSelector(loadingSelector)
  // React calls the returned function on unmount, so a late answer from storage can't open the tip
  // for a screen that has gone.
  useEffect(() => showIfUnconfirmed(() => setVisible(true)), [])
  // `isVisible` stays true under the overlay, so the tip appears as soon as the overlay goes.
  if (!isVisible || isCovered) return null

  const hide = () => setVisible(false)
  // Hides the tip without waiting for storage. If the write fails, the error is captured and the
  // tip comes back at the next visit.
  function learn() {
    hide()
    storage.set(STORAGES.TEACHING_TIP, 'TRUE').catch(captureErrorWithExtraData)
  }
  // The first `Pressable` fills the window behind the hint and the button, so a press beside them
  // closes the tip. It is hidden from screen readers and the Tab key.
  return (
    <ModalWindow label={t('transaction_teaching_hint')} onClose={hide} fades style={style.veil}>
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={hide} />
      <View style={style.hint}>
        <SwipeLeftIcon width={responsiveSize(64)} color={COLORS.white} />
        <Text align="right" color={COLORS.white} style={style.words}>
          {t('transaction_teaching_hint')}
        </Text>
      </View>
      <View style={[style.button, { paddingBottom: bottom }]}>
        <Button
          label={t('transaction_button')}
          labelColor={COLORS.gray_800}
          labelSize={16}
          uppercase={false}
          buttonStyle={style.white}
          onPress={learn}
        />
      </View>
    </ModalWindow>
  )
}

/**
 * Calls `show` after the screen's animations if the customer hasn't confirmed the tip yet. Returns a function that
 * cancels this.
 */
function showIfUnconfirmed(show: () => void) {
  // Two guards are needed: `isWanted` stops a read that is still pending, and `task` cancels a
  // call that is already scheduled.
  let isWanted = true
  let task: { cancel(): void } | undefined
  // `catch` stands before `then`, so a failed read is captured and the chain still goes on to the
  // check.
  void storage
    .get(STORAGES.TEACHING_TIP)
    .catch(captureErrorWithExtraData)
    .then(stored => {
      if (isWanted && stored !== 'TRUE') task = runAfterInteractions(show)
    })
  return () => {
    isWanted = false
    task?.cancel()
  }
}

/**
 * `BB` is the alpha of the veil, 187 of 255 or about 73%. The hint ignores presses, so they reach
 * the layer behind it. On a phone 390 wide, the button is 350 wide, with 20 free at each side.
 */
const useStyle = makeStyle(({ responsiveSize, windowWidth, height, isTablet, formWidth }) => ({
  veil: { backgroundColor: `${COLORS.black}BB` },
  hint: {
    position: 'absolute',
    top: height * 0.42,
    right: windowWidth * 0.1,
    alignItems: 'flex-end',
    gap: responsiveSize(12),
    pointerEvents: 'none',
  },
  words: { lineHeight: responsiveSize(20) },
  button: {
    position: 'absolute',
    alignSelf: 'center',
    bottom: height * 0.05,
    width: isTablet ? formWidth : windowWidth - 40,
  },
  white: { backgroundColor: COLORS.white },
}))
