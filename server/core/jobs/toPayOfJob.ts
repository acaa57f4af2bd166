import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { onAccountOf } from '../figures/owedInAll'
import { toPayWithoutAdvance } from '../figures/terms'
import { advancesOf, waitingOf } from '../orders/advances'

/** What its customer still has to pay of a job's bill, an insurer's part left out. */
export const toPayOfJob = (
  shop: Shop,
  jobId: string,
  bill: Saved<Bill>,
  advances = advancesOf(shop, jobId),
): number =>
  Math.max(0, toPayWithoutAdvance(shop, bill) - onAccountOf(shop, bill) - waitingOf(advances))
