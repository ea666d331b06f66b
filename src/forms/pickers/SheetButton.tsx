import type { ComponentType, ReactNode, Ref } from 'react'
import { HitArea } from '@/ui/press/HitArea'
import { Pressable } from '@/ui/press/Pressable'
import { SheetModal } from './SheetModal'
import { useSheet, type DropdownHandle } from './useSheet'

type SheetButtonProps<Params> = {
  /** For screen readers, since only the icon is visible. */
  label: string
  icon: ReactNode
  CustomDropdownContent: ComponentType<Params>
  customDropdownParams: Params
  /** Called when the user or the screen closes the sheet. */
  onClose?: () => void
  ref?: Ref<DropdownHandle>
}

const REACH = 12

/** Shows an icon that opens a sheet with `CustomDropdownContent`. */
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
