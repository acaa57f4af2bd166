import { type Lang, setLang } from '../i18n/tr'
import { setSession, store } from '../net/session'
import { INSTALL_ID_KEY } from '../store/installId'
import { languageIsRead } from './keepLanguage'

export type Beginning = {
  /** With the name by which the device has signed in. */
  session?: { accessToken: string; refreshToken: string; installId: string }
  lang?: Lang
  /** Opened above the first screen. */
  route?: { name: string }
}

declare global {
  /** Set by a browser that tries the application out, before the page is loaded. */
  var tillBegins: Beginning | undefined
}

/** Only builds made for trying listen to it: in a shop's build this is nothing, and goes. */
export const beginning: Beginning | undefined = process.env.EXPO_PUBLIC_TRY_OUT
  ? globalThis.tillBegins
  : undefined

async function begin({ session, lang }: Beginning): Promise<void> {
  if (session) {
    await store.set(INSTALL_ID_KEY, session.installId)
    await setSession(session.accessToken, session.refreshToken)
  }
  await languageIsRead()
  if (lang) await setLang(lang)
}

/** Starts the application, at once unless someone who tries it out wants it signed in first. */
export function afterBeginning(start: () => void): void {
  if (beginning) void begin(beginning).then(start)
  else start()
}
