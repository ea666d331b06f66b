import type { ComponentType } from 'react'
import type { PictureProps } from '@/assets/drawing'
import { OnboardingContent1En } from '@/assets/pictures/OnboardingContent1En'
import { OnboardingContent1Tc } from '@/assets/pictures/OnboardingContent1Tc'
import { OnboardingContent2En } from '@/assets/pictures/OnboardingContent2En'
import { OnboardingContent2Tc } from '@/assets/pictures/OnboardingContent2Tc'
import { OnboardingContent3En } from '@/assets/pictures/OnboardingContent3En'
import { OnboardingContent3Tc } from '@/assets/pictures/OnboardingContent3Tc'
import { OnboardingContent4En } from '@/assets/pictures/OnboardingContent4En'
import { OnboardingContent4Tc } from '@/assets/pictures/OnboardingContent4Tc'
import { OnboardingContent5 } from '@/assets/pictures/OnboardingContent5'
import { OnboardingFpsEn } from '@/assets/pictures/OnboardingFpsEn'
import { OnboardingFpsTc } from '@/assets/pictures/OnboardingFpsTc'
import { OnboardingGround1 } from '@/assets/pictures/OnboardingGround1'
import { OnboardingGround2 } from '@/assets/pictures/OnboardingGround2'
import { OnboardingGround3 } from '@/assets/pictures/OnboardingGround3'
import { OnboardingGround4 } from '@/assets/pictures/OnboardingGround4'
import { OnboardingGround5 } from '@/assets/pictures/OnboardingGround5'
import type { LanguageCode, TextKey } from '@/i18n/translator'

type Picture = ComponentType<PictureProps>
type InBothLanguages = Record<LanguageCode, Picture>

export type Slide = {
  header: TextKey
  /** A picture below the heading. */
  badge?: InBothLanguages
  ground: Picture
  content: InBothLanguages
  /** Missing on the last page, which has a button instead. */
  description?: TextKey
}

/** The pages of the onboarding. */
export const SLIDES: Slide[] = [
  {
    header: 'onboarding:slide_1_header',
    ground: OnboardingGround1,
    content: { en: OnboardingContent1En, tc: OnboardingContent1Tc },
    description: 'onboarding:slide_1_description',
  },
  {
    header: 'onboarding:slide_2_header',
    ground: OnboardingGround2,
    content: { en: OnboardingContent2En, tc: OnboardingContent2Tc },
    description: 'onboarding:slide_2_description',
  },
  {
    header: 'onboarding:slide_3_header',
    ground: OnboardingGround3,
    content: { en: OnboardingContent3En, tc: OnboardingContent3Tc },
    description: 'onboarding:slide_3_description',
  },
  {
    header: 'onboarding:slide_4_header',
    badge: { en: OnboardingFpsEn, tc: OnboardingFpsTc },
    ground: OnboardingGround4,
    content: { en: OnboardingContent4En, tc: OnboardingContent4Tc },
    description: 'onboarding:slide_4_description',
  },
  {
    header: 'onboarding:slide_5_header',
    ground: OnboardingGround5,
    content: { en: OnboardingContent5, tc: OnboardingContent5 },
  },
]
