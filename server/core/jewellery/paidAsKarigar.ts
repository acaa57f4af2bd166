/*
 * Finds whether a sum being spent on a karigar pays labour that is owed to him, and splits it over
 * his jobs in the order labourDueTo gives them. The split is worked out at once, but no job is
 * paid until the returned pay is called. Null means that none of the parties called so is owed
 * labour.
 */
import { sumOf } from '#/billing/sumOf'
import { refuse } from '../../frame/refusal'
import { oneOfSeveral } from '../expenses/oneOfSeveral'
import type { FindOwed } from '../expenses/payOwed'
import { namesakeMeant } from '../parties/calledSo'
import { labourDueTo } from './labourDue'
import { payLabour } from './karigarPay'

/** A karigar is paid on his jobs, the oldest first. GST excuses nothing: typed by hand, it would be paid twice. */
export const paidAsKarigar: FindOwed = ({ shop, spent, called, leftPaise }) => {
  const due = called.flatMap((party) => {
    const jobs = labourDueTo(shop, party.id)
    const owedPaise = sumOf(jobs, ({ duePaise }) => duePaise)
    return owedPaise > 0 ? { party, jobs, owedPaise } : []
  })
  const [first] = due
  if (!first) return null
  const meant = namesakeMeant(due, called, leftPaise)
  if (!meant) {
    const each = due.flatMap(({ owedPaise, jobs }) => [
      owedPaise,
      ...jobs.map((one) => one.duePaise),
    ])
    return oneOfSeveral(first.party.displayName, leftPaise, each)
  }
  const { name, jobs, owedPaise } = meant
  // With 500 to spend on jobs due 300 and 400, the parts are 300 and 200. What exceeds all dues
  // stays in left, so paise counts only what the jobs took.
  let left = leftPaise
  const parts = jobs.flatMap(({ job, duePaise }) => {
    const amountPaise = Math.min(left, duePaise)
    left -= amountPaise
    return amountPaise > 0 ? { job, amountPaise } : []
  })
  return {
    name,
    owedPaise,
    each: jobs.map(({ duePaise }) => duePaise),
    paise: leftPaise - left,
    pay: (paise) => {
      // Checked before the first payLabour, so a refusal leaves no job paid.
      if (spent.tdsPaise > 0 && (parts.length > 1 || paise < spent.totalPaise)) {
        refuse(422, 'TDS_ON_ONE_JOB', 'TDS belongs to one job. Type the sum of that one alone.')
      }
      const { mode, day, bankAccountId } = spent
      for (const { job, amountPaise } of parts) {
        payLabour(shop, job, { amountPaise, mode, day, bankAccountId, kept: spent })
      }
    },
  }
}
