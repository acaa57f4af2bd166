/*
 * Gives `deskKeep` the inventory path, one `unseen` write and one extra read.
 */
import { deskKeep, unseen } from '#/net/keep/rules/effects'

export const stock = deskKeep(
  ['/inventory'],
  {
    'POST /inventory/stock-entries': unseen('stock is kept with the items, not among the answers'),
  },
  { reads: ['/inventory/not-taken-in'] },
)
