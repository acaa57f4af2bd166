import { asciiDigits } from './asciiDigits'

/** What a copied text brings along unseen: signs of its direction, of its beginning, and of where it may break. */
const UNSEEN = /[\u00ad\u200b\u200e\u200f\u202a-\u202e\u2060-\u2069\ufeff]/g

/** Blanks that no space bar makes. Lines stay apart. */
const OTHER_BLANKS = /[\u00a0\u2000-\u200a\u202f\u205f\u3000]/g

/**
 * A typed or pasted text as it looks. A name with an unseen sign in it would be found by nobody, and one of
 * nothing else would pass for a name. The letters themselves stay: a phone's keyboard may still be at a word.
 * @param isFigures for amounts, numbers and codes: "१२०" is 120
 */
export function plainTyping(text: string, isFigures: boolean): string {
  const seen = text.replace(UNSEEN, '').replace(OTHER_BLANKS, ' ')
  return isFigures ? asciiDigits(seen) : seen
}

/**
 * A copied number or code that is too long for its box: "380 001" is six digits. Cut at its end, as a phone does by
 * itself, it would be another one.
 */
export const withoutGaps = (text: string): string => text.replace(/[\s-]/g, '')
