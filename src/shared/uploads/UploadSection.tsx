import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useImperativeHandle, useRef, type Ref } from 'react'
import { ScrollView, View } from 'react-native'
import { showAlert } from '@/core/alerts'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { navigate } from '@/core/navigation'
import type { UploadedDocument } from '@/core/records/documents'
import { withOverlay } from '@/core/overlay'
import { ROUTES } from '@/core/tables/routes'
import { useOuterForm } from '@/forms/Form'
import { ErrorText } from '@/forms/kit/ErrorText'
import { useFieldError } from '@/forms/useField'
import { useValue } from '@/forms/useForm'
import { i18n, useTexts } from '@/i18n/translator'
import type { PickedFile } from '@/platform/pickedFiles'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { DocumentSubmissionCard } from './DocumentSubmissionCard'
import { MethodPopup } from './MethodPopup'
import { Preview, TILE_SPACE } from './previews'
import { docsField, findFault, toUploadedDocument } from './uploadedDocuments'

export type UploadSectionHandle = { onPressAddBtn: () => void }

type UploadSectionProps = {
  title: string
  /** The kind of document, which names the files. */
  docType: string
  lowercase?: boolean
  /** Whether another file may be added. */
  validateFileCount?: () => boolean
  /** Asks for the first file as soon as it shows. Until then somebody else may be busy in front of it. */
  isPopup?: boolean
  ref?: Ref<UploadSectionHandle>
}

/** The files of one kind in the form around it. */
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
  const form = useOuterForm<Record<string, UploadedDocument[]>>()
  const name = docsField(docType)
  const files = useValue(form, name) ?? []
  const errorText = useFieldError(name)

  async function add(file: PickedFile) {
    const fault = findFault(file)
    form.setError(name, fault)
    if (fault) return file.drop()
    try {
      const content = await withOverlay(file.read)
      // Others may have come or gone while it was read.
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
        <ErrorText show={!!errorText} label={errorText} />
      </View>
    </DocumentSubmissionCard>
  )
}

const useStyle = makeStyle(({ isTablet, responsiveSize }) => {
  const inset = isTablet ? 0 : 20
  return {
    text: { paddingHorizontal: inset },
    // Each tile brings its own space. The first one stands under the texts.
    row: { marginLeft: inset - responsiveSize(TILE_SPACE) },
    tiles: { paddingRight: 20 },
  }
})
