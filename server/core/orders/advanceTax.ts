import { indiaDay } from '#/billing/indiaDay'
import { splitLineTax } from '#/billing/taxSplit'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bookedDay } from '../books/closedYears'
import { heldIn } from '../books/payments'
import { amounts, asAsked, type Asked, isWithin, type Source, type TaxHead } from '../books/voucher'
import { businessOf } from '../business/business'
import { contacts } from '../parties/parties'
import { everApplied, type Payment } from '../payments/payments'
import { type Advance, taxInside } from './advances'

/** What GST on an advance has changed on a day. */
export interface AdvanceTax {
  paymentId: string
  /** Of its receipt voucher. */
  number: string
  day: string
  receivedOn: string
  partyName: string
  place: string
  interState: boolean
  rateBps: number
  /** Below zero once a bill taxes it, or it was given back. */
  taxablePaise: number
  taxes: Record<TaxHead, number>
}

/** What waits at the end of each day that changed it. A bill of the same day leaves nothing to tell. */
function waitingByDay(payment: Payment, receivedOn: string): [day: string, paise: number][] {
  const changes = [
    { day: receivedOn, paise: payment.amountPaise },
    ...everApplied(payment).map(({ appliedOn = receivedOn, amountPaise }) => ({
      day: appliedOn,
      paise: -amountPaise,
    })),
    ...payment.refunds.map((refund) => {
      const back = indiaDay(refund.createdAt)
      return { day: back > receivedOn ? back : receivedOn, paise: -heldIn(refund) }
    }),
  ]
  let waiting = 0
  return [...Map.groupBy(changes, ({ day }) => day)]
    .toSorted(([a], [b]) => (a < b ? -1 : 1))
    .map(([day, same]) => [day, (waiting += same.reduce((sum, { paise }) => sum + paise, 0))])
}

/**
 * GST on a service falls due when it is paid for, and is in the price that was paid. Its bill is taxed in full, so
 * that the tax of what waited for it is taken off again on that day.
 */
export function advanceTaxes(shop: Shop, asked: Asked): AdvanceTax[] {
  // All others were billed on the day on which they came.
  const rows = shop.rows<RecordRow & { advance: string }>(
    `SELECT payment.*, advance.data AS advance FROM records AS advance
     JOIN records AS payment ON payment.business_id = :business AND payment.kind = 'payment'
       AND payment.id = json_extract(advance.data, '$.paymentId')
     WHERE advance.business_id = :business AND advance.kind = 'advance'
       AND json_extract(advance.data, '$.voucher.kind') = 'SERVICES'
       AND json_extract(advance.data, '$.voucher.gstRateBps') > 0
       AND json_extract(payment.data, '$.status') <> 'CANCELLED'
       AND (json_extract(payment.data, '$.unappliedAmountPaise') > 0
         OR json_extract(payment.data, '$.countsElsewhere') = 1)
     ORDER BY payment.created_at, payment.rowid`,
  )
  const home = businessOf(shop).stateCode
  return rows.flatMap(({ advance, ...row }) => {
    const payment = saved<Payment>(row)
    const { voucher } = JSON.parse(advance) as Advance
    const receivedOn = bookedDay(asAsked(payment, asked), payment.receivedAt)
    const interState = voucher.igstPaise > 0
    const party = payment.contactId ? contacts(shop).find(payment.contactId) : null
    let before = { taxPaise: 0, taxablePaise: 0, ...splitLineTax(0, !interState) }
    return waitingByDay(payment, receivedOn).flatMap(([day, paise]): AdvanceTax | [] => {
      const taxPaise = taxInside(paise, voucher)
      const after = {
        taxPaise,
        taxablePaise: paise - taxPaise,
        ...splitLineTax(taxPaise, !interState),
      }
      const change = (of: keyof typeof after) => after[of] - before[of]
      const [taxablePaise, taxes] = [
        change('taxablePaise'),
        {
          CGST: change('cgstPaise'),
          SGST: change('sgstPaise'),
          UTGST: 0,
          IGST: change('igstPaise'),
          CESS: 0,
        },
      ]
      before = after
      if (taxablePaise === 0 || !isWithin(day, asked)) return []
      return {
        paymentId: payment.id,
        number: voucher.number,
        day,
        receivedOn,
        partyName: party?.displayName ?? payment.payerName ?? '',
        place: (interState && (voucher.place ?? party?.stateCode)) || home,
        interState,
        rateBps: voucher.gstRateBps,
        taxablePaise,
        taxes,
      }
    })
  })
}

/** Until the bill owes it, what was paid ahead to the government stands for the customer's money. */
export const advanceTaxSource: Source = {
  type: 'advance-tax',

  vouchers: (shop, asked) =>
    asked.contactId
      ? []
      : advanceTaxes(shop, asked).map(({ paymentId, number, day, partyName, taxes }) => {
          const heads = Object.entries(taxes) as [TaxHead, number][]
          const taxPaise = heads.reduce((sum, [, paise]) => sum + paise, 0)
          return {
            type: 'advance-tax',
            id: `${paymentId} ${day}`,
            number,
            day,
            contactId: null,
            partyName,
            narration: null,
            amountPaise: Math.abs(taxPaise),
            postings: amounts(
              { account: 'gstOnAdvances', paise: taxPaise },
              ...heads.map(([tax, paise]) => ({ account: 'gst' as const, paise: 0 - paise, tax })),
            ).map((amount) => ({ ...amount, day, contactId: null })),
          }
        }),
}
