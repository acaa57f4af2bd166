import { beforeEach, expect, it, vi } from 'vitest'
import { getBusinessPreferences, saveTradePrefs } from '../billing/client'
import { store, TRADE_PREFS_KEY } from '../net/session'
import {
  cachedTradePrefs,
  changeTradePrefs,
  heldTradePrefs,
  holdCachedTradePrefs,
  refreshTradePrefs,
} from './tradePrefs'

vi.mock(import('../billing/client'), async (original) => ({
  ...(await original()),
  getBusinessPreferences: vi.fn<typeof getBusinessPreferences>(),
  saveTradePrefs: vi.fn<typeof saveTradePrefs>(),
}))
const server = vi.mocked(getBusinessPreferences)

beforeEach(() => store.set(TRADE_PREFS_KEY, '{"bill.hold":true,"a":1,"b":"yes"}'))

it('reads yes and no out of whatever is kept', async () => {
  expect(await cachedTradePrefs()).toEqual({ 'bill.hold': true })
  await store.set(TRADE_PREFS_KEY, '{half')
  expect(await cachedTradePrefs()).toEqual({})
})

it('asks once for all who ask together, and keeps the answer', async () => {
  await holdCachedTradePrefs()
  server.mockClear().mockRejectedValueOnce(new Error('offline'))
  expect(await refreshTradePrefs()).toEqual({ 'bill.hold': true })
  server.mockResolvedValueOnce({ tradePrefs: { 'bill.hold': false } })
  const [first, second] = await Promise.all([refreshTradePrefs(), refreshTradePrefs()])
  const off = { 'bill.hold': false }
  expect([first, second, heldTradePrefs()]).toEqual([off, off, off])
  expect(server).toHaveBeenCalledTimes(2)
  server.mockResolvedValueOnce({})
  await refreshTradePrefs()
  expect(await store.get(TRADE_PREFS_KEY)).toBe('{}')
})

it('does not let a reading that began earlier undo a change', async () => {
  const late = Promise.withResolvers<Awaited<ReturnType<typeof getBusinessPreferences>>>()
  server.mockReturnValueOnce(late.promise)
  const reading = refreshTradePrefs()
  vi.mocked(saveTradePrefs).mockResolvedValueOnce({ 'stock.recipes': true })
  await changeTradePrefs({ 'stock.recipes': true })
  await vi.waitFor(() => expect(server).toHaveBeenCalled())
  late.resolve({ tradePrefs: {} })
  await reading
  expect(heldTradePrefs()).toEqual({ 'stock.recipes': true })
  vi.mocked(saveTradePrefs).mockRejectedValueOnce(new Error('refused'))
  await expect(changeTradePrefs({ 'stock.recipes': false })).rejects.toThrow('refused')
  expect(heldTradePrefs()).toEqual({ 'stock.recipes': true })
})
