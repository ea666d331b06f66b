import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { changeLanguage, useTexts, type LanguageCode } from '@/i18n/translator'

type Branch = { branchCode: string; name: string; address: string }

const host = process.env.EXPO_PUBLIC_HOST ?? ''

export function App() {
  const { language, texts } = useTexts()
  const [branches, setBranches] = useState<Record<LanguageCode, Branch[]>>()
  const [failed, setFailed] = useState(false)

  useEffect(() => {
    fetch(`${host}/ovfmobilegateway/api/v2/common/branches`)
      .then(reply => (reply.ok ? reply.json() : Promise.reject(new Error(String(reply.status)))))
      .then(reply => setBranches(reply.data))
      .catch(() => setFailed(true))
  }, [])

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>{texts.title}</Text>
        <Pressable role="button" onPress={() => changeLanguage(language === 'tc' ? 'en' : 'tc')}>
          <Text style={styles.link}>{texts.other}</Text>
        </Pressable>
      </View>
      {failed && <Text role="alert">{texts.failed}</Text>}
      {branches?.[language].map(branch => (
        <View key={branch.branchCode} style={styles.card}>
          <Text style={styles.name}>{branch.name}</Text>
          <Text style={styles.address}>{branch.address}</Text>
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#D0F2FE' },
  content: { padding: 20, gap: 12 },
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingVertical: 12 },
  title: { fontSize: 24, fontWeight: '800', color: '#3C3C3C' },
  link: { fontSize: 15, fontWeight: '700', color: '#FF0000', padding: 12 },
  card: { backgroundColor: '#FFFFFF', borderRadius: 12, padding: 16, gap: 4 },
  name: { fontSize: 16, fontWeight: '700', color: '#3C3C3C' },
  address: { fontSize: 14, color: '#808080' },
})
