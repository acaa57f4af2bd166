import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, inputs } from '../bills/bills'
import { withDueDay, withDueDayOf } from '../bills/dueDay'
import type { BillInput } from '../bills/input'
import { noteVersion } from '../changes/history'
import { fieldOf, fieldsOf } from '../reports/trade/billFacts'
import { insuredPaise, insurerLine } from './insurerShare'
import { balanceDueOf, headOf, jobBills } from './jobBills'
import type { Job } from './jobs'

const withClaim = (bill: Saved<Bill>, insurerPays: string | null) => ({ ...bill, insurerPays })

/** What the head of the bill says otherwise now. What somebody has written there by hand stays, if the job says the same. */
function newHead(shop: Shop, before: Saved<Job>, after: Saved<Job>): Record<string, unknown> {
  const [was, is] = [headOf(shop, before), headOf(shop, after)]
  const names = Object.keys({ ...was, ...is }).filter((name) => was[name] !== is[name])
  return Object.fromEntries(names.map((name) => [name, is[name] ?? null]))
}

/** The labour that whoever was named on the job did is done by whoever is named now; a line may name somebody else. */
const doneAnew = <Line extends Partial<BillInput['lines'][number]>>(
  lines: readonly Line[],
  { technician: was }: Job,
  { technician: is }: Job,
): Line[] =>
  lines.map((line) =>
    line.serviceItemId && fieldOf(line, 'doneBy') === (was ?? '')
      ? { ...line, tradeFields: { ...fieldsOf(line), doneBy: is ?? null } }
      : line,
  )

/**
 * The rest is paid by the day that was agreed, or else when the event is held: both may move. A day that somebody typed
 * on the bill stays.
 */
function dueAnew(
  shop: Shop,
  [before, after]: readonly [Job, Job],
  input: BillInput,
  tradeFields: BillInput['tradeFields'],
): BillInput['dueDate'] {
  const billDay = indiaDay(input.invoiceDate)
  const [was, is] = [balanceDueOf(before, billDay), balanceDueOf(after, billDay)]
  const old = was ?? withDueDay(shop, { ...input, dueDate: null }).dueDate
  const hasOld = (Date.parse(input.dueDate ?? '') || 0) === (Date.parse(old ?? '') || 0)
  const changed = { ...input, tradeFields }
  return was !== is && hasOld
    ? withDueDay(shop, { ...changed, dueDate: is }).dueDate
    : withDueDayOf(shop, input, changed).dueDate
}

/**
 * A job card is often finished after its bill: with the next service, or who did the work. The services that are due
 * and the commission are read from the bill. Whoever could raise the insurer's part alone would hide what a customer
 * owes, and keep the cash.
 */
export function followOnBill(shop: Shop, before: Saved<Job>, after: Saved<Job>): void {
  const { whole } = shop
  const bill = jobBills.billOf(whole, after)
  // A draft is written anew.
  if (bill?.status !== 'ISSUED') return
  if (insuredPaise(after) > insuredPaise(before) && !shop.can('billing.refund')) {
    refuse(
      409,
      'CLAIM_AFTER_BILL',
      'The bill is issued, and its customer would owe less. Only someone who may refund can do that: ask the shop owner.',
    )
  }
  const head = newHead(whole, before, after)
  const isOthers = (before.technician ?? '') !== (after.technician ?? '')
  // On what it is priced from, too: the next change of the bill begins there.
  const input = inputs(whole).get(bill.id)
  const tradeFields = { ...bill.tradeFields, ...head }
  const dueDate = dueAnew(whole, [before, after], input, tradeFields)
  if (Object.keys(head).length === 0 && !isOthers && dueDate === input.dueDate) return
  const linesOf = <Line extends object>(lines: readonly Line[]) =>
    isOthers ? doneAnew(lines, before, after) : [...lines]
  inputs(whole).change(bill.id, { tradeFields, dueDate, lines: linesOf(input.lines) })
  const changed = bills(whole).change(bill.id, {
    tradeFields,
    // A plan of a cloth trader stands on the bill alone.
    ...(dueDate !== input.dueDate && { dueDate }),
    lines: linesOf(bill.lines),
  })
  const [was, is] = [insurerLine(before), insurerLine(after)]
  if (was === is) return
  noteVersion({ shop }, 'invoice', 'edit', withClaim(changed, is), { before: withClaim(bill, was) })
}
