import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { GuideLang } from '#/assistant/rules/languages'

/** What each answer is called, where the guide asks which one is meant: English, Hindi as typed, Hindi, Gujarati. */
const NAMES = new Map(
  readFileSync(join(import.meta.dirname, 'answerNames.txt'), 'utf8')
    .trim()
    .split('\n')
    .map((line) => {
      const [key = '', ...names] = line.split(' | ')
      return [key, names] as const
    }),
)

const PLACES: Readonly<Record<GuideLang, number>> = { en: 0, hl: 1, hi: 2, gu: 3 }

/** Nothing for a way: its screen is called as it stands in the menu. */
export const answerName = (lang: GuideLang, key: string): string =>
  NAMES.get(key)?.[PLACES[lang]] ?? ''
