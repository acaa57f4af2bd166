import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from './bills'
import type { Origin } from './madeHere'

type Work = (shop: Shop, bill: Saved<Bill>) => void

const works = new Map<string, Work>()

/**
 * Whoever makes drafts of its own may have something that waits for their number, such as money that was
 * paid before. It is handed over once, when its file loads, and runs in the bill's own transaction.
 */
export function whenIssued(origin: Origin, work: Work): void {
  works.set(origin, work)
}

export const afterIssue = (shop: Shop, bill: Saved<Bill>): void =>
  works.get(bill.origin ?? '')?.(shop, bill)
