import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Text such as "New user? Register". The caller makes it a button. */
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
