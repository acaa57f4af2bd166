/*
 * Puts a buyer's bill preview into words: labelled amounts for the produce and the charges, and a
 * sentence on his credit. previewLines starts with the produce and then follows the order of
 * HEADS, asking basisOf how each charge was reckoned. creditWords and isStopped read the same
 * credit but answer differently: a block may be worth a sentence without stopping the bill.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { ChargeHead } from '#/desks/mandi/types/settings'

type Charge = NonNullable<BuyerBillPreview['charges'][ChargeHead]>

/**
 * Sets the order of the charge lines. The type check refuses an unknown head but does not demand
 * all of them, so a head missing here gets no line.
 */
const HEADS = ['commission', 'marketFee', 'hamali', 'weighing'] as const satisfies ChargeHead[]

/** What a charge was reckoned on. */
function basisOf({ basis, bps, perBagPaise, bags }: Charge): string | null {
  // A ready text wins, then the rate, then the price per bag. Basis points are hundredths of a
  // percent, so 150 gives "1.5%", and a rate of 0 still reads "0%" because only null is passed
  // over.
  if (basis) return basis
  if (bps !== null) return `${bps / 100}%`
  return perBagPaise === null ? null : trf('{0} a bag × {1}', formatPaise(perBagPaise), bags ?? '—')
}

export interface PreviewLine {
  label: string
  value: string
}

/** The produce and each charge that the buyer pays. */
export function previewLines(preview: BuyerBillPreview): PreviewLine[] {
  const { sales, bags, producePaise, charges, chargesNotPriced, chargeGst } = preview
  return [
    {
      label:
        sales.length === 1
          ? trf('Produce ({0} sale, {1} bags)', 1, bags)
          : trf('Produce ({0} sales, {1} bags)', sales.length, bags),
      value: formatPaise(producePaise),
    },
    ...HEADS.flatMap((head) => {
      const charge = charges[head]
      // An empty array makes flatMap drop the head, so a charge that is absent, zero or negative
      // leaves no line.
      if (!charge || charge.amountPaise <= 0) return []
      const tag = chargeGst[head]?.tag
      const isLater = chargesNotPriced.includes(head)
      const label = dotted([
        tr(CHARGE_WORDS[head]),
        basisOf(charge),
        isLater && tr('GST added when the bill is made'),
        tag && tr(tag),
      ])
      return [{ label, value: formatPaise(charge.amountPaise) }]
    }),
  ]
}

/** Where the buyer stands with this bill; nothing while he may go on buying. */
export function creditWords(credit: BuyerBillPreview['credit'], buyer: string): string | null {
  if (!credit?.blocked) return null
  // The limit comes before overdue bills: if both apply, only the limit is told.
  return credit.exceedsLimit
    ? trf(
        '{0} owes {1}. With this bill it is {2}, past the credit limit of {3}.',
        buyer,
        formatPaise(credit.outstandingPaise),
        formatPaise(credit.afterBillPaise),
        formatPaise(credit.creditLimitPaise ?? 0),
      )
    : trf(
        '{0} has {1} overdue bill(s); the oldest is {2} days late.',
        buyer,
        credit.overdueCount,
        credit.oldestOverdueDays,
      )
}

/**
 * A blocked credit with another action still gets its words from creditWords, but is false here.
 */
export const isStopped = (credit: BuyerBillPreview['credit']): boolean =>
  credit !== null && credit.blocked && credit.action === 'BLOCK'
