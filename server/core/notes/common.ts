import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills, type Bill, refuseIssued } from '../bills/bills'
import type { Heads } from '../bills/price'

/** What credit notes and debit notes have in common. */

export interface NoteText<Line> {
  reason: string
  lines: readonly Line[]
}

export function billOfNote(shop: Shop, id: string): Saved<Bill> {
  const bill = bills(shop).get(id)
  if (bill.status === 'OLD') refuseIssued(bill)
  if (bill.status !== 'ISSUED') refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  return bill
}

export function checkNotIssued({ status }: { status: string }): void {
  if (status === 'ISSUED') {
    refuse(409, 'NOTE_ISSUED', 'This note is issued. It cannot be cancelled any more.')
  }
}

export function checkNotCancelled({ status }: { status: string }): void {
  if (status === 'CANCELLED') refuse(409, 'NOTE_CANCELLED', 'This note is cancelled.')
}

export const nowText = (shop: Shop): string => new Date(shop.madeAt()).toISOString()

/** What a line bears at one rate, by now. */
export interface Charged extends Heads {
  rateBps: number
  taxablePaise: number
}

/** A line that charges another GST rate on what was sold, and nothing else. */
export interface Corrects {
  from: Charged
  toRateBps: number
  /** Where its code was wrong, too: the one before and the right one. */
  hsnCodes?: readonly [string, string]
}

interface Correctable {
  lines: readonly { corrects?: Corrects }[]
}

export const CORRECTS_A_RATE = 'This note corrects a GST rate, so it stays as it is.'

export const isCorrection = ({ lines }: Correctable): boolean =>
  lines.some(({ corrects }) => corrects !== undefined)

export function checkNotCorrection(note: Correctable): void {
  if (isCorrection(note)) refuse(409, 'NOTE_OF_RATE', CORRECTS_A_RATE)
}
