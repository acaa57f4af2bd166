/*
 * Turns an alert with buttons into a promise to await: true comes from the confirming button
 * alone, while declining and dismissing both give false.
 */
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'

/** Whether somebody means what the server has doubts about. */
export const askFirst = (title: string, text: string, yes: string): Promise<boolean> =>
  new Promise((resolve) => {
    alert(
      title,
      text,
      [
        { text: tr('Not now'), style: 'cancel', onPress: () => resolve(false) },
        { text: yes, onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    )
  })
