import { getLang } from '#/i18n/tr'
import { API_BASE } from './address'
import { authHeader } from './client'

/** Where a file that the server makes is fetched from, by whoever is signed in. */
export const downloadSource = async (
  path: string,
): Promise<{ url: string; headers: Readonly<Record<string, string>> }> => ({
  url: API_BASE + path,
  headers: await authHeader(),
})

/** The same of a paper that says its words in the language of whoever asks for it. */
export const paperSource = (path: string) =>
  downloadSource(`${path}${path.includes('?') ? '&' : '?'}lang=${getLang()}`)
