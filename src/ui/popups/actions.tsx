import { COLORS } from '../colors'
import { Button } from '../buttons/Button'
import { TextButton } from '../buttons/TextButton'

type ActionProps = { label?: string; onPress?: () => void; commits?: boolean; closesNews?: boolean }

/** What the popup suggests. */
export const ActiveButton = ({ label, onPress, commits }: ActionProps) =>
  label && onPress ? <Button {...{ label, onPress, commits }} labelSize={13} /> : null

/** The other way out. */
export const SecondaryButton = ({ label, onPress, commits, closesNews }: ActionProps) =>
  label && onPress ? (
    <TextButton {...{ label, onPress, commits, closesNews }} labelColor={COLORS.gray_600} uppercase />
  ) : null
