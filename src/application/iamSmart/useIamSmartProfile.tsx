import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { store, useAppSelector } from '@/core/store'
import { useIcons } from '@/ui/dimensions'
import { iAMSmartFlowStatusSelector, iAMSmartFormInfoSelector, updateIAMSmartFormInfo } from './iAMSmartSlice'
import { getProfileFieldNames, isFilledByIamSmart } from './profileFields'

/** Shows the icon that marks a value from iAM Smart. */
export function IamSmartIcon() {
  const { ICON_SIZE_M } = useIcons()
  return <IamSmartMark {...ICON_SIZE_M} testID="iam-smart" />
}

/**
 * Returns the applicant's personal data from iAM Smart as `profile`, which is undefined unless the application uses iAM
 * Smart. Also returns functions that mark the values from iAM Smart with its icon. `fieldProps` does this for a form
 * field:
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
    /** Returns whether the value of a form field is from iAM Smart and unchanged. */
    isMarked,
    /** Returns iAM Smart's icon for a value that can't be edited here. False if the value isn't from iAM Smart. */
    mark: (name: string) => isMarked(name) && <IamSmartIcon />,
    /** Returns props for a form field. They show iAM Smart's icon until the applicant changes the value. */
    fieldProps: (name: string) => ({
      isIAMSmartFlow: isMarked(name),
      iAMSmartComponent: <IamSmartIcon />,
      /** Called when the applicant edits the field. Stores the new value, and removes iAM Smart's icon. */
      onIAMSmartChange(text: string) {
        const { field, flag } = getProfileFieldNames(name)
        if (!profile?.[field] || profile[field] === text) return
        store.dispatch(updateIAMSmartFormInfo({ [field]: text, [flag]: true }))
      },
    }),
  }
}
