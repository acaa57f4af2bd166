import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import { partiesFor } from '../banking/debts'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { saysNothing } from '../expenses/saysNothing'
import { calledSo } from '../parties/calledSo'
import { labourDueTo } from './labourDue'

/** The job itself books his labour under this head, so it is no other reason. */
const LABOUR = 'karigar labour making charge कारीगर मजदूरी मज़दूरी लेबर घड़ाई કારીગર મજૂરી લેબર ઘડામણ'

/** A karigar is paid on his job. GST excuses nothing: typed by hand, it would be paid twice. */
export const paidAsKarigar: PaidElsewhere = (shop, spent) => {
  const { partyName } = spent
  if (!partyName || !saysNothing(spent, LABOUR)) return
  for (const { id, displayName } of calledSo(partiesFor(shop, 'out'), partyName)) {
    const jobs = labourDueTo(shop, id)
    if (jobs.length === 0) continue
    const owed = formatPaise(sumOf(jobs, ({ duePaise }) => duePaise))
    refuse(
      409,
      'PAID_ELSEWHERE',
      `${displayName} is owed ${owed}. Pay that on job ${jobs.map(({ number }) => number).join(', ')}, then type only the rest here. If this was for something else, type what for.`,
    )
  }
}
