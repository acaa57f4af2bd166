import { Linking } from 'react-native'

async function open(): Promise<void> {
  try {
    await Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS')
  } catch {
    await Linking.openSettings()
  }
}

/** Opens the page where printers are paired; where there is none, that of this application. */
export const openBluetoothSettings: (() => Promise<void>) | null = open
