import { indiaDay } from '#/billing/indiaDay'
import { GST_TDS_SECTION } from '#/books/accounting/rules/gstTds'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { bookedDay, isYearClosed } from '../books/closedYears'
import { DeskBills } from '../deskBills/DeskBills'
import { expenses } from '../expenses/entries'
import { reverseSetOff, setOff, takeBackSetOff } from '../expenses/setOff'
import { tellTerms } from '../figures/terms'
import { takeMoney } from '../held/takeMoney'
import { applyToBill, type BillSource, keepForBills } from '../orders/moneyForBills'
import { allocate } from '../payments/apply'
import { cancelPayment } from '../payments/correct'
import { payments } from '../payments/payments'
import { standsOf } from './money'
import { projects } from './projects'
import {
  isLive,
  labelOf,
  onBillOf,
  type RaBillRecord,
  raBills,
  raBillsOf,
  type SavedRaBill,
} from './raBills'
import { placeOfRa, raContents } from './raContents'
import { raFigures } from './raFigures'

export const raBillBills = new DeskBills<RaBillRecord>({
  origin: 'RA_BILL',
  records: raBills,
  nameOf: labelOf,
  placeOf: (shop, _contactId, [ra]) => placeOfRa(shop, projects(shop.whole).get(ra.projectId), ra),
  lockedWords:
    'This bill has the work that was measured on an RA bill. Cancel it, and the RA bill can be changed and billed again.',
  write(shop, [ra]) {
    if (!isLive(ra)) refuse(409, 'RA_CANCELLED', 'This RA bill is cancelled')
    return raContents(shop, projects(shop.whole).get(ra.projectId), ra)
  },
  issued: (shop, bill, records) =>
    records.forEach((ra) => keepForGood(shop, bill, asOnBill(shop, bill, ra))),
  cancelled: (shop, bill, records) => records.forEach((ra) => giveUpKept(shop, bill, ra)),
})

/** After the project or its bill of quantities has changed: a draft would be issued with the tax of the old site. */
export function followRaBills(shop: Shop, projectId: string): void {
  for (const ra of raBillsOf(shop, projectId)) raBillBills.follow(shop, ra)
}

/** The head of what the client keeps for the workers' welfare. */
export const LABOUR_CESS = 'Labour welfare cess'

/**
 * Damages, cess and GST-TDS never come: left open on the bill, they would be asked for every month. The first two
 * are costs of the site, the third is tax that was paid in our name.
 */
function keepForGood(shop: Shop, bill: Saved<Bill>, ra: SavedRaBill): void {
  const { labourCessPaise, liquidatedDamagesPaise, gstTdsPaise } = raFigures(ra, bill)
  const { contactId, id: invoiceId } = bill
  const own = { contactId, reference: labelOf(ra) }
  const billedOn = indiaDay(bill.invoiceDate)
  // Taken back by a credit note, and kept again once that is lowered: the year of the bill may be closed by then.
  const day = isYearClosed(shop, billedOn) ? indiaDay(shop.madeAt()) : billedOn
  const stillKept = ra.keptIds.filter((id) =>
    payments(shop)
      .get(id)
      .allocations.some((part) => part.invoiceId === invoiceId),
  )
  const costs = [
    [LABOUR_CESS, labourCessPaise],
    ['Liquidated damages', liquidatedDamagesPaise],
  ] as const
  const keptIds = costs.flatMap(([category, amountPaise]) => {
    if (amountPaise === 0) return []
    const pair = setOff(shop, { ...own, category, amountPaise, pays: { invoiceId }, day })
    expenses(shop).change(pair.expenseId, { contractProjectId: ra.projectId })
    return pair.paymentId ?? []
  })
  if (gstTdsPaise > 0 && stillKept.length === 0) {
    const amountPaise = gstTdsPaise
    const tax = { tdsPaise: amountPaise, tdsSection: GST_TDS_SECTION }
    const money = { ...own, ...tax, amountPaise, source: 'OTHER', receivedOn: day } as const
    const { id } = takeMoney(shop, money)
    allocate(shop, id, [{ invoiceId, amountPaise }])
    keptIds.push(id)
  }
  raBills(shop).change(ra.id, { keptIds: [...stillKept, ...keptIds] })
}

/** The credit note of its bill was lowered: what was measured anew since is for the next RA bill. */
function asOnBill(shop: Shop, { id }: Saved<Bill>, ra: SavedRaBill): SavedRaBill {
  const before = ra.asBilled?.[id]
  return before ? raBills(shop).change(ra.id, before) : ra
}

function giveUpKept(shop: Shop, { id, status }: Saved<Bill>, ra: SavedRaBill): void {
  const reason = `${labelOf(ra)}: its bill was ${status === 'CANCELLED' ? 'cancelled' : 'credited'}`
  const stillKept: string[] = []
  for (const paymentId of ra.keptIds) {
    const payment = payments(shop).get(paymentId)
    if (isYearClosed(shop, bookedDay(payment, payment.receivedAt))) {
      // GST that a client has paid in our name stays paid: the credit note owes it to him.
      if (payment.tdsPaise) stillKept.push(paymentId)
      else reverseSetOff(shop, paymentId, reason)
      continue
    }
    takeBackSetOff(shop, { paymentId }, reason)
    cancelPayment(shop, paymentId, reason, { isMoney: false })
  }
  const asBilled = status === 'ISSUED' ? { ...ra.asBilled, [id]: onBillOf(ra) } : ra.asBilled
  raBills(shop).change(ra.id, { keptIds: stillKept, ...(asBilled && { asBilled }) })
}

const advanceFor = (ra: SavedRaBill): BillSource => ({
  sourceId: ra.id,
  sourceNumber: labelOf(ra),
  takenFor: ra.projectId,
  mostPaise: ra.advanceRecoveredPaise,
})

keepForBills({
  kind: 'project',
  sourcesOf: (shop, bill) =>
    raBillBills
      .recordsOn(shop, bill)
      .filter(({ advanceRecoveredPaise }) => advanceRecoveredPaise > 0)
      .map(advanceFor),
})

/** Sets what an RA bill recovers of the advance against its bill, once. */
export function applyRaAdvance(shop: Shop, id: string): void {
  const ra = raBills(shop).get(id)
  if (!isLive(ra)) refuse(409, 'RA_CANCELLED', 'This RA bill is cancelled')
  const bill = raBillBills.billOf(shop, ra)
  if (!bill) return refuse(409, 'NO_BILL', 'Make the bill first')
  if (bill.status !== 'ISSUED') {
    refuse(409, 'NOT_ISSUED', 'Issue the bill first, then put the advance against it')
  }
  const stand = standsOf(shop, ra.projectId).find((one) => one.ra.id === id)
  if (!stand?.asidePaise) {
    refuse(409, 'NO_ADVANCE', 'No unapplied mobilisation advance of this project is left')
  }
  applyToBill(shop, bill.id, advanceFor(ra))
}

/** Nobody is asked for what he may hold back, nor for an advance that he has paid. */
tellTerms((shop, open) => {
  const rows = shop.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'raBill'
       AND json_extract(data, '$.invoiceId') IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(open.map(({ id }) => id)) },
  )
  const projectIds = new Set(rows.map((row) => saved<RaBillRecord>(row).projectId))
  return new Map(
    [...projectIds].flatMap((projectId) => {
      const { retentionDueOn, status } = projects(shop).get(projectId)
      // What is left of the advance comes off all that he owes once the project is closed: here it would do so twice.
      const isOnAccount = status === 'CLOSED'
      return standsOf(shop, projectId).map(({ bill, heldPaise, asidePaise }) => [
        bill.id,
        {
          later: [
            { amountPaise: heldPaise, from: retentionDueOn },
            { amountPaise: isOnAccount ? 0 : asidePaise, from: null, isAdvance: true },
          ],
        },
      ])
    }),
  )
})
