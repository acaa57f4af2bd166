import {
  CHANGE,
  CHANGE_WORD,
  DOES,
  FIGURE,
  FIGURE_TOO,
  FIGURES,
  FILLER,
  HOW_TO,
  MONEY,
  PROBLEM,
  SELF,
  STOP,
  UNITS,
  WHERE,
  WHERE_TEXT,
  WHERE_WORD,
} from './vocabulary'
import { digits, fold, rawWords, stem } from './words'

/** A question as it is looked up. */
export interface GuideQuestion {
  /** What it is about, without endings. */
  readonly content: readonly string[]
  /** It asks for a place, or how to do something. */
  readonly where: boolean
  /** It is nothing but a name, as "gst rate" is: who types it wants to get there. */
  readonly isName: boolean
  readonly change: boolean
  /** Something does not work. */
  readonly problem: boolean
  /** It is about the shop's own details. */
  readonly self: boolean
  readonly asks: boolean
  /** It speaks of an amount. */
  readonly moneyish: boolean
  /** It asks for a sum or a count, which only the books know. */
  readonly figure: boolean
}

const isWhere = (word: string) => WHERE.has(word) || WHERE_WORD.test(word)
const isChange = (word: string) => CHANGE.has(word) || CHANGE_WORD.test(word)
const isNumber = (word: string) => /^\d+$/.test(word)
/** It asks for the place or the change, and is not what is looked for. */
const isAsking = (word: string) => STOP.has(word) || isWhere(word) || isChange(word)

/** What a text is about, without endings. */
export const contentIn = (text: string): string[] => contentOf(rawWords(digits(text)))

function contentOf(words: readonly string[]): string[] {
  return words
    .filter((word) => !(isNumber(word) || isAsking(word) || PROBLEM.has(word) || FILLER.has(word)))
    .map(stem)
    .filter((word) => !isAsking(word))
}

const MOST_IN_NAME = 5

export function readQuestion(message: string): GuideQuestion {
  const text = digits(message)
  const words = rawWords(text)
  const normal = fold(text)
  const isHow = text.toLowerCase().split(/\s+/).includes('how')
  const isAmount = (word: string, at: number) =>
    MONEY.has(word) || (isNumber(word) && (word.length >= 3 || UNITS.has(words[at + 1] ?? '')))

  const moneyish = text.includes('₹') || words.some(isAmount)
  const hasFigure = words.some(
    (word) => FIGURE.has(word) || (isHow && (word === 'much' || word === 'many')),
  )
  const figure =
    (hasFigure && (!HOW_TO.test(normal) || FIGURE_TOO.test(normal))) ||
    FIGURES.some((pattern) => pattern.test(normal))
  const where = words.some(isWhere) || (!figure && WHERE_TEXT.test(normal))
  const isMore = (word: string) =>
    isNumber(word) ||
    isChange(word) ||
    PROBLEM.has(word) ||
    // Alone it names what is done there: "खरीद".
    (words.length > 1 && DOES.has(word))
  const isName =
    !where && !figure && !moneyish && words.length <= MOST_IN_NAME && !words.some(isMore)
  return {
    content: contentOf(words),
    where: where || isName,
    isName,
    change: words.some(isChange),
    problem: words.some((word) => PROBLEM.has(word)),
    self: words.some((word) => SELF.has(word)),
    asks: /[?？]/.test(text),
    moneyish,
    figure,
  }
}
