import type { Shop } from '../../../frame/shop'
import { partiesFor } from '../../banking/debts'
import type { PaidElsewhere } from '../../expenses/paidElsewhere'
import { saysNothing } from '../../expenses/saysNothing'
import { calledSo } from '../../parties/calledSo'
import { findDue, works } from './jobWork'

/** What such money is called. The job itself books it as "Job work". */
const LABOUR =
  'job work worker karigar labour wage making stitching charge sub contract contractor कारीगर मजदूरी मज़दूरी लेबर सिलाई ठेकेदार કારીગર મજૂરી લેબર સિલાઈ કોન્ટ્રાક્ટર'

/** The oldest job on which a worker of this name is owed something, else the one that he works on. */
function jobOf({ whole: shop }: Shop, name: string) {
  const called = new Set(calledSo(partiesFor(shop, 'out'), name).map(({ id }) => id))
  const own = works(shop)
    .list()
    .filter(({ contactId }) => called.has(contactId))
  const dueOn = findDue(shop)
  return own.find((work) => dueOn(work) > 0) ?? own.findLast(({ status }) => status === 'OPEN')
}

/** A cost alone would leave his labour owed. What he gets ahead of it is known to his ledger, and comes off the next. */
export const paidAsWorker: PaidElsewhere = (shop, spent) => {
  const { partyName, gstRateBps } = spent
  // On a bill with GST the tax comes on top of the labour.
  if (!partyName || gstRateBps > 0 || !saysNothing(spent, LABOUR)) return
  const work = jobOf(shop, partyName)
  if (!work) return
  return (expenseId) =>
    void works(shop.whole).change(work.id, { expenseIds: [...work.expenseIds, expenseId] })
}
