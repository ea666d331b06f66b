import type { ComponentType } from 'react'
import type { PictureProps } from '@/assets/drawing'
import { RepayAtCircleK } from '@/assets/pictures/RepayAtCircleK'
import { RepayAtSevenEleven } from '@/assets/pictures/RepayAtSevenEleven'
import { RepayByFps } from '@/assets/pictures/RepayByFps'
import { COLORS } from '@/ui/colors'
import type { RepaymentMethod } from './repaymentSlice'

type Look = { label: `repayment_qr_info.${RepaymentMethod}`; borderColor: string; Icon: ComponentType<PictureProps> }

/** The label, the colour and the icon of each repayment method. */
export const METHOD_APPEARANCE: Record<RepaymentMethod, Look> = {
  FPS: { label: 'repayment_qr_info.FPS', borderColor: COLORS.fps, Icon: RepayByFps },
  SEVEN_ELEVEN: { label: 'repayment_qr_info.SEVEN_ELEVEN', borderColor: COLORS.seven_eleven, Icon: RepayAtSevenEleven },
  CIRCLE_K: { label: 'repayment_qr_info.CIRCLE_K', borderColor: COLORS.circle_k, Icon: RepayAtCircleK },
}
