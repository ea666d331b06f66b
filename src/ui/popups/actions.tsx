import { COLORS } from '../colors'
import { Button } from '../buttons/Button'
import { TextButton } from '../buttons/TextButton'

type ActionProps = { label?: string; onPress?: () => void }

/** What the popup suggests. */
export const ActiveButton = ({ label, onPress }: ActionProps) =>
  label && onPress ? <Button label={label} onPress={onPress} labelSize={13} /> : null

/** The other way out. */
export const SecondaryButton = ({ label, onPress }: ActionProps) =>
  label && onPress ? <TextButton label={label} onPress={onPress} labelColor={COLORS.gray_600} uppercase /> : null
