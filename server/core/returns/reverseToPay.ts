import { timesOver } from '#/billing/rounding'
import type { TaxHead } from '../books/voucher'
import { sharedBy } from '../books/sharedBy'
import { type Taxes, taxOf } from './documents'

export interface ReverseDue {
  reversePaise: number
  /** Below zero where more tax went back than came: it comes off the reverse charge of the next return. */
  reverseLeftPaise: number
}

/** What of a return's reverse charge is to pay. The government gives none of it back, and no other tax is less for it. */
export const reverseDue = (taxPaise: number, broughtPaise: number): ReverseDue => ({
  reversePaise: Math.max(0, taxPaise + broughtPaise),
  reverseLeftPaise: Math.min(0, taxPaise + broughtPaise),
})

const HEADS: readonly TaxHead[] = ['IGST', 'CGST', 'SGST', 'UTGST', 'CESS']

/** The same as its row tells it, which nothing may stand in below zero. */
export function reverseToTell<Row extends { taxablePaise: number; taxes: Taxes }>(
  { taxablePaise, taxes }: Row,
  broughtPaise: number,
): ReverseDue & { taxablePaise: number; taxes: Taxes } {
  const taxPaise = taxOf(taxes)
  const due = reverseDue(taxPaise, broughtPaise)
  const { reversePaise } = due
  if (reversePaise === taxPaise) return { ...due, taxablePaise, taxes }
  const shares = sharedBy(
    HEADS.map((head) => Math.max(0, taxes[head])),
    reversePaise,
  )
  return {
    ...due,
    taxablePaise: taxPaise > 0 ? timesOver(taxablePaise, reversePaise, taxPaise) : 0,
    taxes: Object.fromEntries(HEADS.map((head, at) => [head, shares[at] ?? 0])) as Taxes,
  }
}
