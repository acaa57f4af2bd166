import { kindOf } from './gstQuestions'

/** "HSN 1507"; the code of a service is a SAC. */
export const codeName = (code: string): string => `${kindOf(code)} ${code}`

/** The same within a sentence that says "HSN" of whatever is sold. */
export const withCodeName = (text: string, code: string): string =>
  text.replace(`HSN ${code}`, codeName(code))
