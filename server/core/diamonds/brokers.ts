import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import type { BrokerMonth, BrokerPaidBy } from '#/desks/jewellery/diamonds/client'
import { caratText } from '#/trade/rules/typedUnits'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import { payOut } from '../expenses/payOut'
import { type Charged, diamondJobs, diamondSales, parcels, partyOf } from './parcels'

type Row = BrokerMonth['items'][number]['rows'][number]

const keyOf = (broker: string): string => broker.trim().toLowerCase()

/** The day on which the broker had it; an expense that was cancelled has paid nobody. */
function paidOn({ whole }: Shop, { brokerExpenseId }: Charged): string | null {
  const expense = brokerExpenseId ? expenses(whole).find(brokerExpenseId) : null
  return expense && !expense.voidedAt ? expense.day : null
}

/** Whoever has had a commission keeps it: what it was for cannot go before it. */
export function checkNoCommission(shop: Shop, charged: Charged): void {
  if (paidOn(shop, charged)) {
    refuse(
      409,
      'COMMISSION_PAID',
      `${charged.brokerName} was paid a commission on this. Cancel that expense first.`,
    )
  }
}

const commissionOn = ({ amountPaise, brokerBps }: Charged): number =>
  timesOver(amountPaise, brokerBps, 10_000)

function rowsOf(shop: Shop, month: string): { broker: string; row: Row }[] {
  const rowOf = (charged: Saved<Charged>, own: Pick<Row, 'kind' | 'on' | 'ref'>) => {
    const { brokerName, voidReason } = charged
    if (!brokerName || voidReason !== null || !own.on.startsWith(month)) return []
    const row = {
      ...own,
      id: charged.id,
      party: partyOf(shop, charged),
      basePaise: charged.amountPaise,
      bps: charged.brokerBps,
      commissionPaise: commissionOn(charged),
      paidOn: paidOn(shop, charged),
    }
    return [{ broker: brokerName, row }]
  }
  return [
    ...diamondSales(shop)
      .list()
      .flatMap((sale) => {
        const ref = `${parcels(shop).get(sale.parcelId).number} · ${caratText(sale.points)} ct`
        return rowOf(sale, { kind: 'SALE', on: sale.soldOn, ref })
      }),
    ...diamondJobs(shop)
      .list()
      .flatMap((job) => rowOf(job, { kind: 'JOB', on: job.jobOn, ref: job.process })),
  ].toSorted((a, b) => a.row.on.localeCompare(b.row.on))
}

const sumOf = (rows: readonly Row[]): number =>
  rows.reduce((sum, { commissionPaise }) => sum + commissionPaise, 0)

const unpaid = (rows: readonly Row[]): Row[] => rows.filter((row) => row.paidOn === null)

/** Of those sales that whoever asks may see: to be paid, all of them count. */
export function brokerMonth(shop: Shop, month: string): BrokerMonth {
  const found = rowsOf(shop, month)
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
    unpaid(
      brokerMonth(some, month).items.find(({ broker }) => keyOf(broker) === keyOf(brokerName))
        ?.rows ?? [],
    )
  const due = dueIn(shop.whole)
  const amountPaise = sumOf(due)
  if (amountPaise === 0) {
    refuse(409, 'NOTHING_DUE', `Only ${formatPaise(0)} of commission is due to ${brokerName}.`)
  }
  if (duePaise !== undefined && duePaise !== sumOf(dueIn(shop.seen))) {
    refuse(
      409,
      'OTHER_COMMISSION_DUE',
      `By now ${formatPaise(amountPaise)} of commission is due to ${brokerName}. Look at it again.`,
    )
  }
  const day = indiaDay(shop.madeAt())
  const paid = { category: 'Broker commission', partyName: brokerName, amountPaise, mode, day }
  const { id: brokerExpenseId } = payOut(shop, { ...paid, notes: month })
  for (const { kind, id } of due) {
    if (kind === 'SALE') diamondSales(shop.whole).change(id, { brokerExpenseId })
    else diamondJobs(shop.whole).change(id, { brokerExpenseId })
  }
}
