import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../../frame/records'
import type { FindOwed, Owed, Payee } from '../../expenses/payOwed'
import { findDue, LABOUR, type Work, works } from './jobWork'

/** The jobs of whoever is named: of one party, where several are called so. */
function jobsOf({ shop, spent, called }: Payee): Saved<Work>[] {
  // On a bill with GST the tax comes on top of the labour.
  if (spent.gstRateBps > 0 || !shop.can('purchases.write')) return []
  const all = called.map(({ id: contactId }) => works(shop.whole).list({ where: { contactId } }))
  return all.find((own) => own.length > 0) ?? []
}

/** A cost alone would leave his labour owed. What he gets ahead of it is known to his ledger, and comes off the next. */
const noteOn =
  ({ shop }: Payee, { id, expenseIds }: Saved<Work>): Owed['pay'] =>
  (paise, spend) =>
    void works(shop.whole).change(id, { expenseIds: [...expenseIds, spend(paise, LABOUR).id] })

const nameOf = ({ called }: Payee, { contactId }: Work): string =>
  called.find(({ id }) => id === contactId)?.displayName ?? ''

/** Who works outside for the shop is paid on his jobs, the oldest first. */
export const paidAsWorker: FindOwed = (payee) => {
  const jobs = jobsOf(payee)
  if (jobs.length === 0) return null
  const dueOn = findDue(payee.shop)
  const due = jobs.filter((work) => dueOn(work) > 0)
  const [oldest] = due
  if (!oldest) return null
  const owedPaise = sumOf(due, dueOn)
  return {
    name: nameOf(payee, oldest),
    owedPaise,
    each: due.map(dueOn),
    paise: Math.min(payee.leftPaise, owedPaise),
    takesRest: 'ahead',
    pay: noteOn(payee, oldest),
  }
}

export const paidBeforeWork: FindOwed = (payee) => {
  const open = jobsOf(payee).findLast(({ status }) => status === 'OPEN')
  if (!open) return null
  const name = nameOf(payee, open)
  return {
    name,
    owedPaise: 0,
    question: `Does the next labour of ${name} take this off?`,
    paise: payee.leftPaise,
    pay: noteOn(payee, open),
  }
}
