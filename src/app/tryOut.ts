import { type Lang, setLang } from '../i18n/tr'
import { setSession } from '../net/session'
import { languageIsRead } from './keepLanguage'

export type Beginning = {
  session?: { accessToken: string; refreshToken: string }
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
  if (session) await setSession(session.accessToken, session.refreshToken)
  await languageIsRead()
  if (lang) await setLang(lang)
}

/** Starts the application, at once unless someone who tries it out wants it signed in first. */
export function afterBeginning(start: () => void): void {
  if (beginning) void begin(beginning).then(start)
  else start()
}
