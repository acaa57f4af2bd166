import { getLang } from '#/i18n/tr'
import { store } from '#/net/session'
import { say } from '#/platform/speech'
import { vibrate } from '#/platform/vibrate'

/** This phone's own choice: it outlives a change of session. */
const KEY = 'kelmora.kitchenSound'

/** On until somebody says otherwise. */
export const kitchenSoundOn = async (): Promise<boolean> =>
  (await store.get(KEY).catch(() => null)) !== '0'

/** A phone that cannot keep it asks again after the next start. */
export const setKitchenSound = (on: boolean): Promise<void> =>
  store.set(KEY, on ? '1' : '0').catch(() => undefined)

/** Calls the cook to a new ticket. A device that can neither buzz nor speak shows it all the same. */
export function newTicketAlert(sentence: string): void {
  try {
    vibrate(300, 150, 300)
  } catch {
    // Many a tablet cannot.
  }
  say(sentence, { lang: `${getLang()}-IN` }).catch(() => undefined)
}
