import type { ComponentType, ReactNode, Ref } from 'react'
import { Pressable } from 'react-native'
import { HitArea } from '@/ui/press/HitArea'
import { SheetModal } from './SheetModal'
import { useSheet, type DropdownHandle } from './useSheet'

type SheetButtonProps<Params> = {
  /** Read out, since only the icon shows. */
  label: string
  icon: ReactNode
  CustomDropdownContent: ComponentType<Params>
  customDropdownParams: Params
  onClose?: () => void
  ref?: Ref<DropdownHandle>
}

const REACH = 12

/** An icon beside a field that opens a sheet of the screen's own. */
export function SheetButton<Params extends object>({
  label,
  icon,
  CustomDropdownContent,
  customDropdownParams,
  onClose,
  ref,
}: SheetButtonProps<Params>) {
  const { isOpen, openPopUp, closePopUp } = useSheet(onClose, ref)
  return (
    <>
      <Pressable role="button" aria-label={label} hitSlop={REACH} onPress={openPopUp}>
        {icon}
        <HitArea slop={REACH} />
      </Pressable>
      <SheetModal label={label} isOpen={isOpen} onClose={closePopUp}>
        <CustomDropdownContent {...customDropdownParams} />
      </SheetModal>
    </>
  )
}
