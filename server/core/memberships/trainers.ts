import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { Trainer, TrainerCommission, TrainerSheet } from '#/desks/memberships/rules/classDesk'
import { bps, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { type Days, isWithin, LAST_DAY } from '../books/voucher'
import { formerShares, keepFormerShare } from '../commission/formerShares'
import { workOn } from '../commission/workOn'
import { enrolments, todayIn } from './enrolments'
import { fees, feesOf } from './feeRecords'

export const trainerInput = z.object({ name: text(60), rateBps: bps })

interface Kept extends Trainer {
  /** The day on which the share was typed; missing where it is as old as the record. */
  rateTypedOn?: string
}

export const trainers = (shop: Shop) => shop.records<Kept>('trainer', 'Trainer')

/** However a member's form has it. */
const plain = (name: string): string => name.trim().toLowerCase().replace(/\s+/g, ' ')

export function saveTrainer(shop: Shop, trainer: z.output<typeof trainerInput>): Saved<Trainer> {
  const before = trainers(shop)
    .list()
    .find(({ name }) => plain(name) === plain(trainer.name))
  if (!before) return trainers(shop).add(trainer)
  if (before.rateBps === trainer.rateBps) return trainers(shop).change(before.id, trainer)
  const { name, rateBps: bps, rateTypedOn: typedOn = indiaDay(before.createdAt) } = before
  keepFormerShare(shop, 'trainer', { name, bps, typedOn }, { name, bps: trainer.rateBps })
  const rateTypedOn = indiaDay(shop.db.now())
  return trainers(shop).change(before.id, { ...trainer, rateTypedOn })
}

/**
 * On the day of a fee's bill another trainer is a correction of that, too. From the next day on members change their
 * trainer, and what was earned stays.
 */
export function correctTrainer(shop: Shop, enrolmentId: string, trainer: string): void {
  for (const { id, invoiceId } of feesOf(shop, enrolmentId)) {
    const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
    if (bill?.status === 'ISSUED' && indiaDay(bill.invoiceDate) === todayIn(shop)) {
      fees(shop).change(id, { trainer })
    }
  }
}

/** Tells what a trainer gets of a fee of some day; undefined for whoever has no share. */
function rateFinder(shop: Shop): (name: string, day: string) => number | undefined {
  const now = trainers(shop)
    .list()
    .map(({ name, rateBps: bps }) => ({ name, bps, until: LAST_DAY }))
  const rates = Map.groupBy([...formerShares(shop, 'trainer'), ...now], ({ name }) => plain(name))
  return (name, day) => rates.get(plain(name))?.find(({ until }) => until >= day)?.bps
}

/** The issued fee bills of members who have a trainer, or had one then, with the trainer's name. */
function trainedBills(shop: Shop): Map<string, { bill: Saved<Bill>; trainer: string }> {
  const found = new Map<string, { bill: Saved<Bill>; trainer: string }>()
  for (const { id, tradeFields } of enrolments(shop).list({ where: { section: 'gym' } })) {
    for (const fee of feesOf(shop, id)) {
      const trainer = fee.trainer ?? tradeFields?.['trainerName']
      // One that was credited in full is the fee's no more, and what it had earned comes off again.
      for (const billId of [...fee.cancelledBills, fee.invoiceId]) {
        const bill = trainer && billId ? bills(shop.whole).find(billId) : null
        if (trainer && bill?.status === 'ISSUED') found.set(bill.id, { bill, trainer })
      }
    }
  }
  return found
}

/** What each trainer earns on the fees of some days, before GST; what was credited since is taken off. */
export function trainerSheet(shop: Shop, days: Days): TrainerSheet {
  const sums = new Map<
    string,
    { name: string; paise: number; earned: number; bills: Set<string> }
  >()
  const sumOf = (name: string) => {
    const sum = sums.get(plain(name)) ?? { name, paise: 0, earned: 0, bills: new Set<string>() }
    sums.set(plain(name), sum)
    return sum
  }
  const rateOf = rateFinder(shop)
  for (const { name } of trainers(shop).list()) sumOf(name)
  const trained = trainedBills(shop)
  const some = Array.from(trained.values(), ({ bill }) => bill)
  const whose = ({ id }: Saved<Bill>) => ({ personId: trained.get(id)?.trainer ?? '' })
  for (const { personId, at, day, paise, invoiceId = '' } of workOn(shop, some, whose)) {
    const sum = sumOf(personId)
    if (!isWithin(day, days)) continue
    sum.paise += paise
    sum.earned += paise * (rateOf(personId, indiaDay(at)) ?? 0)
    if (paise > 0) sum.bills.add(invoiceId)
  }
  const items = [...sums.values()]
    .map(({ name, paise, earned, bills: its }): TrainerCommission => {
      const rateBps = rateOf(name, days.to)
      return {
        name,
        rateBps: rateBps ?? 0,
        rated: rateBps !== undefined,
        billCount: its.size,
        taxablePaise: paise,
        commissionPaise: Math.round(earned / 10_000),
      }
    })
    .toSorted((a, b) => a.name.localeCompare(b.name))
  return { items, totalCommissionPaise: items.reduce((sum, one) => sum + one.commissionPaise, 0) }
}
