import { formatAmount } from '@/core/helpers/formats'
import { SuggestionChips } from '@/forms/kit/SuggestionChips'

type FundTransferSuggestionProps = { funds?: readonly number[]; onPress?: (amount: number) => void }

/** Shows buttons with suggested amounts. */
export const FundTransferSuggestion = ({ funds = [], onPress }: FundTransferSuggestionProps) => (
  <SuggestionChips
    chips={funds.map(amount => ({ label: `HK$${formatAmount(amount)}`, onPress: () => onPress?.(amount) }))}
  />
)
