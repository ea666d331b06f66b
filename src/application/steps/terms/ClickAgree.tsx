/*
 * Displays a statement whose title and paragraphs arrive as route parameters. Plain parts flow
 * together in one text, whereas HTML parts are shown as separate blocks; in both cases, parts with
 * `media` become links.
 */
import { useRoute, type RouteProp } from '@react-navigation/native'
import { FormSection } from '@/forms/kit/FormSection'
import { openPrivacyPolicy, type StatementParagraph } from '@/shared/consent/consentLinks'
import { Container } from '@/ui/frame/Container'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { Text } from '@/ui/Text'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'

/** Parts with `media` are links to the privacy policy. `isHtml`: the other parts are HTML. */
type Statement = { title: string; content?: StatementParagraph[]; isHtml?: boolean }

declare module '@/core/navigation' {
  interface RouteParams {
    ClickAgree: Statement
  }
}

/** Shows a statement that the applicant is asked to accept. */
export function ClickAgree() {
  // Opened without parameters, the screen shows an empty statement instead of failing.
  const { content = [], isHtml } = useRoute<RouteProp<{ ClickAgree?: Statement }>>().params ?? {}
  // Draws a single part. Both layouts below use it, so links look and work the same in each.
  const words = ({ text, media }: StatementParagraph, index: number) => (
    <Text
      key={index}
      size={12}
      {...(media && { underline: true, ...getPressableTextProps('link', openPrivacyPolicy) })}
    >
      {text}
    </Text>
  )
  // HTML needs its own viewer per part and can't be nested in a text. Plain parts can, and each is
  // followed by a space: 'I accept' and 'the policy' read as 'I accept the policy'.
  return (
    <Container paddingForTablet>
      <ScrollSection>
        <FormSection style={{ paddingVertical: 16 }}>
          {isHtml ? (
            content.map((part, index) =>
              part.media ? words(part, index) : <HtmlViewer key={index} html={part.text ?? ''} />,
            )
          ) : (
            <Text size={12}>{content.flatMap((part, index) => [words(part, index), ' '])}</Text>
          )}
        </FormSection>
      </ScrollSection>
    </Container>
  )
}
