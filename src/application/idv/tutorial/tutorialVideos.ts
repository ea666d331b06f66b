import hkid_en_2018 from '@/assets/films/hkid_en_2018.mp4'
import hkid_tc_2018 from '@/assets/films/hkid_tc_2018.mp4'
import selfie_en from '@/assets/films/selfie_en.mp4'
import selfie_tc from '@/assets/films/selfie_tc.mp4'
import type { LanguageCode } from '@/i18n/translator'

const FILMS = { hkid: { en: hkid_en_2018, tc: hkid_tc_2018 }, selfie: { en: selfie_en, tc: selfie_tc } }

/** Returns the video that explains how to photograph the identity card (`hkid`) or take the selfie. */
export const getTutorialVideo = (subject: keyof typeof FILMS, language: LanguageCode) => FILMS[subject][language]
