import { useLanguage } from '@/i18n/translator'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { MessagePage } from './MessagePage'
import { useMessage } from './useMessage'

/** Reads a message of the inbox. */
export function NotificationView() {
  const message = useMessage('notification')
  const [title, body] =
    useLanguage() === 'en' ? [message.titleInAppEn, message.bodyInAppEn] : [message.titleInAppTc, message.bodyInAppTc]
  return (
    <MessagePage title={title} sentAt={message.sendTimestamp}>
      <HtmlViewer html={body} />
    </MessagePage>
  )
}
