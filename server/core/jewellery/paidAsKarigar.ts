import { sumOf } from '#/billing/sumOf'
import { refuse } from '../../frame/refusal'
import type { FindOwed } from '../expenses/payOwed'
import { labourDueTo } from './labourDue'
import { payLabour } from './karigarPay'

/** A karigar is paid on his jobs, the oldest first. GST excuses nothing: typed by hand, it would be paid twice. */
export const paidAsKarigar: FindOwed = ({ shop, spent, called, leftPaise }) => {
  for (const { id, displayName: name } of called) {
    const jobs = labourDueTo(shop, id)
    if (jobs.length === 0) continue
    let left = leftPaise
    const parts = jobs.flatMap(({ job, duePaise }) => {
      const amountPaise = Math.min(left, duePaise)
      left -= amountPaise
      return amountPaise > 0 ? { job, amountPaise } : []
    })
    return {
      name,
      owedPaise: sumOf(jobs, ({ duePaise }) => duePaise),
      each: jobs.map(({ duePaise }) => duePaise),
      paise: leftPaise - left,
      pay: (paise) => {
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
  return null
}
