import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { View } from 'react-native'
import { isScreenInFront } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { currentStageSelector, setStartSWA, startSWASelector } from '@/offer/online/stlSlice'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LoadingDots } from '@/ui/feedback/LoadingDots'
import { LoopingView } from '@/ui/LoopingView'
import { useLatestCallback } from '@/ui/useLatestCallback'

type StageButtonProps = {
  buttonLabel: string
  onPress: () => void
  loading?: boolean
  /** True while it isn't known yet what the button will do. A link that wants to press it then waits. */
  isUndecided?: boolean
}

/**
 * Shows the button for the next step of the loan application. A link can press it with `setStartSWA(true)`. Then
 * `onPress` is called once the home screen has focus and `isUndecided` is false.
 */
export function StageButton({ buttonLabel, onPress, loading = false, isUndecided = false }: StageButtonProps) {
  const style = useStyle()
  const hasStage = !!useAppSelector(currentStageSelector)
  const press = useLatestCallback(() => {
    store.dispatch(setStartSWA(false))
    onPress()
  })
  const isRequestedByLink = [useIsFocused(), useAppSelector(startSWASelector)].every(Boolean)
  useEffect(() => {
    if (!isRequestedByLink) return
    if (!isUndecided) return press()
    // If the customer opens another screen while the link waits, the link must not navigate away from there.
    return () => void (isScreenInFront(ROUTES.HomeScreen) || store.dispatch(setStartSWA(false)))
  }, [isRequestedByLink, isUndecided, press])
  return (
    <View>
      <LoopingView property="opacity" from={1} to={0.8} duration={1000} returns style={style.ground} />
      <Button
        label={buttonLabel}
        onPress={press}
        disabled={loading}
        aria-busy={loading}
        icon={!hasStage}
        full={false}
        margin="s"
        buttonStyle={style.button}
      />
      {loading && (
        <View aria-hidden style={style.cover}>
          <LoadingDots ground={style.busy} />
        </View>
      )}
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  ground: {
    position: 'absolute',
    top: 8,
    bottom: 8,
    left: 0,
    right: 0,
    borderRadius: 12,
    backgroundColor: COLORS.primary,
  },
  cover: { position: 'absolute', top: 8, bottom: 8, left: 0, right: 0, pointerEvents: 'none' },
  // Centres the dots. The animation has them below its middle.
  busy: { borderRadius: 12, paddingBottom: 12, backgroundColor: COLORS.primary_50 },
  button: { minWidth: responsiveSize(200), backgroundColor: COLORS.transparent },
}))
