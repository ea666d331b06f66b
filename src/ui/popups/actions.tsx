import { COLORS } from '../colors'
import { Button } from '../buttons/Button'
import { TextButton } from '../buttons/TextButton'

type ActionProps = { label?: string; onPress?: () => void; commits?: boolean; closesMessage?: boolean }

/** Shows the main button of a popup, if it has a label and a handler. */
export const ActiveButton = ({ label, onPress, commits }: ActionProps) =>
  label && onPress ? <Button {...{ label, onPress, commits }} labelSize={13} /> : null

/** Shows the second button of a popup, if it has a label and a handler. */
export const SecondaryButton = ({ label, onPress, commits, closesMessage }: ActionProps) =>
  label && onPress ? (
    <TextButton {...{ label, onPress, commits, closesMessage }} labelColor={COLORS.gray_600} uppercase />
  ) : null
