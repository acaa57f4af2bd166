/*
 * Frames a tab's screen: the notice about blocked sync stands above it, and the bars depend on the
 * application. The counter gets a header that leads back; elsewhere the tab controls stand below,
 * using the same `shell` as the screen.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { APP_MODE } from '../app/mode'
import { tr } from '../i18n/tr'
import { Header } from '../ui/compact/Header'
import type { Shell } from './areaRoutes'
import { SyncBlockedNotice } from './notices/SyncBlockedNotice'
import { TabControls } from './TabControls'

interface TabLayoutProps {
  /** The name of the screen on show. */
  active: string
  shell: Shell
  children: ReactNode
}

/** What stands around the screens of the tabs. */
export function TabLayout({ active, shell, children }: TabLayoutProps) {
  return (
    <View style={styles.layout}>
      {APP_MODE === 'counter' && <Header title={tr('Bills')} onBack={shell.back} />}
      <SyncBlockedNotice />
      <View style={styles.screen}>{children}</View>
      {APP_MODE !== 'counter' && <TabControls active={active} shell={shell} />}
    </View>
  )
}

/**
 * The screen takes the height that the header, notice and controls leave over, which keeps the
 * controls at the bottom.
 */
const styles = StyleSheet.create({ layout: { flex: 1 }, screen: { flex: 1 } })
