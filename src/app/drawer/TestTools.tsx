import { DrawerItemList, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { View } from 'react-native'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { credentials } from '@/platform/credentials'
import { settings } from '@/platform/settings'
import { clearStorage } from '@/platform/storage'
import { TextButton } from '@/ui/buttons/TextButton'

const isTestBuild = settings.sentryEnvironment.toUpperCase() !== 'PROD'
const showsScreens = settings.debugMode && settings.sentryEnvironment !== 'prod'

/** Shows tools for testers. Released builds have none. */
export function TestTools(drawer: DrawerContentComponentProps) {
  return (
    <View>
      {showsScreens && <DrawerItemList {...drawer} />}
      {isTestBuild && (
        <>
          <TextButton label="DEV: clear all data" onPress={clearAllData} />
          <TextButton label="DEV: TuSelfie" onPress={() => navigate(ROUTES.HkidTutorial, { isSelfie: true })} />
        </>
      )}
    </View>
  )
}

async function clearAllData() {
  const buttons = { primaryBtnTitle: 'Restart Manually', primaryBtnOnClick: () => undefined, showCloseIcon: false }
  try {
    await Promise.all([
      clearStorage(),
      applicationRecord.remove(),
      credentials.remove(),
      credentials.remove('ovUserInfo'),
    ])
    navigate(ROUTES.AlertPopUp, {
      ...buttons,
      header: 'All Cleared',
      message: 'Restart the APP to take effects',
    })
  } catch {
    navigate(ROUTES.AlertPopUp, {
      ...buttons,
      header: 'Failed',
      message: 'Restart the APP to ensure nothing weird',
    })
  }
}
