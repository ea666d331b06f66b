import { useEffect } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { initialCmsData } from '@/core/content/cmsSlice'
import { changeLanguage } from '@/core/language/languageSlice'
import { optionSlice } from '@/core/reference/optionSlice'
import { store, useAppSelector } from '@/core/store'
import { useLanguage, useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

export function App() {
  useEffect(() => {
    store.dispatch(changeLanguage('tc'))
    store.dispatch(initialCmsData())
  }, [])
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <Branches />
      </SafeAreaProvider>
    </Provider>
  )
}

function Branches() {
  const language = useLanguage()
  const t = useTexts('contactUs')
  const branches = useAppSelector(optionSlice.selectors.branchesSelector)
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <Text role="heading" variant="extra-bold" size={22}>{t('contactUs:title')}</Text>
        <Pressable role="button" onPress={() => store.dispatch(changeLanguage(language === 'tc' ? 'en' : 'tc'))}>
          <Text variant="bold" color={COLORS.primary}>{language === 'tc' ? 'English' : '中文'}</Text>
        </Pressable>
      </View>
      {branches[language]?.map(branch => (
        <View key={branch.name} style={styles.card}>
          <Text variant="bold">{branch.name}</Text>
          <Text size={12} color={COLORS.gray_700}>{branch.address}</Text>
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.home_bg },
  content: { padding: 20, gap: 12 },
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingVertical: 12 },
  card: { backgroundColor: COLORS.white, borderRadius: 12, padding: 16, gap: 4 },
})
