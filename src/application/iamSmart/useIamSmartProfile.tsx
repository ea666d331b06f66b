import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { store, useAppSelector } from '@/core/store'
import { useIcons } from '@/ui/dimensions'
import { iAMSmartFlowStatusSelector, iAMSmartFormInfoSelector, updateIAMSmartFormInfo } from './iAMSmartSlice'
import { toProfileField, isFilledByIamSmart } from './profileFields'

/** Shows the icon that marks a value from iAM Smart. */
export function IamSmartIcon() {
  const { ICON_SIZE_M } = useIcons()
  return <IamSmartMark {...ICON_SIZE_M} testID="iam-smart" />
}

/**
 * Returns the applicant's personal data from iAM Smart, and what marks the form fields that it has filled in. `profile`
 * is undefined unless the application uses iAM Smart.
 *
 *     const { fieldProps } = useIamSmartProfile()
 *     <FormInput name="floor" {...fieldProps('floor')} />
 */
export function useIamSmartProfile() {
  const isOn = useAppSelector(iAMSmartFlowStatusSelector)
  const info = useAppSelector(iAMSmartFormInfoSelector)
  const profile = isOn ? info : undefined
  const isMarked = (name: string) => isFilledByIamSmart(profile, name)
  return {
    profile,
    isMarked,
    /** Returns iAM Smart's icon for a field whose value is only shown. False if the value isn't from iAM Smart. */
    mark: (name: string) => isMarked(name) && <IamSmartIcon />,
    fieldProps: (name: string) => ({
      isIAMSmartFlow: isMarked(name),
      iAMSmartComponent: <IamSmartIcon />,
      /** Called when the applicant edits the field. Stores the new value, and removes iAM Smart's icon. */
      onIAMSmartChange(text: string) {
        const { field, flag } = toProfileField(name)
        if (!profile?.[field] || profile[field] === text) return
        store.dispatch(updateIAMSmartFormInfo({ [field]: text, [flag]: true }))
      },
    }),
  }
}
