import { COLORS } from '../colors'
import { Button } from '../buttons/Button'
import { TextButton } from '../buttons/TextButton'

type ActionProps = { label?: string; onPress?: () => void; commits?: boolean; closesMessage?: boolean }

/** The main button of a popup. */
export const ActiveButton = ({ label, onPress, commits }: ActionProps) =>
  label && onPress ? <Button {...{ label, onPress, commits }} labelSize={13} /> : null

/** The second button of a popup. */
export const SecondaryButton = ({ label, onPress, commits, closesMessage }: ActionProps) =>
  label && onPress ? (
    <TextButton {...{ label, onPress, commits, closesMessage }} labelColor={COLORS.gray_600} uppercase />
  ) : null
