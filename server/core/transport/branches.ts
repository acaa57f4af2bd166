/*
 * Keeps a shop's transport branches as records and guards their codes. Adding a branch, or
 * changing its code, first checks that no other has that code. Once a lorry receipt names the
 * branch as its booking branch, the code can no longer change, while name, address and isActive
 * still can.
 */
import { z } from 'zod'
import type { LrBranch } from '#/desks/transport/client'
import { branchCodeOk } from '#/desks/transport/rules/branchCode'
import { text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

type Branch = Omit<LrBranch, 'id'>

export const branchInput = z.object({
  name: text(80),
  code: z.string().refine(branchCodeOk, '2 to 6 capital letters or digits'),
  address: text(200).nullish(),
})

export const branchChange = branchInput.extend({ isActive: z.boolean() }).partial()

export const lrBranches = (shop: Shop): Records<Branch> =>
  shop.records<Branch>('lrBranch', 'Branch')

/**
 * The search does not look at isActive, so a branch that is switched off still holds its code.
 */
function checkFree(shop: Shop, code: string | undefined): void {
  // Two branches with one code would count on from each other's numbers.
  if (code && lrBranches(shop).first({ code })) {
    refuse(409, 'BRANCH_CODE_TAKEN', 'Another branch has this code.')
  }
}

export function addBranch(shop: Shop, branch: z.output<typeof branchInput>): Saved<Branch> {
  checkFree(shop, branch.code)
  return lrBranches(shop).add({ ...branch, isActive: true })
}

export function changeBranch(
  shop: Shop,
  id: string,
  change: z.output<typeof branchChange>,
): Saved<Branch> {
  const before = lrBranches(shop).get(id)
  // A form may send the old code along with a new name: unchanged, it must skip these checks, or
  // the branch would be refused for its own code.
  if (change.code && change.code !== before.code) {
    // Cancelled receipts count too, as their numbers were given out.
    const hasGiven = shop.row(
      `SELECT 1 FROM records WHERE business_id = :business AND kind = 'consignmentNote'
         AND json_extract(data, '$.bookingBranchId') = :id LIMIT 1`,
      { id },
    )
    if (hasGiven) {
      refuse(
        409,
        'BRANCH_CODE_USED',
        'This branch has numbered lorry receipts, so it keeps its code.',
      )
    }
    checkFree(shop, change.code)
  }
  return lrBranches(shop).change(id, change)
}
