import { createDrawerNavigator, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { memo } from 'react'
import { SwaStackNavigator } from '@/app/stacks/SwaStack'
import { ZolvaStackNavigator } from '@/app/stacks/ZolvaStack'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { DrawerContent } from './DrawerContent'

const Drawer = createDrawerNavigator()

const renderContent = (props: DrawerContentComponentProps) => <DrawerContent {...props} />

/** Shows the root of the navigation: the two stacks, and the menu that slides in above them from the right. */
export const DrawerNavigator = memo(function DrawerNavigator() {
  const style = useStyle()
  const t = useTexts()
  return (
    <Drawer.Navigator
      drawerContent={renderContent}
      screenOptions={{
        headerShown: false,
        drawerPosition: 'right',
        drawerType: 'front',
        swipeEnabled: false,
        drawerStyle: style.drawer,
        overlayAccessibilityLabel: t('close'),
      }}
    >
      {/* Mounted at once, even if a link opens the account area first. Most entries of the menu lead to this stack. */}
      <Drawer.Screen name="swa" component={SwaStackNavigator} options={{ lazy: false }} />
      <Drawer.Screen name="zolva" component={ZolvaStackNavigator} />
    </Drawer.Navigator>
  )
})

const useStyle = makeStyle(({ windowWidth, isTablet }) => ({
  drawer: {
    width: windowWidth * (isTablet ? 0.6 : 0.8) + 30,
    backgroundColor: COLORS.transparent,
  },
}))
