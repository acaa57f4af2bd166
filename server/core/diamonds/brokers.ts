/*
 * Reckons the commission that brokers earn on sales and jobs up to a month, and pays what is open.
 * rowsOf splits each charge into what was paid and what is still open; brokerMonth groups these
 * rows to be shown, and payBroker books one expense for the open ones and writes its id and base
 * onto each charge. paidTo checks those ids against the expenses each time, so cancelling an
 * expense makes its commission due again without a change to the charge.
 */
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import type { BrokerMonth, BrokerPaidBy } from '#/desks/jewellery/diamonds/client'
import { caratText } from '#/trade/rules/typedUnits'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { TakenBack } from '../bills/takenBack'
import { expenses } from '../expenses/entries'
import { payOut } from '../expenses/payOut'
import { diamondJobBills, diamondSaleBills, worthOf } from './bills'
import { type Charged, diamondJobs, diamondSales, parcels, partyOf } from './parcels'

type Row = BrokerMonth['items'][number]['rows'][number]

/**
 * Showing and paying must group by the same key, or the sum paid would differ from the one shown.
 */
const keyOf = (broker: string): string => broker.trim().toLowerCase()

type Payouts = NonNullable<Charged['brokerPaid']>

/**
 * A charge that has only the single expense id counts as paid on its full amountPaise.
 */
const payoutsOf = ({ brokerPaid, brokerExpenseId, amountPaise }: Charged): Payouts =>
  brokerPaid ?? (brokerExpenseId ? [{ expenseId: brokerExpenseId, basePaise: amountPaise }] : [])

/** On what the broker had his commission, and since when; an expense that was cancelled has paid nobody. */
function paidTo({ whole }: Shop, charged: Charged) {
  const paid = payoutsOf(charged).flatMap(({ expenseId, basePaise }) => {
    const expense = expenses(whole).find(expenseId)
    return !expense || expense.voidedAt ? [] : { day: expense.day, basePaise }
  })
  // Bases below zero lower the sum: 1,000,000 and then -200,000 leave 800,000. The day is that of
  // the first payout still valid.
  return {
    basePaise: paid.reduce((sum, { basePaise }) => sum + basePaise, 0),
    on: paid[0]?.day ?? null,
  }
}

/** Whoever has had a commission keeps it: what it was for cannot go before it. */
export function checkNoCommission(shop: Shop, charged: Charged): void {
  if (paidTo(shop, charged).basePaise > 0) {
    refuse(
      409,
      'COMMISSION_PAID',
      `${charged.brokerName} was paid a commission on this. Cancel that expense first.`,
    )
  }
}

interface Earned {
  broker: string
  charged: Saved<Charged>
  row: Row
}

/** What came back earns nothing. Where the broker was paid for it already, it comes off the next month that he is paid. */
function rowsOf(shop: Shop, month: string): Earned[] {
  const rowOf = (
    charged: Saved<Charged>,
    own: Pick<Row, 'kind' | 'on' | 'ref'>,
    { isAll, paise: backPaise }: TakenBack,
    amountPaise: number,
  ): Earned[] => {
    const { id, brokerName: broker, brokerBps: bps, voidReason } = charged
    // Months as YYYY-MM compare rightly as text. Earlier ones pass, since something may have come
    // back after their commission was paid.
    if (!broker || voidReason !== null || own.on.slice(0, 7) > month) return []
    const basePaise = isAll ? 0 : Math.max(0, amountPaise - backPaise)
    const commissionOn = (paise: number) => timesOver(paise, bps, 10_000)
    const paid = paidTo(shop, charged)
    const of = { ...own, party: partyOf(shop, charged), bps }
    const paidRow = {
      ...of,
      id,
      basePaise: paid.basePaise,
      commissionPaise: commissionOn(paid.basePaise),
      paidOn: paid.on,
    }
    // What is open is the difference to what was paid. At 100 bps, paid on 1,000,000 paise with
    // 200,000 back since, the base is -200,000 and the commission 8,000 - 10,000 = -2,000.
    // Subtracting the rounded commissions lets both rows add up exactly to that on the present
    // base. The id differs, as both rows may stand in one list.
    const openRow = {
      ...of,
      id: paid.basePaise > 0 ? `${id} back` : id,
      basePaise: basePaise - paid.basePaise,
      commissionPaise: commissionOn(basePaise) - paidRow.commissionPaise,
      paidOn: null,
    }
    const isOwnMonth = own.on.startsWith(month)
    // A paid row shows only in the month of its sale or job. An open one shows there too, and in
    // later months only if something was paid before; a charge never paid stays due in its own
    // month.
    return [
      ...(isOwnMonth && paid.basePaise > 0 ? [paidRow] : []),
      ...((isOwnMonth || paid.basePaise > 0) && openRow.basePaise !== 0 ? [openRow] : []),
    ].map((row) => ({ broker, charged, row }))
  }
  return [
    ...diamondSales(shop)
      .list()
      .flatMap((sale) => {
        const ref = `${parcels(shop).get(sale.parcelId).number} · ${caratText(sale.points)} ct`
        const back = diamondSaleBills.takenBack(shop, sale)
        const paise = worthOf(shop, diamondSaleBills, sale)
        return rowOf(sale, { kind: 'SALE', on: sale.soldOn, ref }, back, paise)
      }),
    ...diamondJobs(shop)
      .list()
      .flatMap((job) => {
        const back = diamondJobBills.takenBack(shop, job)
        const paise = worthOf(shop, diamondJobBills, job)
        return rowOf(job, { kind: 'JOB', on: job.jobOn, ref: job.process }, back, paise)
      }),
  ].toSorted((a, b) => a.row.on.localeCompare(b.row.on))
}

const sumOf = (rows: readonly Row[]): number =>
  rows.reduce((sum, { commissionPaise }) => sum + commissionPaise, 0)

const unpaid = (rows: readonly Row[]): Row[] => rows.filter((row) => row.paidOn === null)

/** Of those sales that whoever asks may see: to be paid, all of them count. */
export function brokerMonth(shop: Shop, month: string): BrokerMonth {
  const found = rowsOf(shop, month)
  // The rows come sorted by day, so the broker's name is spelled as in the earliest one. No group
  // is empty.
  const items = [...Map.groupBy(found, ({ broker }) => keyOf(broker)).values()].map((own) => {
    const rows = own.map(({ row }) => row)
    return {
      broker: own[0]!.broker,
      commissionPaise: sumOf(rows),
      duePaise: sumOf(unpaid(rows)),
      rows,
    }
  })
  return {
    items: items.toSorted((a, b) => a.broker.localeCompare(b.broker)),
    totalCommissionPaise: sumOf(found.map(({ row }) => row)),
    totalDuePaise: sumOf(unpaid(found.map(({ row }) => row))),
  }
}

interface Paid {
  brokerName: string
  month: string
  mode: BrokerPaidBy
  /** As whoever pays has seen it: another phone may have sold more since. */
  duePaise?: number | undefined
}

/** All that is due to a broker for a month, once. */
export function payBroker(shop: Shop, { brokerName, month, mode, duePaise }: Paid): void {
  const dueIn = (some: Shop) =>
    rowsOf(some, month).filter(
      ({ broker, row }) => keyOf(broker) === keyOf(brokerName) && row.paidOn === null,
    )
  // The payment covers the sales of the whole shop, also those that whoever pays may not see.
  const due = dueIn(shop.whole)
  const amountPaise = sumOf(due.map(({ row }) => row))
  // Where more came back than was earned, nothing is booked and the rows stay open, to be set
  // against a later month.
  if (amountPaise <= 0) {
    refuse(409, 'NOTHING_DUE', `Only ${formatPaise(0)} of commission is due to ${brokerName}.`)
  }
  // Compared with what the payer can see, since the sum on the screen was made from that and not
  // from the whole shop.
  if (duePaise !== undefined && duePaise !== sumOf(dueIn(shop.seen).map(({ row }) => row))) {
    refuse(
      409,
      'OTHER_COMMISSION_DUE',
      `By now ${formatPaise(amountPaise)} of commission is due to ${brokerName}. Look at it again.`,
    )
  }
  const day = indiaDay(shop.madeAt())
  const paid = { category: 'Broker commission', partyName: brokerName, amountPaise, mode, day }
  const { id: expenseId } = payOut(shop, { ...paid, notes: month })
  for (const { charged, row } of due) {
    // It keeps the base, not the commission, so that paidTo then equals the present base and no
    // open row is left. A charge has at most one open row, so none is written twice here.
    const brokerPaid = [...payoutsOf(charged), { expenseId, basePaise: row.basePaise }]
    if (row.kind === 'SALE') diamondSales(shop.whole).change(charged.id, { brokerPaid })
    else diamondJobs(shop.whole).change(charged.id, { brokerPaid })
  }
}
