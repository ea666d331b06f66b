import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { i18n, useLanguage } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { PortalHost } from '@/ui/portal'
import { Text } from '@/ui/Text'
import { TOPICS, type KitSample } from './samples'

const Stack = createStackNavigator()

/** Shows every control in every state: `/kit` lists the topics, `/kit/buttons` shows one. */
export function KitPage() {
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Kit" component={Topic} />
          </Stack.Navigator>
        </NavigationContainer>
        <PortalHost />
      </SafeAreaProvider>
    </Provider>
  )
}

function Topic() {
  const [, , topic = '', only] = location.pathname.split('/')
  const [samples, setSamples] = useState<KitSample[]>([])
  useEffect(() => {
    void TOPICS[topic]?.().then(module => setSamples(module.samples))
  }, [topic])

  const full = only && samples[Number(only)]
  if (full) return full.render()
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <LanguageButton />
      {!TOPICS[topic] && Object.keys(TOPICS).map(name => <Link key={name} to={`/kit/${name}`} title={name} />)}
      {samples.map((sample, index) => (
        <View key={sample.name} style={styles.sample} role="region" aria-label={sample.name}>
          <Text size={11} color={COLORS.gray_700}>{sample.name}</Text>
          {sample.fullPage ? <Link to={`/kit/${topic}/${index}`} title="Full page" /> : sample.render()}
        </View>
      ))}
    </ScrollView>
  )
}

function LanguageButton() {
  const language = useLanguage()
  return (
    <Pressable role="button" onPress={() => i18n.changeLanguage(language === 'tc' ? 'en' : 'tc')}>
      <Text size={12} color={COLORS.primary}>{language === 'tc' ? 'English' : '中文'}</Text>
    </Pressable>
  )
}

const Link = ({ to, title }: { to: string; title: string }) => (
  <Text role="link" underline onPress={() => location.assign(to + location.search)}>
    {title}
  </Text>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.gray_100 },
  content: { padding: 16, gap: 12 },
  sample: { backgroundColor: COLORS.white, borderRadius: 12, padding: 12, gap: 8 },
})
