import type { Animation } from './drawing'
import type { Picture } from './picture'
import { accountHome } from './animations/accountHome'
import { bankAccount } from './animations/bankAccount'
import { documents } from './animations/documents'
import { ui as kitAnimations } from './animations/ui'
import { home as homeAnimations } from './animations/home'
import { loanRequest as loanRequestAnimations } from './animations/loanRequest'
import { identity as identityAnimations } from './animations/identity'
import { loanStatus } from './animations/loanStatus'
import { promotions } from './animations/promotions'
import { offerReveal } from './animations/offerReveal'
import { offers as offerAnimations } from './animations/offers'
import { shared as sharedAnimations } from './animations/shared'
import { repayment as repaymentAnimations } from './animations/repayment'
import { submission } from './animations/submission'
import { tutorial as tutorialAnimations } from './animations/tutorial'
import { icons } from './icons'
import { access } from './pictures/access'
import { forms } from './pictures/forms'
import { drawer, home } from './pictures/home'
import { identity as identityPictures } from './pictures/identity'
import { ui as kitPictures } from './pictures/ui'
import { loanRequest } from './pictures/loanRequest'
import { loans } from './pictures/loans'
import { login } from './pictures/login'
import { offer } from './pictures/offer'
import { onboarding } from './pictures/onboarding'
import { referral } from './pictures/referral'
import { repayment } from './pictures/repayment'

/** All icons, pictures and animations that `build.ts` writes. Add new files with pictures or animations here. */
export const catalogue = {
  icons,
  pictures: {
    ...kitPictures,
    ...forms,
    ...access,
    ...login,
    ...home,
    ...drawer,
    ...onboarding,
    ...loanRequest,
    ...loans,
    ...offer,
    ...referral,
    ...repayment,
    ...identityPictures,
  } as Record<string, Picture>,
  animations: {
    ...kitAnimations,
    ...homeAnimations,
    ...sharedAnimations,
    ...loanRequestAnimations,
    ...identityAnimations,
    ...loanStatus,
    ...tutorialAnimations,
    ...offerAnimations,
    ...offerReveal,
    ...accountHome,
    ...bankAccount,
    ...promotions,
    ...submission,
    ...repaymentAnimations,
    ...documents,
  } as Record<string, Animation>,
}
