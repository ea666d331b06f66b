import { ChevronDownIcon } from '@/assets/icons/ChevronDownIcon'
import { PlayerTab } from '@/assets/pictures/PlayerTab'
import { useTexts } from '@/i18n/translator'
import { makeStyle } from '../dimensions'
import { DebouncedTouchableOpacity } from '../press/DebouncedTouchableOpacity'

/** The tab below the video player while the controls are closed. */
export function VideoDropDownButton({ setIsOpen }: { setIsOpen: (isOpen: boolean) => void }) {
  const styles = useStyle()
  const t = useTexts()
  return (
    <DebouncedTouchableOpacity
      aria-label={t('common:spoken.player_controls')}
      aria-expanded={false}
      hitSlop={{ bottom: 14 }}
      onPress={() => setIsOpen(true)}
    >
      <PlayerTab />
      <ChevronDownIcon width={12} height={12} style={styles.chevron} />
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(() => ({ chevron: { position: 'absolute', top: 3, left: 36 } }))
