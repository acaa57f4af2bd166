import type { tr as translate, trf as fill } from '../i18n/tr'

/** The server's sentence in the person's language, as far as it is known. */
export const serverSentence = (text: string, tr: typeof translate, _trf: typeof fill): string =>
  tr(text)
