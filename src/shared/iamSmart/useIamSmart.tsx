import { iAMSmartFlowStatusSelector, iAMSmartFormInfoSelector } from '@/application/iamSmart/iAMSmartSlice'
import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { changeTrackingMap, iAMSmartFormFillingResponseFieldMapping } from '@/core/helpers/iamSmartFields'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { useAppSelector } from '@/core/store'
import { useIcons } from '@/ui/dimensions'

type ProfileField = keyof FormFillingRecord

/** iAM Smart has filled the field in, and the applicant has not changed it since. */
export function isFromIamSmart(profile: FormFillingRecord | undefined, name: string) {
  const field = iAMSmartFormFillingResponseFieldMapping[name] ?? (name as ProfileField)
  const flag = changeTrackingMap[field] ?? (`is${field[0]?.toUpperCase()}${field.slice(1)}Changed` as ProfileField)
  return !!profile?.[field] && !profile[flag]
}

export function IamSmartIcon() {
  const { ICON_SIZE_M } = useIcons()
  return <IamSmartMark {...ICON_SIZE_M} testID="iam-smart" />
}

/**
 * What iAM Smart has told about the applicant, while the application uses it:
 *
 *     const { fieldProps } = useIamSmart()
 *     <FormInput name="floor" {...fieldProps('floor')} />
 */
export function useIamSmart() {
  const isOn = useAppSelector(iAMSmartFlowStatusSelector)
  const info = useAppSelector(iAMSmartFormInfoSelector)
  const profile = isOn ? info : undefined
  const isMarked = (name: string) => isFromIamSmart(profile, name)
  return {
    profile,
    isMarked,
    /** The mark for a value that is only shown. */
    mark: (name: string) => isMarked(name) && <IamSmartIcon />,
    fieldProps: (name: string) => ({
      isIAMSmartFlow: isMarked(name),
      iAMSmartValues: profile,
      iAMSmartComponent: <IamSmartIcon />,
    }),
  }
}
