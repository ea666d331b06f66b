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
  /** Such as a button that fills in the most there is. */
  rightComponent?: ReactNode
}

/** A question whose answer is an amount, in large figures under it. */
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
