import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { ScrollView, View } from 'react-native'
import { showAlert } from '@/core/alerts'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigate } from '@/core/navigation'
import type { UploadedDocument } from '@/core/records/documents'
import { withOverlay } from '@/core/overlay'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import { AnswerText } from '@/forms/kit/AnswerText'
import { useFieldError } from '@/forms/useField'
import { useFieldValue } from '@/forms/useForm'
import { i18n, useTexts } from '@/i18n/translator'
import type { PickedFile } from '@/platform/pickedFiles'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { DocumentSubmissionCard } from './DocumentSubmissionCard'
import { MethodPopup } from './MethodPopup'
import { Preview, THUMBNAIL_GAP } from './previews'
import { getDocumentFieldName, getFileError, toUploadedDocument } from './uploadedDocuments'

export type UploadSectionHandle = { onPressAddBtn: () => void }

type UploadSectionProps = {
  title: string
  /** The kind of document. The names of the files begin with it. */
  docType: string
  /** Writes the kind of document in lower case in the names of the files. */
  lowercase?: boolean
  /** Returns whether another file can be added. */
  validateFileCount?: () => boolean
  /** Asks for a file as soon as the screen gets focus for the first time. */
  isPopup?: boolean
  ref?: Ref<UploadSectionHandle>
}

/** Shows the picked files of one kind of document, with a button to add more. The surrounding form stores them. */
export function UploadSection({
  title,
  docType,
  lowercase = true,
  validateFileCount,
  isPopup = false,
  ref,
}: UploadSectionProps) {
  const style = useStyle()
  const t = useTexts('documentSubmission')
  const form = useFormContext<Record<string, UploadedDocument[]>>()
  const name = getDocumentFieldName(docType)
  const files = useFieldValue(form, name) ?? []
  const errorText = useFieldError(name)
  const [attempt, setAttempt] = useState(0)

  async function add(file: PickedFile) {
    setAttempt(count => count + 1)
    const fault = getFileError(file)
    form.setError(name, fault)
    if (fault) return file.discard()
    try {
      const content = await withOverlay(file.read)
      // Reads the list again, because files may have been added or removed in the meantime.
      const others = form.getValue(name) ?? []
      form.setValue(name, [...others, toUploadedDocument({ docType, lowercase }, { type: file.type, content }, others)])
    } catch (error) {
      captureErrorWithExtraData(error)
      form.setError(name, 'common:SERVER_ERROR')
    }
  }

  function onPressAddBtn() {
    if (validateFileCount && !validateFileCount()) {
      return showAlert({ message: 'documentSubmission:error_files_count_limit' })
    }
    navigate(ROUTES.PopUp, {
      header: i18n.t('common:IMAGE_TYPE_ACTION_SHEET.TITLE'),
      showCloseIcon: true,
      children: () => <MethodPopup onPicked={picked => void add(picked)} />,
    })
  }
  useImperativeHandle(ref, () => ({ onPressAddBtn }))

  const first = useRef(isPopup ? onPressAddBtn : undefined)
  useFocusEffect(
    useCallback(() => {
      first.current?.()
      first.current = undefined
    }, []),
  )

  return (
    <DocumentSubmissionCard title={title} onPress={onPressAddBtn}>
      {files.length > 0 && (
        <>
          <Text color={COLORS.gray_700} style={style.text}>
            {t('uploaded', { count: files.length })}
          </Text>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={style.row}
            contentContainerStyle={style.tiles}
          >
            {files.map(item => (
              <Preview
                key={item.uuid}
                item={item}
                onPressClose={() =>
                  form.setValue(
                    name,
                    (form.getValue(name) ?? []).filter(({ uuid }) => uuid !== item.uuid),
                  )
                }
              />
            ))}
          </ScrollView>
        </>
      )}
      <View style={style.text}>
        {!!errorText && (
          // A new element for each file, so that screen readers also read the second refusal. In browsers, the next Tab
          // must lead to the button that adds a file, which is above this text.
          <AnswerText key={attempt} isRefusal isInitialFocus={false}>
            {errorText}
          </AnswerText>
        )}
      </View>
    </DocumentSubmissionCard>
  )
}

const useStyle = makeStyle(({ isTablet, responsiveSize }) => {
  const inset = isTablet ? 0 : 20
  return {
    text: { paddingHorizontal: inset },
    // Aligns the first tile with the texts, because each tile has space on its left.
    row: { marginLeft: inset - responsiveSize(THUMBNAIL_GAP) },
    tiles: { paddingRight: 20 },
  }
})
