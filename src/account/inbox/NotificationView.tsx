import { jwtSelector } from '@/account/zolvaSlice'
import { useAppSelector } from '@/core/store'
import { useLanguage } from '@/i18n/translator'
import { useCloseWhenChanged } from '@/shared/flow/useCloseWhenChanged'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { MessageScreen } from './MessageScreen'
import { useMessage } from './useMessage'

/** Shows an inbox message. Messages of the older kind open in `NotificationContent`. */
export function NotificationView() {
  const message = useMessage('notification')
  // Closes after a logout, because some messages are for one customer only.
  useCloseWhenChanged(useAppSelector(jwtSelector))
  const [title, body] =
    useLanguage() === 'en' ? [message.titleInAppEn, message.bodyInAppEn] : [message.titleInAppTc, message.bodyInAppTc]
  return (
    <MessageScreen title={title} sentAt={message.sendTimestamp}>
      <HtmlViewer html={body} />
    </MessageScreen>
  )
}
