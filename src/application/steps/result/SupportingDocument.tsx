/*
 * Lets the applicant open an upload area with a switch and add files for each type of document.
 * The switch is controlled by the parent through `enabled` and `setEnabled`, while the files live
 * in the surrounding form. It must therefore be rendered inside a `Form`.
 */
import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { useFormContext } from '@/forms/Form'
import { Separator } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import {
  SUPPORTING_DOCUMENTS,
  listSupportingFiles,
  MAX_FILES,
  useFileRules,
  type SupportingDocuments,
} from '@/shared/uploads/supportingDocuments'
import { UploadSection } from '@/shared/uploads/UploadSection'
import { makeStyle } from '@/ui/dimensions'
import { useScrollIntoView } from '@/ui/frame/scrollIntoView'
import { Switch } from '@/ui/OnOffSwitch'
import { Text } from '@/ui/Text'

/**
 * The state belongs to the parent, because its button changes with the switch. Without `enabled`,
 * the upload is closed.
 */
type SupportingDocumentProps = { enabled?: boolean; setEnabled: (enabled: boolean) => void }

/** Shows a switch for uploading documents that speed up the approval. `enabled` shows the upload itself. */
export function SupportingDocument({ enabled = false, setEnabled }: SupportingDocumentProps) {
  const t = useTexts('documentSubmission')
  const style = useStyle()
  const remarks = useFileRules()
  // The upload sections read the form's values at the moment a file count is checked, not when
  // they are rendered. The count covers the files of all types together: with MAX_FILES already
  // listed, the check fails in every section.
  const form = useFormContext<SupportingDocuments>()
  const block = useRef<View>(null)
  const scrollIntoView = useScrollIntoView()
  // An effect runs after the upload sections have been rendered, so the block has its new content
  // when it is scrolled into view. Switching off doesn't scroll.
  useEffect(() => {
    if (enabled && block.current) scrollIntoView(block.current)
  }, [enabled, scrollIntoView])

  // Names both the heading and the switch, so that a screen reader announces what the switch is
  // for. The `title` inside the list below is a different one.
  const title = t('supporting_document_title')
  return (
    <>
      <Separator vert={8} style={style.column} />
      <View ref={block}>
        <View style={[style.heading, style.column]}>
          <Text role="heading" variant="bold" size={16} style={style.title}>
            {title}
          </Text>
          <Switch
            aria-label={title}
            switchOn={enabled}
            onPress={() => setEnabled(!enabled)}
            testID="upload-support-docs-switch"
          />
        </View>
        {enabled && (
          <>
            <Text size={12} style={[style.remark, style.column]}>
              {remarks}
            </Text>
            {SUPPORTING_DOCUMENTS.map(({ docType, title }) => (
              <UploadSection
                key={docType}
                title={t(title)}
                docType={docType}
                validateFileCount={() => listSupportingFiles(form.getValues().docs).length < MAX_FILES}
              />
            ))}
          </>
        )}
      </View>
    </>
  )
}

/**
 * On tablets, the column has the width of the form and is centred, so the side padding of 25 is
 * dropped there.
 */
const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  column: isTablet ? { width: formWidth, alignSelf: 'center' } : {},
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingTop: 4,
    paddingBottom: 16,
    paddingHorizontal: isTablet ? 0 : 25,
  },
  title: { flexShrink: 1 },
  remark: { marginBottom: 48, paddingHorizontal: isTablet ? 0 : 25 },
}))
