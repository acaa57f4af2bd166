import type { Said, Word } from '../words/said'
import { wordSet } from '../words/sound'

/** The metals of the rate board, by what people call them. */
const METALS = [
  ['GOLD', wordSet('gold sona sone sonu sonanu')],
  ['SILVER', wordSet('silver chandi chaandi')],
  ['PLATINUM', wordSet('platinum')],
] as const

export const metalIn = ({ words }: Said): string | undefined =>
  METALS.find(([, names]) => words.some(({ sound }) => names.has(sound)))?.[0]

export const isMetal = ({ sound }: Word): boolean => METALS.some(([, names]) => names.has(sound))
