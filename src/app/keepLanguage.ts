import { getLang, LANGUAGES, onLangChange, setLang } from '../i18n/tr'
import { phoneLanguage } from '../platform/phoneLanguage'
import { secureStore } from '../platform/secureStore'

const KEY = 'kelmora.language'

/**
 * The chosen language outlives a restart, and the shop that was signed in. Before anybody has chosen, the
 * application speaks as the phone does.
 */
export async function keepLanguage(
  kept: Pick<typeof secureStore, 'get' | 'set'> = secureStore,
  spokenByPhone = phoneLanguage,
): Promise<void> {
  try {
    const code = (await kept.get(KEY)) ?? spokenByPhone()
    const language = LANGUAGES.find((known) => known.code === code)
    if (language) await setLang(language.code)
  } catch {
    // English is better than no start.
  }
  onLangChange(() => {
    // A language that could not be kept is chosen again after the next start.
    kept.set(KEY, getLang()).catch(() => undefined)
  })
}

let reading: Promise<void> | undefined

/** Done when the language of the last start is spoken again: nothing is drawn before. */
export const languageIsRead = (): Promise<void> => (reading ??= keepLanguage())
