/*
 * Adds up the metal in returned ornaments and words the result for a new bill. returnedMetal sums
 * in whole milligrams and gives either one metal, purity and weight or the reason it could not.
 * exchangeOldGold and exchangeNote accept only the successful result, so a caller has to check ok
 * first.
 */
import { timesOverDown } from '#/billing/rounding'
import { isSamePurity } from '#/trade/rules/jewels/purity'

/** Ornaments that come back and are taken as old gold on a new bill. */

interface ReturnedLine {
  qty: string
  unit?: string | null | undefined
  tradeFields?: Readonly<Record<string, unknown>> | null | undefined
}

export type OldMetal = 'GOLD' | 'SILVER' | 'PLATINUM'

export interface ReturnedMetal {
  ok: true
  metal: OldMetal
  purity: string
  /** In grams, with three decimals. */
  wt: string
}

export interface NoMetal {
  ok: false
  why: 'none' | 'mixed' | 'noWeight'
}

const WORDS: Readonly<Record<OldMetal, string>> = {
  GOLD: 'Gold',
  SILVER: 'Silver',
  PLATINUM: 'Platinum',
}

export const metalWord = (metal: OldMetal): string => WORDS[metal]

const isMetal = (text: string): text is OldMetal => Object.hasOwn(WORDS, text)

const textOf = (value: unknown): string =>
  typeof value === 'number' ? String(value) : typeof value === 'string' ? value.trim() : ''

/** Grams in milligrams, or a quantity in thousandths; 0 when it is none. */
function thousandths(value: unknown): number {
  // Seven whole digits, a fourth decimal or a minus sign fail the match and give 0. Padding turns
  // "3.5" into 3000 + 500.
  const [, whole, part = ''] = /^(\d{1,6})(?:\.(\d{1,3}))?$/.exec(textOf(value)) ?? []
  return whole ? Number(whole) * 1000 + Number(part.padEnd(3, '0')) : 0
}

export function returnedMetal(lines: readonly ReturnedLine[]): ReturnedMetal | NoMetal {
  let found: { metal: OldMetal; purity: string } | null = null
  let milligrams = 0
  for (const { qty, unit, tradeFields } of lines) {
    const quantity = thousandths(qty)
    if (quantity === 0) continue
    const metal = textOf(tradeFields?.['metal']).toUpperCase()
    const purity = textOf(tradeFields?.['purity']).toUpperCase()
    const netWeight = thousandths(tradeFields?.['netWt'])
    const byWeight = unit?.toUpperCase() === 'GMS'
    // One returned line lacking metal, purity or weight fails the whole lot, so the sum is never
    // silently short.
    if (!isMetal(metal) || !purity || (!byWeight && netWeight === 0)) {
      return { ok: false, why: 'noWeight' }
    }
    if (found && (found.metal !== metal || !isSamePurity(found.purity, purity))) {
      return { ok: false, why: 'mixed' }
    }
    found ??= { metal, purity }
    // Both factors are in thousandths, hence the division by 1000; adding 500 rounds halves up, so
    // 1.001 g times 1.5 gives 1502 mg.
    milligrams += byWeight ? quantity : timesOverDown(netWeight * quantity + 500, 1, 1000)
  }
  if (!found) return { ok: false, why: 'none' }
  // Tiny lines can still round to nothing: 0.001 g times 0.001 is 1 + 500, which gives 0.
  if (milligrams === 0) return { ok: false, why: 'noWeight' }
  const wt = `${Math.floor(milligrams / 1000)}.${String(milligrams % 1000).padStart(3, '0')}`
  return { ok: true, ...found, wt }
}

export interface OldGold {
  oldMetal: OldMetal
  oldPurity: string
  oldWt: string
}

export const exchangeOldGold = ({ metal, purity, wt }: ReturnedMetal): OldGold => ({
  oldMetal: metal,
  oldPurity: purity,
  oldWt: wt,
})

/** It stands on the new bill, which has one language. */
export function exchangeNote(
  number: string | null | undefined,
  { metal, purity, wt }: ReturnedMetal,
): string {
  const taken = `Exchange: ${metalWord(metal)} ${purity} ${wt} g taken back from bill ${number ?? ''}`
  // Without a bill number the text ends in a space, which is trimmed before the rest is joined on.
  return `${taken.trimEnd()} as old gold.`
}
