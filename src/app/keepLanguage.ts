import { getLang, LANGUAGES, onLangChange, setLang } from '../i18n/tr'
import { secureStore } from '../platform/secureStore'

const KEY = 'kelmora.language'

/**
 * The chosen language outlives a restart, and the shop that was signed in. Nothing waits for it:
 * screens that are there before it is read are drawn again.
 */
export function keepLanguage(kept: Pick<typeof secureStore, 'get' | 'set'> = secureStore): void {
  let chosen = false
  onLangChange(() => {
    chosen = true
    // A language that could not be kept is chosen again after the next start.
    kept.set(KEY, getLang()).catch(() => undefined)
  })
  kept.get(KEY).then(
    (code) => {
      const language = LANGUAGES.find((known) => known.code === code)
      if (language && !chosen && language.code !== getLang()) void setLang(language.code)
    },
    () => undefined,
  )
}
