import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Shows a text such as "New user? Register". It isn't a button itself, so put it into one. */
export const QuestionWithLink = ({ question, answer }: { question: string; answer: string }) => (
  <View style={styles.line}>
    <Text color={COLORS.gray_700}>
      {question}
      <Text variant="bold" color={COLORS.primary}>
        {answer}
      </Text>
    </Text>
  </View>
)

const styles = StyleSheet.create({
  line: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
})
