import { tr, trf } from '../i18n/tr'
import { serverSentence } from './serverSentence'

/** What an answer of the server says, in the language of the screen. */
export const said = (text: string): string => serverSentence(text, tr, trf)
