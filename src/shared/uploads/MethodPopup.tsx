import { useRef } from 'react'
import { View } from 'react-native'
import { CameraIcon } from '@/assets/icons/CameraIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { PhotoIcon } from '@/assets/icons/PhotoIcon'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { isPermissionRefused, onPermissionDenied, requestCameraPermission } from '@/core/helpers/permissions'
import { useTexts } from '@/i18n/translator'
import { pickFile, pickPhoto, takePhoto, type PickedFile } from '@/platform/pickedFiles'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { useClosePopUp } from '@/ui/popups/popUpRoute'

const PHOTO = { quality: 0.6 }
const TYPES = ['application/pdf', 'image/*']

type Source = {
  ask?: typeof requestCameraPermission
  pick: () => Promise<PickedFile | undefined | void>
  /** The sheet stays open for somebody who finds nothing there. */
  staysOpen?: boolean
}

const CAMERA: Source = {
  ask: requestCameraPermission,
  pick: () => takePhoto(PHOTO).catch(captureErrorWithExtraData),
}
const LIBRARY: Source = { pick: () => pickPhoto(PHOTO) }
const FILES: Source = {
  pick: () => pickFile(TYPES),
  staysOpen: true,
}

/** Where a document comes from. */
export function MethodPopup({ onPicked }: { onPicked: (file: PickedFile) => void }) {
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  const close = useClosePopUp()
  const isTaking = useRef(false)

  async function take({ ask, pick, staysOpen }: Source) {
    if (isTaking.current) return
    isTaking.current = true
    try {
      if (ask && isPermissionRefused(await ask())) {
        close()
        return onPermissionDenied('camera')
      }
      const file = await pick()
      if (file || !staysOpen) close()
      if (file) onPicked(file)
    } catch (error) {
      captureErrorWithExtraData(error)
    } finally {
      isTaking.current = false
    }
  }
  const row = { full: true, icon: true, labelSize: 14, labelColor: COLORS.gray_900 }
  return (
    <View style={{ paddingVertical: 12 }}>
      <TextButton
        {...row}
        label={t('IMAGE_TYPE_ACTION_SHEET.TAKE_PHOTO')}
        iconComponent={<CameraIcon {...ICON_SIZE_M} />}
        onPress={() => void take(CAMERA)}
      />
      <TextButton
        {...row}
        label={t('IMAGE_TYPE_ACTION_SHEET.FROM_LIBRARY')}
        iconComponent={<PhotoIcon {...ICON_SIZE_M} />}
        onPress={() => void take(LIBRARY)}
      />
      <TextButton
        {...row}
        label={t('IMAGE_TYPE_ACTION_SHEET.FILE_CHOOSER')}
        iconComponent={<DocumentIcon {...ICON_SIZE_M} />}
        onPress={() => void take(FILES)}
      />
      <TextButton {...row} icon={false} label={t('IMAGE_TYPE_ACTION_SHEET.CANCEL')} onPress={close} />
    </View>
  )
}
