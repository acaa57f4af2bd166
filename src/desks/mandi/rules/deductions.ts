import { trk } from '#/i18n/tr'
import type { DeductionKey, PattiDeduction } from '../types/pattis'

/** What agents take off a patti most. The word is what stands on the patti. */
export const DEDUCTION_QUICK = [
  { key: 'DALALI', word: trk('Dalali (brokerage)') },
  { key: 'KASAR', word: trk('Kasar (quality cut)') },
  { key: 'CASH_DISCOUNT', word: trk('Cash discount') },
  { key: 'BARDANA', word: trk('Bardana (bags)') },
  { key: 'CARTAGE', word: trk('Cartage') },
  { key: 'INTEREST', word: trk('Interest') },
] as const satisfies readonly { key: DeductionKey; word: string }[]

/** A deduction as it is typed. */
export interface DeductionRow {
  id: number
  key: DeductionKey | null
  head: string
  /** Per cent of the sale value. */
  rate: string
  /** Rupees. */
  amount: string
}

/** 20 per cent of the sale value. */
export const DEDUCTION_MAX_BPS = 2000

export const newRow = (id: number, key: DeductionKey | null, head: string): DeductionRow => ({
  id,
  key,
  head,
  rate: '',
  amount: '',
})

export const quickLeft = (rows: readonly DeductionRow[]) =>
  DEDUCTION_QUICK.filter(({ key }) => !rows.some((row) => row.key === key))

type Read = (typed: string) => number | null

function lineOf(row: DeductionRow, paiseOf: Read, bpsOf: Read): PattiDeduction | null {
  const [head, rate, amount] = [row.head.trim(), row.rate.trim(), row.amount.trim()]
  if (!head || (rate && amount)) return null
  const named = { head, ...(row.key && { key: row.key }) }
  if (rate) {
    const bps = bpsOf(rate)
    return bps !== null && bps >= 1 && bps <= DEDUCTION_MAX_BPS ? { ...named, bps } : null
  }
  const paise = paiseOf(amount)
  return paise !== null && paise >= 1 ? { ...named, paise } : null
}

/** A row in which nothing is typed is none; one that is half right must not be left out unseen. */
export function deductionsToSend(
  rows: readonly DeductionRow[],
  paiseOf: Read,
  bpsOf: Read,
): { lines: PattiDeduction[]; invalid: boolean } {
  const read = rows
    .filter(({ rate, amount }) => rate.trim() || amount.trim())
    .map((row) => lineOf(row, paiseOf, bpsOf))
  const lines = read.filter((line) => line !== null)
  return { lines, invalid: lines.length < read.length }
}
