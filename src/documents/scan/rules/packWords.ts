import { tr, trk } from '#/i18n/tr'

/** What a supplier packs in, as people say it, with its ways of being printed. */
const PACK_WORDS = [
  { word: trk('box'), printed: ['box', 'boxes', 'bx'] },
  { word: trk('carton'), printed: ['ctn', 'carton', 'cartons'] },
  { word: trk('case'), printed: ['case', 'cases', 'cs'] },
  { word: trk('strip'), printed: ['strip', 'strips'] },
  { word: trk('dozen'), printed: ['doz', 'dozen', 'dz'] },
] as const

const ANY_PACK = trk('pack')

export function packWordOf(unit: string | null | undefined): string {
  const printed = (unit ?? '').trim().toLowerCase().replace(/\.$/, '')
  return PACK_WORDS.find((pack) => pack.printed.some((way) => way === printed))?.word ?? ANY_PACK
}

export const packWordText = (word: string): string => tr(word)

/** Whether a printed unit holds pieces of which the paper has to say how many. */
export const isPackUnit = (unit: string | null | undefined): boolean =>
  packWordOf(unit) !== ANY_PACK
