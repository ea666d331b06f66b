import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { store, useAppSelector } from '@/core/store'
import { useIcons } from '@/ui/dimensions'
import { iAMSmartFlowStatusSelector, iAMSmartFormInfoSelector, updateIAMSmartFormInfo } from './iAMSmartSlice'
import { inProfile, isFromIamSmart } from './profileFields'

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
      iAMSmartComponent: <IamSmartIcon />,
      /** From now on the profile says what the applicant says, and the mark is gone. */
      onIAMSmartChange(text: string) {
        const { field, flag } = inProfile(name)
        if (!profile?.[field] || profile[field] === text) return
        store.dispatch(updateIAMSmartFormInfo({ [field]: text, [flag]: true }))
      },
    }),
  }
}
