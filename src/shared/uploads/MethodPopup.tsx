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

const PHOTO_OPTIONS = { quality: 0.6 }
const FILE_TYPES = ['application/pdf', 'image/*']

type Source = {
  requestPermission?: typeof requestCameraPermission
  pick: () => Promise<PickedFile | undefined | void>
  /** Keeps the popup open if the customer picks nothing. */
  staysOpen?: boolean
}

const CAMERA: Source = {
  requestPermission: requestCameraPermission,
  pick: () => takePhoto(PHOTO_OPTIONS).catch(captureErrorWithExtraData),
}
const LIBRARY: Source = { pick: () => pickPhoto(PHOTO_OPTIONS) }
const FILES: Source = {
  pick: () => pickFile(FILE_TYPES),
  staysOpen: true,
}

/**
 * Shows a menu to pick a document: from the camera, the photo library or the files. Closes its popup and calls
 * `onPicked` with the file.
 */
export function MethodPopup({ onPicked }: { onPicked: (file: PickedFile) => void }) {
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  const close = useClosePopUp()
  const isPicking = useRef(false)

  async function pickFrom({ requestPermission, pick, staysOpen }: Source) {
    if (isPicking.current) return
    isPicking.current = true
    try {
      if (requestPermission && isPermissionRefused(await requestPermission())) {
        close()
        return onPermissionDenied('camera')
      }
      const file = await pick()
      if (file || !staysOpen) close()
      if (file) onPicked(file)
    } catch (error) {
      captureErrorWithExtraData(error)
    } finally {
      isPicking.current = false
    }
  }
  const row = { full: true, icon: true, labelSize: 14, labelColor: COLORS.gray_900 }
  return (
    <View style={{ paddingVertical: 12 }}>
      <TextButton
        {...row}
        label={t('IMAGE_TYPE_ACTION_SHEET.TAKE_PHOTO')}
        iconComponent={<CameraIcon {...ICON_SIZE_M} />}
        onPress={() => void pickFrom(CAMERA)}
      />
      <TextButton
        {...row}
        label={t('IMAGE_TYPE_ACTION_SHEET.FROM_LIBRARY')}
        iconComponent={<PhotoIcon {...ICON_SIZE_M} />}
        onPress={() => void pickFrom(LIBRARY)}
      />
      <TextButton
        {...row}
        label={t('IMAGE_TYPE_ACTION_SHEET.FILE_CHOOSER')}
        iconComponent={<DocumentIcon {...ICON_SIZE_M} />}
        onPress={() => void pickFrom(FILES)}
      />
      <TextButton {...row} icon={false} label={t('IMAGE_TYPE_ACTION_SHEET.CANCEL')} onPress={close} />
    </View>
  )
}
