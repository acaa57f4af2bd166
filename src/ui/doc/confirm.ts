import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'

/** Asks before something is done that cannot be taken back with a press. */
export const confirm = (
  title: string,
  message: string,
  label: string,
  action: () => void,
  destructive = false,
): void =>
  alert(title, message, [
    { text: tr('Not now'), style: 'cancel' },
    { text: label, style: destructive ? 'destructive' : 'default', onPress: action },
  ])
