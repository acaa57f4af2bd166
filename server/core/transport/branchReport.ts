/*
 * Adds up the lorry receipts of a span of days for each branch, and in a last row for those that
 * name none. The receipts are read once, and each row filters that same list by who booked, who
 * delivers and who collects, so one receipt can count in several rows. What is still owed comes
 * from the to-pay list, matched by receipt id.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { LrBranchRow } from '#/desks/transport/client'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { yearUpTo } from '../books/years'
import { toPayDue } from '../fleet/toPay'
import { lrBranches } from './branches'
import type { Receipt } from './lorryReceipts'

/**
 * Both end days count. They are compared as text, so they must be written year first.
 */
const receiptsOfDays = (shop: Shop, from: string, to: string): Saved<Receipt>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'consignmentNote'
         AND json_extract(data, '$.lrDate') BETWEEN :from AND :to
         AND json_extract(data, '$.status') <> 'CANCELLED'`,
      { from, to },
    )
    .map((row) => saved<Receipt>(row))

const amountOf = (receipts: readonly Receipt[]): number =>
  receipts.reduce((sum, { totalPaise }) => sum + totalPaise, 0)

/** What each office has booked, and what it has to deliver and to collect. The head office is the last row. */
export function branchReport(
  shop: Shop,
  { from, to }: { from?: string | undefined; to?: string | undefined },
): LrBranchRow[] {
  // The end is settled first, since a missing start is taken from it and not from today.
  const last = to ?? indiaDay(shop.db.now())
  const first = from ?? yearUpTo(last).from
  const receipts = receiptsOfDays(shop, first, last)
  const due = new Map(toPayDue(shop).items.map(({ id, duePaise }) => [id, duePaise]))
  const branches = [...lrBranches(shop).list(), null]
  return branches.flatMap((branch) => {
    // A receipt without a branch has undefined here and the head office row null; both become
    // null, so they match.
    const isHere = (id: string | undefined) => (id ?? null) === (branch?.id ?? null)
    const booked = receipts.filter((lr) => isHere(lr.bookingBranchId))
    const toDeliver = branch ? receipts.filter((lr) => lr.deliveryBranchId === branch.id) : []
    // Who delivers collects; where nobody was named, it is who has booked.
    const collects = receipts.filter((lr) => isHere(lr.deliveryBranchId ?? lr.bookingBranchId))
    if (booked.length + toDeliver.length + collects.length === 0) return []
    // Booked at A for B with 50000 paise still due, a receipt adds 50000 to A's bookedPaise, and
    // to B's deliverPaise and toPayPaise.
    return {
      ...(branch && { branchId: branch.id, name: branch.name, code: branch.code }),
      bookedCount: booked.length,
      bookedPaise: amountOf(booked),
      deliverCount: toDeliver.length,
      deliverPaise: amountOf(toDeliver),
      deliveredCount: toDeliver.filter(({ status }) => status === 'DELIVERED').length,
      toPayPaise: collects.reduce((sum, { id }) => sum + (due.get(id) ?? 0), 0),
    }
  })
}
