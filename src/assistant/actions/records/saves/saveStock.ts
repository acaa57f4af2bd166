/*
 * Posts a single stock entry for one item, in or out, after checking everything that can be
 * checked on the phone. The item must be found locally, be kept without batches or serial numbers,
 * and have a quantity above zero. A reason is required for goods going out and is left off for
 * goods coming in.
 */
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { postStockEntry } from '#/masters/stock/inventory/client'
import type { StockReason } from '#/masters/stock/rules/stockReason'
import { isQueued } from '#/net/keep/model'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { forForm, found } from './found'

/**
 * Whole digits with at most three decimals: "2.125" passes, while "-1", ".5" and "1.2345" do not.
 */
const QUANTITY = /^\d+(\.\d{1,3})?$/

/** Brings goods in, or takes them out other than by a sale. */
export async function saveStock(
  { item, quantity, direction }: PreparedOf<'stock'>,
  reason: StockReason | null,
  { online, keyed }: SaveContext,
): Promise<SaveResult> {
  if (!item) throw new GuideSaveError(tr('Say which item.'))
  if (!online) {
    throw new GuideSaveError(tr('Changing stock needs the internet. Nothing was changed.'))
  }
  const { productId, name } = item
  const kept = await found(findLocalProduct(productId))
  if (kept.tracksBatches || kept.tracksSerials) {
    throw forForm(tr('This item keeps batches or serial numbers. Open Stock tools to choose them.'))
  }
  const moved = (quantity ?? '').trim()
  // The pattern alone would let "0.000" through, so a digit from 1 to 9 is asked for as well.
  if (!QUANTITY.test(moved) || !/[1-9]/.test(moved)) throw forForm(tr('Say how much.'))
  const isOut = direction === 'out'
  if (isOut && !reason) throw new GuideSaveError(tr('Choose why the stock is going out.'))

  const answer = await postStockEntry(
    {
      direction: isOut ? 'OUT' : 'IN',
      ...(isOut && reason && { reason }),
      lines: [{ productId, quantity: moved }],
    },
    keyed,
  )
  // The connection can be lost after the check above, so queued is read from the answer instead of
  // being assumed false.
  return { name, queued: isQueued(answer) }
}
