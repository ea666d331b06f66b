import type { ReactNode } from 'react'
import type { AnyFieldName } from '@/forms/formValues'
import { AmountInput } from '@/forms/inputs/AmountInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { makeStyle } from '@/ui/dimensions'

type AmountQuestionProps = {
  name: AnyFieldName
  question: string
  maxLength: number
  allowZero?: boolean
  /** Shown beside the amount, such as a button that fills in the highest possible one. */
  rightComponent?: ReactNode
}

/** Shows a question with a field for an amount in large figures below it. */
export function AmountQuestion({ question, ...rest }: AmountQuestionProps) {
  const style = useStyle()
  return (
    <>
      <FormHeading text={question} style={style.question} />
      <AmountInput
        {...rest}
        aria-label={question}
        mode="flat"
        containerStyle={style.answer}
        inputContainerStyle={style.line}
        inputStyle={style.figures}
      />
    </>
  )
}

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  question: { marginBottom: 0 },
  answer: { alignItems: 'center', marginBottom: 32 },
  line: { width: formWidth * 0.6 },
  figures: { textAlign: 'center', fontSize: responsiveSize(36), lineHeight: responsiveSize(36) * 1.3 },
}))
