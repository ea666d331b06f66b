import type { LanguageCode, TextKey } from '@/i18n/translator'
import { languageMapper } from '@/core/tables/crossSell'
import { PRIVACY_POLICY_KEY, type StatementParagraph } from '@/shared/consent/consentLinks'
import { settings } from '@/platform/settings'
import type { CrossSellTerm } from './crossSellSlice'

/** A term in the form in which it is shown. */
export type ViewableTerm = {
  tncName: string
  /** A URL. For "html" the text itself. */
  filePath?: string
  fileType?: 'image' | 'pdf' | 'url' | 'html' | 'cms'
  content?: StatementParagraph[]
}

type Texts = Partial<Record<string, string>>

/**
 * Returns the terms of the additional revolving loan, in the order in which the app lists them. `texts` are the
 * lender's texts. The links to web pages depend on `language`.
 */
export const listRevolvingLoanTerms = (
  texts: Texts,
  language: LanguageCode,
): (Omit<ViewableTerm, 'tncName'> & { title: TextKey })[] => {
  const page = (path: string) => ({
    fileType: 'url' as const,
    filePath: `${settings.websiteHost}/${language === 'en' ? 'en' : 'tc'}${path}`,
  })
  return [
    {
      title: 'crossSell:zolva_terms.company_personal_data_privacy_title',
      fileType: 'cms',
      content: [
        { text: texts.LOAN_APPLICATION_TNC1_S1 },
        { text: texts.LOAN_APPLICATION_TNC1_S2, media: PRIVACY_POLICY_KEY },
        { text: texts.LOAN_APPLICATION_TNC1_S3 },
      ],
    },
    {
      title: 'crossSell:zolva_terms.customer_declaration_title',
      fileType: 'html',
      filePath: texts.LOAN_APPLICATION_TNC6_S1,
    },
    { title: 'crossSell:zolva_terms.t_and_c_for_auth_procedures_title', ...page('/identity_procedures_terms') },
    { title: 'crossSell:zolva_terms.ovf_whatsapp_business_terms_title', ...page('/ovf_messaging_account_terms') },
    { title: 'crossSell:zolva_terms.terms_and_conditions_title', ...page('/loans/welcome-offer') },
    {
      title: 'crossSell:zolva_terms.declaration_on_disclosure_information_title',
      fileType: 'html',
      filePath: texts.LOAN_APPLICATION_TNC10_S1,
    },
  ]
}

const FILE_TYPES: Partial<Record<string, ViewableTerm['fileType']>> = {
  'image/jpeg': 'image',
  'image/png': 'image',
  'image/gif': 'image',
  'application/pdf': 'pdf',
}

const orderOf = ({ displayOrder }: CrossSellTerm) => displayOrder ?? Infinity

/**
 * Returns the terms of the credit card (`generic`) and of the chosen welcome gift (`gift`) in one list, with names and
 * files in `language`. A term without a file in `language` has no `filePath`. The terms are sorted by the lender's
 * `displayOrder`. Where two have the same order, the card's terms come first.
 */
export const listCardTerms = (
  generic: CrossSellTerm[],
  gift: CrossSellTerm[],
  language: LanguageCode,
): (ViewableTerm & { id: string })[] =>
  [...generic, ...gift]
    .sort((one, other) => (orderOf(one) === orderOf(other) ? 0 : orderOf(one) - orderOf(other)))
    .map(({ id, tncNameEn = '', tncNameTc = '', translations }, index) => {
      const file = translations?.find(({ locale }) => locale === languageMapper[language])
      return {
        id: id ?? String(index),
        tncName: language === 'tc' ? tncNameTc || tncNameEn : tncNameEn || tncNameTc,
        filePath: file?.filePath,
        fileType: FILE_TYPES[file?.mimeType ?? ''],
      }
    })
