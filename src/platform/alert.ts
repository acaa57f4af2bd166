import { Alert } from 'react-native'
import { tr } from '../i18n/tr'
import type { AlertButton, AlertOptions } from './alert.types'
import { whenUnlocked } from './dialogs'

export type { AlertButton, AlertOptions }

/** The system's own dialog: a title, a text, and up to three buttons; "OK" without any. */
export function alert(
  title: string,
  message?: string,
  buttons?: readonly AlertButton[],
  options?: AlertOptions,
): void {
  // Android draws an empty list as a dialog that nothing closes.
  const shown = buttons?.length ? [...buttons] : [{ text: tr('OK') }]
  whenUnlocked(() => Alert.alert(title, message, shown, options))
}
