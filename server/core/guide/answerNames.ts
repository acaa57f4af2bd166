import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { GuideLang } from '#/assistant/rules/languages'
import { PLACES } from './sentences'

/**
 * What each answer is called, where the guide asks which one is meant, and each field that a desk still has to hear:
 * English, Hindi as typed, Hindi, Gujarati.
 */
const NAMES = new Map(
  readFileSync(join(import.meta.dirname, 'answerNames.txt'), 'utf8')
    .trim()
    .split('\n')
    .map((line) => {
      const [key = '', ...names] = line.split(' | ')
      return [key, names] as const
    }),
)

/** Nothing for a way: its screen is called as it stands in the menu. */
export const answerName = (lang: GuideLang, key: string): string =>
  NAMES.get(key)?.[PLACES[lang]] ?? ''
