import black from '@/assets/fonts/Lato-Black.ttf'
import bold from '@/assets/fonts/Lato-Bold.ttf'
import extraBold from '@/assets/fonts/Lato-ExtraBold.ttf'
import light from '@/assets/fonts/Lato-Light.ttf'
import regular from '@/assets/fonts/Lato-Regular.ttf'
import semiBold from '@/assets/fonts/Lato-SemiBold.ttf'
import thin from '@/assets/fonts/Lato-Thin.ttf'

const files = {
  'Lato-Regular': regular,
  'Lato-SemiBold': semiBold,
  'Lato-Bold': bold,
  'Lato-Black': black,
  'Lato-ExtraBold': extraBold,
  'Lato-Light': light,
  'Lato-Thin': thin,
}

/**
 * The fonts for bold texts. Lato has no Chinese characters, and browsers would show them in the system's lightest font.
 * So these fonts get the system's bold Chinese characters.
 */
const strong = ['Lato-SemiBold', 'Lato-Bold', 'Lato-Black', 'Lato-ExtraBold']
const strongChinese = [
  'PingFangHK-Semibold',
  'PingFangTC-Semibold',
  'Noto Sans CJK HK Bold',
  'Noto Sans CJK TC Bold',
  'Noto Sans TC Bold',
  'Microsoft JhengHei Bold',
]
const chinese = 'U+2E80-9FFF, U+F900-FAFF, U+FE30-FE4F, U+FF00-FFEF, U+20000-2FFFF'

/** Adds the app's fonts to the page. The browser loads each file when a text first needs it. */
export function loadFonts() {
  const sheet = document.createElement('style')
  const local = strongChinese.map(name => `local('${name}')`).join(', ')
  sheet.textContent = [
    ...Object.entries(files).map(([name, file]) => `font-family: '${name}'; src: url('${file}'); font-display: swap`),
    ...strong.map(name => `font-family: '${name}'; src: ${local}; unicode-range: ${chinese}`),
  ]
    .map(face => `@font-face { ${face} }`)
    .join('\n')
  document.head.append(sheet)
}
