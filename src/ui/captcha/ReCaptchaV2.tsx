import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { useLanguage, useTexts } from '@/i18n/translator'
import { Button } from '../buttons/Button'
import { TextButton } from '../buttons/TextButton'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { LiveRegion } from '../LiveRegion'
import { ModalWindow } from '../popups/ModalWindow'
import { Text } from '../Text'
import { CaptchaFrame } from './CaptchaFrame'
import { createCaptchaHtml } from './captchaPage'

export type ReCaptchaHandle = { show(): void; hide(): void }

type ReCaptchaV2Props = {
  reCaptchaRef: Ref<ReCaptchaHandle>
  /** Called once for each opening, when the captcha is solved. */
  onSubmit?: () => void
  /**
   * The name of the form's field for the captcha. The field is never filled: the form would then be valid, and be sent
   * twice.
   */
  fieldName?: string
}

/** How many milliseconds the solved captcha stays visible. */
const SOLVED_FOR = 1500

/**
 * A captcha in a window above the screen. It opens with `reCaptchaRef.current.show()`, and calls `onSubmit` when the
 * captcha is solved. If the widget can't be loaded, it offers another try.
 */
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

  const onMessage = (text: string) => {
    if (['cancel', 'error', 'expired'].includes(text)) return hide()
    if (text === 'missing') return setStage('missing')
    // Stays set until the next opening, so that `onSubmit` is called only once.
    solved.current ??= setTimeout(() => {
      hide()
      submit.current?.()
    }, SOLVED_FOR)
  }

  if (stage === 'closed') return null
  return (
    <ModalWindow label={t('COMMON_FORM.FIELD_LABEL.CAPTCHA')} onClose={hide} fades style={styles.shade}>
      {stage === 'missing' ? (
        <LiveRegion role="alert" spoken={t('SERVER_ERROR')} style={styles.failure}>
          <Text align="center" color={COLORS.gray_900}>
            {t('SERVER_ERROR')}
          </Text>
          <Button label={t('DOCUMENTSUBMISSION.TRYAGAIN')} onPress={show} />
          <TextButton label={t('close')} onPress={hide} />
        </LiveRegion>
      ) : (
        <CaptchaFrame
          title={t('COMMON_FORM.FIELD_LABEL.CAPTCHA')}
          html={createCaptchaHtml({ language, cancelLabel: t('close') })}
          onMessage={onMessage}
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
