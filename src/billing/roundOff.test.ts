/*
 * Checks that the round-off setting and cancelling a bill agree with the server, with the `api`
 * methods replaced by spies. The round-off tests read the answer back from the phone's copy, so
 * they also cover what is kept between calls.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { newPress } from '#/net/requestHeaders'
import { api } from '../net/client'
import { database } from '../store/database'
import { forgetShopMemory } from '../store/owner/shopMemory'
import { cancelInvoice, saveTradePrefs } from './client'
import { cachedRoundOff, refreshRoundOff, saveRoundOff } from './roundOff'

// Spies, shop memory and database are all cleared, or a setting kept by one test would answer in
// the next.
afterEach(async () => {
  vi.restoreAllMocks()
  await forgetShopMemory()
  await database.reset()
})

it('rounds bills until the shop says otherwise', async () => {
  expect(await cachedRoundOff()).toBe(true)
  const get = vi.spyOn(api, 'get')
  for (const [invoiceRoundOffEnabled, on] of [
    [false, false],
    [null, true],
    [undefined, true],
  ]) {
    // Only false turns rounding off; null after it must bring back true, both fresh and kept.
    get.mockResolvedValue({ invoiceRoundOffEnabled })
    expect(await refreshRoundOff()).toBe(on)
    expect(await cachedRoundOff()).toBe(on)
  }
})

it('changes nothing on the phone that the server did not take', async () => {
  const put = vi.spyOn(api, 'put').mockResolvedValue({})
  await saveRoundOff(false)
  put.mockRejectedValue(new Error('offline'))
  await expect(saveRoundOff(true)).rejects.toThrow('offline')
  vi.spyOn(api, 'get').mockRejectedValue(new Error('offline'))
  // The failed refresh falls back to the saved false, not to the default of true.
  expect(await refreshRoundOff()).toBe(false)
})

it('sends only the reasons that were written', async () => {
  const post = vi.spyOn(api, 'post').mockResolvedValue({})
  // A reason of blanks counts as none, so the body stays empty.
  await cancelInvoice('i1', '  ', null, await newPress())
  await cancelInvoice('i1', ' wrong item ', ' he agreed ', await newPress())
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([
    ['/invoices/i1/cancel', {}],
    ['/invoices/i1/cancel', { reason: 'wrong item', sentOverrideReason: 'he agreed' }],
  ])
  vi.spyOn(api, 'put').mockResolvedValue({})
  expect(await saveTradePrefs({ a: true })).toEqual({})
})
