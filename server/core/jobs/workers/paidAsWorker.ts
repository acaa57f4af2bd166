import { sumOf } from '#/billing/sumOf'
import type { Saved } from '#server/frame/records'
import { oneOfSeveral } from '../../expenses/oneOfSeveral'
import type { FindOwed, Owed, Payee } from '../../expenses/payOwed'
import { namesakeMeant } from '../../parties/calledSo'
import { findDue, LABOUR, type Work, works } from './jobWork'

/** The jobs of each who is called so. */
function workersIn({ shop, spent, called }: Payee) {
  // On a bill with GST the tax comes on top of the labour.
  if (spent.gstRateBps > 0 || !shop.can('purchases.write')) return []
  return called.flatMap((party) => {
    const jobs = works(shop.whole).list({ where: { contactId: party.id } })
    return jobs.length > 0 ? { party, jobs } : []
  })
}

/** A cost alone would leave his labour owed. What he gets ahead of it is known to his ledger, and comes off the next. */
const noteOn =
  ({ shop }: Payee, { id, expenseIds }: Saved<Work>): Owed['pay'] =>
  (paise, spend) =>
    void works(shop.whole).change(id, { expenseIds: [...expenseIds, spend(paise, LABOUR).id] })

/** Who works outside for the shop is paid on his jobs, the oldest first. */
export const paidAsWorker: FindOwed = (payee) => {
  const { shop, called, leftPaise } = payee
  const workers = workersIn(payee)
  if (workers.length === 0) return null
  const dueOn = findDue(shop)
  const due = workers.flatMap(({ party, jobs }) => {
    const open = jobs.filter((work) => dueOn(work) > 0)
    const [oldest] = open
    return oldest ? { party, oldest, open, owedPaise: sumOf(open, dueOn) } : []
  })
  const [first] = due
  if (!first) return null
  const meant = namesakeMeant(due, called, leftPaise)
  if (!meant) {
    const each = due.flatMap(({ owedPaise, open }) => [owedPaise, ...open.map(dueOn)])
    return oneOfSeveral(first.party.displayName, leftPaise, each)
  }
  const { name, oldest, open, owedPaise } = meant
  return {
    name,
    owedPaise,
    each: open.map(dueOn),
    paise: Math.min(leftPaise, owedPaise),
    takesRest: 'ahead',
    pay: noteOn(payee, oldest),
  }
}

export const paidBeforeWork: FindOwed = (payee) => {
  const { called, leftPaise: paise } = payee
  const working = workersIn(payee).flatMap(({ party, jobs }) => {
    const open = jobs.findLast(({ status }) => status === 'OPEN')
    return open ? { party, open, owedPaise: 0 } : []
  })
  const [first] = working
  if (!first) return null
  const meant = namesakeMeant(working, called, paise)
  if (!meant) return oneOfSeveral(first.party.displayName, paise)
  const { name, open } = meant
  return {
    name,
    owedPaise: 0,
    question: `Does the next labour of ${name} take this off?`,
    paise,
    pay: noteOn(payee, open),
  }
}
