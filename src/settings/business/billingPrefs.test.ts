/*
 * Runs the billing preferences through a stubbed `fetch` and the phone's real key-value store, to
 * show what the shop sees online, refused and with a damaged copy. The first test goes in order: a
 * good answer fills the copy, then a refusal has to leave it as it was. The second writes the copy
 * by hand and reads it back without any server.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { database } from '#/store/database'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import { cachedBillingPrefs, refreshBillingPrefs, saveBillingPrefs } from './billingPrefs'
import { BILLING_DEFAULTS } from './rules/billingPrefs'

/**
 * Answers every request alike, whatever its address or method. A second call replaces the first
 * answer, which is how one test goes from a good server to one that refuses.
 */
const server = (answer: object, status = 200) =>
  vi.stubGlobal('fetch', async () => Response.json(answer, { status }))

// The stub, the shop's memory and the database outlive a single test, so each is cleared here;
// otherwise a copy kept by one test could answer in the next.
afterEach(async () => {
  vi.unstubAllGlobals()
  await forgetShopMemory()
  await database.reset()
})

it('completes what the server says, and keeps it for when there is no server', async () => {
  server({
    partyPriceMemoryEnabled: false,
    tcsRateBps: null,
    jewelStaffMakingDiscMaxBps: 500,
    x: 1,
  })
  // The null rate comes back as its default and the unknown `x` is gone, while the two usable
  // values replace theirs.
  const fresh = {
    ...BILLING_DEFAULTS,
    partyPriceMemoryEnabled: false,
    jewelStaffMakingDiscMaxBps: 500,
  }
  expect(await refreshBillingPrefs()).toEqual(fresh)
  // From here on the server refuses both reading and saving. The refresh falls back to the copy,
  // but the save must reject with the server's own sentence, and the last line checks that BLOCK
  // did not slip into the copy.
  server({ success: false, error: 'Only the owner can do this.' }, 403)
  expect(await refreshBillingPrefs()).toEqual(fresh)
  await expect(saveBillingPrefs({ creditLimitAction: 'BLOCK' })).rejects.toThrow('Only the owner')
  expect(await cachedBillingPrefs()).toEqual(fresh)
})

// The first text does not parse at all; the other two are valid JSON but hold no record of
// preferences.
it.each(['not JSON', 'null', '[]'])('takes the defaults for the copy %s', async (kept) => {
  await database.kv.set('business_preferences_v1', kept)
  expect(await cachedBillingPrefs()).toEqual(BILLING_DEFAULTS)
})
