import { z } from 'zod'
import type { Trainer, TrainerCommission, TrainerSheet } from '#/desks/memberships/rules/classDesk'
import { bps, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { type Days, isWithin } from '../books/voucher'
import { workOn } from '../commission/workOn'
import { enrolments } from './enrolments'
import { feesOf } from './feeRecords'

export const trainerInput = z.object({ name: text(60), rateBps: bps })

export const trainers = (shop: Shop) => shop.records<Trainer>('trainer', 'Trainer')

/** However a member's form has it. */
const plain = (name: string): string => name.trim().toLowerCase().replace(/\s+/g, ' ')

export function saveTrainer(shop: Shop, trainer: z.output<typeof trainerInput>): Saved<Trainer> {
  const before = trainers(shop)
    .list()
    .find(({ name }) => plain(name) === plain(trainer.name))
  return before ? trainers(shop).change(before.id, trainer) : trainers(shop).add(trainer)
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
  const sums = new Map<string, { name: string; paise: number; bills: Set<string> }>()
  const sumOf = (name: string) => {
    const sum = sums.get(plain(name)) ?? { name, paise: 0, bills: new Set<string>() }
    sums.set(plain(name), sum)
    return sum
  }
  const saved = trainers(shop).list()
  for (const { name } of saved) sumOf(name)
  const trained = trainedBills(shop)
  const some = Array.from(trained.values(), ({ bill }) => bill)
  const whose = ({ id }: Saved<Bill>) => ({ personId: trained.get(id)?.trainer ?? '' })
  for (const { personId, day, paise, invoiceId = '' } of workOn(shop, some, whose)) {
    const sum = sumOf(personId)
    if (!isWithin(day, days)) continue
    sum.paise += paise
    if (paise > 0) sum.bills.add(invoiceId)
  }
  const items = [...sums]
    .map(([key, { name, paise, bills: its }]): TrainerCommission => {
      const rate = saved.find((one) => plain(one.name) === key)
      const rateBps = rate?.rateBps ?? 0
      return {
        name,
        rateBps,
        rated: rate !== undefined,
        billCount: its.size,
        taxablePaise: paise,
        commissionPaise: Math.round((paise * rateBps) / 10_000),
      }
    })
    .toSorted((a, b) => a.name.localeCompare(b.name))
  return { items, totalCommissionPaise: items.reduce((sum, one) => sum + one.commissionPaise, 0) }
}
