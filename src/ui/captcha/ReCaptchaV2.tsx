import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import { useLanguage, useTexts } from '@/i18n/translator'
import { Button } from '../buttons/Button'
import { TextButton } from '../buttons/TextButton'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { ModalWindow } from '../popups/ModalWindow'
import { Text } from '../Text'
import { CaptchaFrame } from './CaptchaFrame'
import { captchaPage } from './captchaPage'

export type ReCaptchaHandle = { show(): void; hide(): void }

type ReCaptchaV2Props = {
  reCaptchaRef: Ref<ReCaptchaHandle>
  /** The widget is solved. Called once for each opening. */
  onSubmit?: () => void
  /** The form's field for the captcha. It stays empty: a form that passed by itself would be sent twice. */
  fieldName?: string
}

/** People see that they have solved it before it goes. */
const SOLVED_FOR = 1500

/** Keeps a form back until its sender has shown to be no machine. */
export function ReCaptchaV2({ reCaptchaRef, onSubmit }: ReCaptchaV2Props) {
  const styles = useStyle()
  const t = useTexts()
  const language = useLanguage() === 'tc' ? 'zh-HK' : 'en'
  const [stage, setStage] = useState<'closed' | 'open' | 'missing'>('closed')
  const solved = useRef<ReturnType<typeof setTimeout>>(undefined)
  const submit = useRef(onSubmit)
  useEffect(() => void (submit.current = onSubmit))
  useEffect(() => () => clearTimeout(solved.current), [])

  const hide = () => setStage('closed')
  const show = () => {
    if (stage === 'open') return
    clearTimeout(solved.current)
    solved.current = undefined
    setStage('open')
  }
  useImperativeHandle(reCaptchaRef, () => ({ show, hide }))

  const hear = (text: string) => {
    if (['cancel', 'error', 'expired'].includes(text)) return hide()
    if (text === 'missing') return setStage('missing')
    // Set until the next opening, so that each opening submits but once.
    solved.current ??= setTimeout(() => {
      hide()
      submit.current?.()
    }, SOLVED_FOR)
  }

  if (stage === 'closed') return null
  return (
    <ModalWindow label={t('COMMON_FORM.FIELD_LABEL.CAPTCHA')} onClose={hide} fades style={styles.shade}>
      {stage === 'missing' ? (
        <View role="alert" style={styles.failure}>
          <Text align="center" color={COLORS.gray_900}>
            {t('SERVER_ERROR')}
          </Text>
          <Button label={t('DOCUMENTSUBMISSION.TRYAGAIN')} onPress={show} />
          <TextButton label={t('close')} onPress={hide} />
        </View>
      ) : (
        <CaptchaFrame
          title={t('COMMON_FORM.FIELD_LABEL.CAPTCHA')}
          html={captchaPage({ language, cancelLabel: t('close') })}
          onMessage={hear}
        />
      )}
    </ModalWindow>
  )
}

const useStyle = makeStyle(({ height }) => ({
  shade: { paddingVertical: height * 0.05, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  failure: {
    width: '88%',
    maxWidth: 420,
    marginVertical: 'auto',
    alignSelf: 'center',
    gap: 16,
    padding: 24,
    borderRadius: 12,
    backgroundColor: COLORS.white,
  },
}))
