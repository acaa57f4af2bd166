import { forgetWithShop } from '#/store/owner/shopMemory'
import type { BillDraft } from './BillDraft'
import type { BillStart } from './startBill'

interface AsideBill {
  start: BillStart
  draft: BillDraft
}

/** The bill that its maker has left for a moment, to come back to it. */
let aside: AsideBill | null = null

const SAME = ['editId', 'exchange', 'voiceDraft', 'cart'] as const satisfies (keyof BillStart)[]

/** The whole bill, prescription photo and all: the copy in the draft file is made for worse days. */
export function layBillAside(start: BillStart, draft: BillDraft): void {
  aside = { start, draft }
}

/** Gives it back once, to the screen that laid it aside. */
export function takeAsideBill(start: BillStart): BillDraft | null {
  const bill = aside
  aside = null
  return bill && SAME.every((key) => bill.start[key] === start[key]) ? bill.draft : null
}

forgetWithShop(() => {
  aside = null
})
