import type { ComponentType } from 'react'
import { View } from 'react-native'
import type { PictureProps } from '@/assets/drawing'
import { ApprovedLoanEn } from '@/assets/pictures/ApprovedLoanEn'
import { ApprovedLoanTc } from '@/assets/pictures/ApprovedLoanTc'
import { ApprovedPlanA } from '@/assets/pictures/ApprovedPlanA'
import { ApprovedPlanB } from '@/assets/pictures/ApprovedPlanB'
import { LoanKivo } from '@/assets/pictures/LoanKivo'
import { LoanNoShowEn } from '@/assets/pictures/LoanNoShowEn'
import { LoanNoShowTc } from '@/assets/pictures/LoanNoShowTc'
import { LoanStudentEn } from '@/assets/pictures/LoanStudentEn'
import { LoanStudentTc } from '@/assets/pictures/LoanStudentTc'
import { LoanTaxEn } from '@/assets/pictures/LoanTaxEn'
import { LoanTaxTc } from '@/assets/pictures/LoanTaxTc'
import { LoanZolva } from '@/assets/pictures/LoanZolva'
import { TC_LANG, type LanguageCode } from '@/i18n/translator'
import { makeStyle } from '@/ui/dimensions'

type Logo = ComponentType<PictureProps>
type LogoByLanguage = Record<LanguageCode, Logo>
const inBothLanguages = (logo: Logo): LogoByLanguage => ({ tc: logo, en: logo })

const kivo = inBothLanguages(LoanKivo)
const student: LogoByLanguage = { tc: LoanStudentTc, en: LoanStudentEn }

const LOGOS: Readonly<Record<string, LogoByLanguage>> = {
  '81': kivo,
  '61': kivo,
  '54': { tc: LoanNoShowTc, en: LoanNoShowEn },
  '91': student,
  '98': student,
  '08': inBothLanguages(LoanZolva),
  '71': { tc: LoanTaxTc, en: LoanTaxEn },
}

/**
 * Returns the logo of a loan product, if it has one. `prefix` is the product code in the account number (see
 * `getLoanPrefix`).
 */
export const getLoanImage = (prefix: string, language: LanguageCode): Logo | undefined => LOGOS[prefix]?.[language]

/**
 * Returns the logo component for a prioritised approval, which is a loan that was approved without an application.
 * `type` is the lender's code for the kind of approval. "P" and "I" have logos of their own. For any other code, the
 * logo depends on `language`.
 */
export function getApprovalLoanTypeIcon(type: string, language: LanguageCode = TC_LANG): Logo {
  if (type === 'P') return ApprovedPlanA
  if (type === 'I') return ApprovedPlanB
  return language === TC_LANG ? ApprovedLoanTc : ApprovedLoanEn
}

/** Shows the logo of a loan beside its figures. */
export function LoanTypeLogo({ source: Source }: { source: Logo }) {
  const style = useStyle()
  return (
    <View style={style.frame}>
      <Source {...style.logo} />
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  frame: { width: responsiveSize(100), marginLeft: 12, alignItems: 'flex-end' },
  logo: { width: responsiveSize(100), height: responsiveSize(50) },
}))
