import { timesOver } from '#/billing/rounding'
import { addTaxes, noTaxes } from './documents'
import type { TableSum } from './entries'
import { added } from './monthTax'
import type { Heads } from './setOff'

export interface ReverseDue {
  reverse: Heads
  /** Below zero where more of a tax went back than came: it comes off the same tax of the next return. */
  reverseLeft: Heads
}

const each = (heads: Heads, change: (paise: number) => number): Heads => ({
  igst: change(heads.igst),
  cgst: change(heads.cgst),
  sgst: change(heads.sgst),
  cess: change(heads.cess),
})

/** What of a return's reverse charge is to pay. The government gives none of it back, and no other tax is less for it. */
export function reverseDue(tax: Heads, brought: Heads): ReverseDue {
  const all = added(tax, brought)
  return {
    reverse: each(all, (paise) => Math.max(0, paise)),
    reverseLeft: each(all, (paise) => Math.min(0, paise)),
  }
}

/** A union territory's tax stands in the place of a state's. */
export const headsIn = (rows: readonly TableSum[]): Heads => {
  const taxes = noTaxes()
  for (const row of rows) addTaxes(taxes, row.taxes)
  const { IGST, CGST, SGST, UTGST, CESS } = taxes
  return { igst: IGST, cgst: CGST, sgst: SGST + UTGST, cess: CESS }
}

/** The value that a tax is told with, when less of the tax is told than the goods have. */
function valueOf(rows: readonly TableSum[], taxPaise: number, toldPaise: number): number {
  const taxablePaise = rows.reduce((sum, row) => sum + row.taxablePaise, 0)
  if (toldPaise === taxPaise) return taxablePaise
  return taxPaise > 0 ? timesOver(taxablePaise, toldPaise, taxPaise) : 0
}

interface ReverseTold extends ReverseDue {
  taxablePaise: number
  taxes: { igstPaise: number; cgstPaise: number; sgstPaise: number; cessPaise: number }
}

/** The same as its row tells it, which nothing may stand in below zero. */
export function reverseToTell(rows: readonly TableSum[], brought: Heads): ReverseTold {
  const tax = headsIn(rows)
  const { reverse, reverseLeft } = reverseDue(tax, brought)
  const isBetweenStates = ({ taxes }: TableSum): boolean => taxes.IGST !== 0
  const within = rows.filter((row) => !isBetweenStates(row))
  return {
    reverse,
    reverseLeft,
    taxablePaise:
      valueOf(rows.filter(isBetweenStates), tax.igst, reverse.igst) +
      valueOf(within, tax.cgst + tax.sgst, reverse.cgst + reverse.sgst),
    taxes: {
      igstPaise: reverse.igst,
      cgstPaise: reverse.cgst,
      sgstPaise: reverse.sgst,
      cessPaise: reverse.cess,
    },
  }
}
