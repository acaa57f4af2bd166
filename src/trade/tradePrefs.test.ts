/*
 * Runs the reading, refreshing and changing of a shop's trade switches against the key-value
 * store, with the two billing calls mocked. Every test starts from the same stored row, and server
 * answers are queued one call at a time. The last test holds a reading open across a change to see
 * which wins.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { getBusinessPreferences, saveTradePrefs } from '../billing/client'
import { database } from '../store/database'
import { forgetShopMemory } from '../store/owner/shopMemory'
import { cachedTradePrefs, changeTradePrefs, refreshTradePrefs } from './tradePrefs'

vi.mock(import('../billing/client'), async (original) => ({
  ...(await original()),
  getBusinessPreferences: vi.fn<typeof getBusinessPreferences>(),
  saveTradePrefs: vi.fn<typeof saveTradePrefs>(),
}))
const server = vi.mocked(getBusinessPreferences)

const KEY = 'business_preferences_v1'

beforeEach(async () => {
  // Memory is dropped first, so the next read comes from the row written below.
  await forgetShopMemory()
  // Only true and false survive a read: 1 and 'yes' drop out, leaving bill.hold alone.
  const value = { tradePrefs: { 'bill.hold': true, a: 1, b: 'yes' } }
  await database.kv.set(KEY, JSON.stringify({ shop: null, value }))
})

it('reads yes and no out of whatever is kept', async () => {
  expect(await cachedTradePrefs()).toEqual({ 'bill.hold': true })
  await forgetShopMemory()
  await database.kv.set(KEY, '{half')
  expect(await cachedTradePrefs()).toEqual({})
})

it('keeps the server’s answer, and what is there while it gives none', async () => {
  server.mockRejectedValueOnce(new Error('offline'))
  expect(await refreshTradePrefs()).toEqual({ 'bill.hold': true })
  server.mockResolvedValueOnce({ tradePrefs: { 'bill.hold': false } })
  expect(await refreshTradePrefs()).toEqual({ 'bill.hold': false })
  // An empty map is still an answer, so it replaces the kept one, unlike the failed call above.
  server.mockResolvedValueOnce({ tradePrefs: {} })
  expect([await refreshTradePrefs(), await cachedTradePrefs()]).toEqual([{}, {}])
})

it('does not let a reading that began earlier undo a change', async () => {
  const late = Promise.withResolvers<Awaited<ReturnType<typeof getBusinessPreferences>>>()
  server.mockReturnValueOnce(late.promise)
  const reading = refreshTradePrefs()
  // The request must be out before the change starts, or the reading would not be the earlier one.
  await until(() => expect(server).toHaveBeenCalled())
  vi.mocked(saveTradePrefs).mockResolvedValueOnce({ 'stock.recipes': true })
  await changeTradePrefs({ 'stock.recipes': true })
  late.resolve({ tradePrefs: {} })
  await reading
  expect(await cachedTradePrefs()).toEqual({ 'stock.recipes': true })
  vi.mocked(saveTradePrefs).mockRejectedValueOnce(new Error('refused'))
  await expect(changeTradePrefs({ 'stock.recipes': false })).rejects.toThrow('refused')
  expect(await cachedTradePrefs()).toEqual({ 'stock.recipes': true })
})
