import type { PrefKey, TradeProfile } from './tradeProfile'

/** Whether new goods of the trade are kept by batch unless somebody says otherwise, as a medicine is. */
export const startsInBatches = (
  { itemBlocks, prefs }: TradeProfile,
  prefOn: (key: PrefKey) => boolean,
): boolean => itemBlocks.includes('batch') && prefs['item.batch'] === true && prefOn('item.batch')

/** What was there before anybody kept the item by batch: no number is known of it. */
export const FIRST_BATCH = 'OPENING'
