import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Plan, PlanBody, TermPlan } from '#/desks/retail/garments/terms/client'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { payBy } from '../bills/dueDay'
import { followBills } from '../bills/followers'
import { type BillBalance, tellTerms, unpaidBills } from '../figures/terms'
import { contacts } from '../parties/parties'
import { tellPaidBefore } from '../purchases/paidBefore'

type Kept = Plan & { contactIds: string[] }

const plans = (shop: Shop): Records<Kept> => shop.records<Kept>('termPlan', 'Payment terms')

const sent = (shop: Shop, { contactIds, ...plan }: Saved<Kept>): TermPlan => ({
  ...plan,
  contacts: [...new Set(contactIds)].flatMap((id) => {
    const contact = contacts(shop).find(id)
    return contact ? { id, name: contact.displayName } : []
  }),
})

export const termPlans = (shop: Shop): TermPlan[] =>
  plans(shop)
    .list()
    .map((plan) => sent(shop, plan))

/** A customer is on one plan, and one plan is the usual one: both leave the plan where they were. */
export function savePlan(shop: Shop, id: string | null, plan: PlanBody): TermPlan {
  const contactIds = plan.contactIds.map((one) => contacts(shop).get(one).id)
  for (const other of plans(shop).list()) {
    if (other.id === id) continue
    const kept = other.contactIds.filter((one) => !contactIds.includes(one))
    const isDefault = other.isDefault && !plan.isDefault
    if (kept.length < other.contactIds.length || isDefault !== other.isDefault) {
      plans(shop).change(other.id, { contactIds: kept, isDefault })
    }
  }
  const kept = { ...plan, contactIds }
  const saved = id === null ? plans(shop).add(kept) : plans(shop).replace(id, kept)
  tellPhones(shop)
  return sent(shop, saved)
}

/** Open bills from before there was a plan go by the present one, also on phones. */
function tellPhones({ whole: shop }: Shop): void {
  const older = unpaidBills(shop).filter(({ id }) => !billPlans(shop).find(id))
  for (const id of new Set(older.map(({ contactId }) => contactId))) tellPaidBefore(shop, id)
}

/** The plan that names a customer; whoever is on none has the usual one. */
export const ownPlan = (shop: Shop, contactId: string): Saved<Kept> | undefined =>
  plans(shop)
    .list()
    .find(({ contactIds }) => contactIds.includes(contactId))

export function leavePlan(shop: Shop, contactId: string): void {
  const plan = ownPlan(shop, contactId)
  if (!plan) return
  const contactIds = plan.contactIds.filter((one) => one !== contactId)
  plans(shop).change(plan.id, { contactIds })
}

/** Bills that were issued under it keep it. */
export function removePlan(shop: Shop, id: string): void {
  plans(shop).get(id)
  plans(shop).remove(id)
  tellPhones(shop)
}

/** Tells the plan that a customer is on now. */
function planFinder(shop: Shop): (contactId: string) => Saved<Kept> | null {
  const all = plans(shop.whole).list()
  const usual = all.find(({ isDefault }) => isDefault) ?? null
  const own = new Map(all.flatMap((plan) => plan.contactIds.map((id) => [id, plan] as const)))
  return (contactId) => own.get(contactId) ?? usual
}

/** The plan that a bill was issued under, as it was then. */
interface BillPlan extends Omit<Plan, 'isDefault'> {
  contactId: string
  /** Whoever wrote the bill named the day himself. */
  isDayTyped: boolean
}

const billPlans = (shop: Shop): Records<BillPlan> => shop.records<BillPlan>('billTerms')

const planDay = (invoiceDate: string, { netDays }: Pick<Plan, 'netDays'>): string | null =>
  addDays(indiaDay(invoiceDate), netDays)

/** The phone writes on a bill what was agreed with its customer, or what the plan said; any other day was typed. */
function isDayTyped(
  shop: Shop,
  { contactId, invoiceDate, dueDate }: Bill,
  plan: Pick<Plan, 'netDays'>,
): boolean {
  if (!dueDate) return false
  const agreed = payBy(shop, contactId, invoiceDate)
  const known = [agreed === null ? null : indiaDay(agreed), planDay(invoiceDate, plan)]
  return !known.includes(indiaDay(dueDate))
}

followBills((shop, bill, deed) => {
  const before = billPlans(shop).find(bill.id)
  if (deed === 'cancelled' && before) billPlans(shop).remove(bill.id)
  if (deed !== 'issued' && !(deed === 'changed' && before)) return
  const { contactId, invoiceDate } = bill
  const plan = before?.contactId === contactId ? before : planFinder(shop)(contactId)
  if (!plan) {
    if (before) billPlans(shop).remove(bill.id)
    return
  }
  const { name, netDays, earlyDays, earlyBps } = plan
  const isTyped = isDayTyped(shop, bill, plan)
  const named = { name, netDays, earlyDays, earlyBps, contactId, isDayTyped: isTyped }
  if (before) billPlans(shop).replace(bill.id, named)
  else billPlans(shop).add(named, bill.id)
  // The paper names the day by which the shop will ask for the money.
  const day = isTyped ? null : planDay(invoiceDate, plan)
  if (day) bills(shop).change(bill.id, { dueDate: new Date(startOfDay(day)).toISOString() })
})

export type PlanOfBill = Pick<BillPlan, 'name' | 'netDays' | 'earlyDays' | 'earlyBps'> & {
  dueDay: string
}

type Owed = Pick<BillBalance, 'id' | 'contactId' | 'day' | 'dueDay'>

/** The plans of some bills: of one from before there was any, the one that holds now. */
export function plansOfBills(shop: Shop, bills: readonly Owed[]): Map<string, PlanOfBill> {
  const kept = new Map(
    shop.whole
      .rows<{ id: string; data: string }>(
        `SELECT id, data FROM records WHERE business_id = :business AND kind = 'billTerms'
           AND id IN (SELECT value FROM json_each(:ids))`,
        { ids: JSON.stringify(bills.map(({ id }) => id)) },
      )
      .map(({ id, data }) => [id, JSON.parse(data) as BillPlan]),
  )
  const planOf = planFinder(shop)
  const isNamed = (bill: Owed) => {
    const days = contacts(shop.whole).find(bill.contactId)?.paymentTermsDays
    return bill.dueDay !== bill.day && bill.dueDay !== addDays(bill.day, days ?? 0)
  }
  return new Map(
    bills.flatMap((bill): [string, PlanOfBill][] => {
      const own = kept.get(bill.id)
      const plan = own ?? planOf(bill.contactId)
      if (!plan) return []
      const { name, netDays, earlyDays, earlyBps } = plan
      const isTyped = own ? own.isDayTyped : isNamed(bill)
      const dueDay = isTyped ? bill.dueDay : (addDays(bill.day, netDays) ?? bill.dueDay)
      return [[bill.id, { name, netDays, earlyDays, earlyBps, dueDay }]]
    }),
  )
}

tellTerms((shop, bills) => {
  // Every shop is asked this, and few sell on such terms.
  const isUsed = plans(shop.whole).first({}) ?? billPlans(shop.whole).first({})
  if (!isUsed) return new Map()
  const known = plansOfBills(shop, bills)
  return new Map([...known].map(([id, { dueDay }]) => [id, { dueDay }]))
})
