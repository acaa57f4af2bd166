/*
 * Puts a saved bill line into words: how its total came about, why used goods were taxed on the
 * margin, and which batch was sold. The functions only read the record and return text, or null
 * where there is nothing to tell. lineText wraps textOf to close the gap a missing unit leaves.
 */
import { withCodeName } from '#/billing/codeName'
import { kindOf } from '#/billing/gstQuestions'
import { marginFactsOf, marginNeedsOverride } from '#/billing/marginScheme'
import { formatPaise } from '#/billing/units'
import { ITC_WORDS, sourceWord } from '#/desks/vehicles/usedVehicles/rules/words'
import { tr, trf } from '#/i18n/tr'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import { expiryState, formatExpiry } from '#/sell/bill/rules/batchExpiry'
import { shownDiscount } from '../rules/shownDiscount'

/**
 * Rates are stored in hundredths of a percent: 500 gives 5, 1800 gives 18.
 */
const percentOf = (bps: number): number => bps / 100

/** What stands under a line's name: how its total came about. Where there is no unit, nothing stands in its place. */
export const lineText = (line: InvoiceLine, billCessPaise: number, isWithoutGst = false): string =>
  textOf(line, billCessPaise, isWithoutGst).replace(/ {2,}/g, ' ')

/**
 * The cases are tried in order: charge, liquor, plain line, then the full form with code and rate.
 */
function textOf(line: InvoiceLine, billCessPaise: number, isWithoutGst: boolean): string {
  const { qty, unit, hsnCode, freeQty } = line
  const price = formatPaise(line.unitPricePaise)
  const amounts = { taxablePaise: line.lineSubtotalPaise, totalPaise: line.lineTotalPaise }
  const { priceIncludesTax, discountPaise, unitPricePaise } = line
  // The discount is not shown as stored: it is told on the same footing as the price, which may
  // include tax. 2000 paise off a price with 5 % in it comes out as 2100.
  const offPaise = shownDiscount(
    { qty, unitPricePaise, priceIncludesTax, discountPaise, ...amounts },
    billCessPaise,
  )
  const less = offPaise > 0 ? trf(' · less {0}', formatPaise(offPaise)) : ''
  // A zero rate alone is not enough. A line with a code still shows "GST 0%" unless the bill is
  // without GST.
  const isPlain = line.gstRateBps === 0 && (isWithoutGst || !hsnCode)
  if (line.isCharge) {
    if (isPlain) return price
    // A market's fee is a part of the price of the goods, and has their code.
    const told = [hsnCode, price, percentOf(line.gstRateBps)] as const
    // Both templates take the same three values in the same order; only the name of the code
    // differs.
    return kindOf(hsnCode) === 'SAC'
      ? trf('SAC {0} · {1} · GST {2}%', ...told)
      : trf('HSN {0} · {1} · GST {2}%', ...told)
  }
  if (line.isLiquor) return `${qty} ${unit} × ${price} · ${tr('No GST')}${less}`
  const free = freeQty ? trf(' · Free: {0}', freeQty) : ''
  if (isPlain) return `${qty} ${unit} × ${price}${less}${free}`
  const rate = percentOf(line.gstRateBps)
  // The discount is the last placeholder, so it stands directly behind the rate; the note on
  // included tax and the free quantity are added after the code's name is worked in.
  const told = trf('HSN {0} · {1} {2} × {3} · GST {4}%{5}', hsnCode, qty, unit, price, rate, less)
  const inclusive = line.priceIncludesTax ? tr(' · incl. GST') : ''
  return `${withCodeName(told, hsnCode)}${inclusive}${free}`
}

/** What lets used goods be taxed on the margin alone; null for any other line. */
export function marginText({ isCharge, tradeFields }: InvoiceLine): string | null {
  // A charge is ruled out before its fields are read, even if they would hold margin facts.
  const facts = isCharge ? null : marginFactsOf(tradeFields)
  if (!facts) return null
  const { source, why } = facts
  // ITC_WORDS holds pairs of a flag and its words. True finds the text that input tax credit was
  // taken, false the one that it was not.
  const credit = ITC_WORDS.find(([wasTaken]) => wasTaken === marginNeedsOverride(facts))
  return [source && tr(sourceWord(source)), credit && tr(credit[1]), why]
    .filter(Boolean)
    .join(' · ')
}

export interface BatchText {
  text: string
  state: ReturnType<typeof expiryState>
}

export function batchText({ batchNo, batchExpDate }: InvoiceLine): BatchText | null {
  // The batch number decides: an expiry date without one is not shown.
  if (!batchNo) return null
  const state = expiryState(batchExpDate)
  const expiry = formatExpiry(batchExpDate)
  // States without an entry add nothing to the text, but are still returned for the caller to act
  // on.
  const warnings: Partial<Record<BatchText['state'], string>> = {
    expired: tr(' · EXPIRED'),
    near: tr(' · expiring soon'),
  }
  const exp = expiry ? trf(' · Exp {0}', expiry) : ''
  return { text: trf('Batch {0}{1}{2}', batchNo, exp, warnings[state] ?? ''), state }
}
