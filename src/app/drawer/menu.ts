import type { ComponentType } from 'react'
import { showLogoutConfirmation } from '@/account/session/showLogoutConfirmation'
import { POLICIES } from '@/app/policies/policies'
import { ContactIcon } from '@/assets/icons/ContactIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { DocumentsIcon } from '@/assets/icons/DocumentsIcon'
import { GearIcon } from '@/assets/icons/GearIcon'
import { LoanConfirmationIcon } from '@/assets/icons/LoanConfirmationIcon'
import { LoanServicesIcon } from '@/assets/icons/LoanServicesIcon'
import { LogoutIcon } from '@/assets/icons/LogoutIcon'
import { NotificationIcon } from '@/assets/icons/NotificationIcon'
import { PrioritisedApprovalIcon } from '@/assets/icons/PrioritisedApprovalIcon'
import { PromotionsIcon } from '@/assets/icons/PromotionsIcon'
import { SecurityIcon } from '@/assets/icons/SecurityIcon'
import { TutorialsIcon } from '@/assets/icons/TutorialsIcon'
import type { IconProps } from '@/assets/drawing'
import { getUrlByLang, type WebPage } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n, type TextKey } from '@/i18n/translator'
import { NotificationSwitch } from './NotificationSwitch'

export type MenuTile = {
  /** Must be unique, because it also identifies the entry. */
  label: TextKey
  icon: ComponentType<IconProps>
  onPress: () => void
}

export type MenuItem = Omit<MenuTile, 'onPress'> & {
  /** Called when the entry is pressed. Without a handler, a press shows or hides the children. */
  onPress?: () => void
  children?: MenuItem[]
  /** Shown at the end of the row. */
  switch?: ComponentType<{ 'aria-label': string }>
  /** Shown only to customers who are logged in. */
  authed?: boolean
}

/** The entries of the menu, from top to bottom. */
export const Menu: ({ row: MenuTile[] } | MenuItem)[] = [
  {
    row: [
      {
        label: 'drawerMenu:loan_confirmation',
        icon: LoanConfirmationIcon,
        onPress: () => navigate(ROUTES.LoanConfirmation, { screen: ROUTES.SearchOldLoanRecord }),
      },
      {
        label: 'drawerMenu:prioritised_approval_loan',
        icon: PrioritisedApprovalIcon,
        onPress: () => navigate(ROUTES.ApprovalLoan),
      },
    ],
  },
  {
    label: 'drawerMenu:document_submission',
    icon: DocumentsIcon,
    onPress: () => navigate(ROUTES.DocumentSubmission),
  },
  {
    label: 'drawerMenu:all_loan_services',
    icon: LoanServicesIcon,
    onPress: () => navigate(ROUTES.WebView, { url: pageOf('loanservice') }),
  },
  {
    label: 'drawerMenu:promotions',
    icon: PromotionsIcon,
    children: [
      {
        label: 'drawerMenu:mgm_program',
        icon: PromotionsIcon,
        onPress: () => navigate(ROUTES.MGMProgram),
      },
      {
        label: 'drawerMenu:bonus_point_program',
        icon: PromotionsIcon,
        onPress: () => navigate(ROUTES.WebView, { url: pageOf('bonus') }),
      },
    ],
  },
  {
    label: 'drawerMenu:contact_us',
    icon: ContactIcon,
    onPress: () => navigate(ROUTES.ContactUs),
  },
  {
    label: 'drawerMenu:app_settings',
    icon: GearIcon,
    children: [
      {
        label: 'drawerMenu:push_notification',
        icon: NotificationIcon,
        switch: NotificationSwitch,
      },
      {
        label: 'drawerMenu:tutorials',
        icon: TutorialsIcon,
        onPress: () => navigate(ROUTES.OnboardingTutorial),
      },
      {
        label: 'drawerMenu:app_information_and_policy',
        icon: LoanServicesIcon,
        onPress: () => navigate(ROUTES.AppInfoAndPolicy),
        children: POLICIES.map(({ title, media }) => ({
          label: title,
          icon: DocumentIcon,
          onPress: () => navigate(ROUTES.PdfViewer, { media, title }),
        })),
      },
    ],
  },
  {
    label: 'zolva:security_settings.title',
    icon: SecurityIcon,
    onPress: () => navigate(ROUTES.SecuritySetting),
    authed: true,
  },
  { label: 'drawerMenu:logout', icon: LogoutIcon, onPress: showLogoutConfirmation, authed: true },
]

const pageOf = (page: WebPage) => getUrlByLang(i18n.language, page)
