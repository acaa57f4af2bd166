/*
 * Follows the seller's details from the server's business record into the phone's kept copy, and
 * from there to the registration that a bill of a given day bears. The business record held in
 * memory and the session are shared by all the tests here, so both are set anew before each one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { api } from '../net/client'
import { clearSession, setSession } from '../net/session'
import { noGstThen } from '../store/numbers/documentKind'
import { forgetBusiness, getBusiness } from '../store/sync/business'
import { soldByOf } from '../store/writes/giveOfflineNumber'
import { fssaiState, sellerFssai } from './fssai'
import { cachedSeller, refreshSeller, sellerCopy } from './seller'
import { gstStartDay, NO_SELLER, registrationOn, sellerName, sellerOf } from './sellerProfile'

/**
 * Only the middle part is read for the business id, so the other two can be anything.
 */
const tokenOf = (businessId: string) => `x.${btoa(JSON.stringify({ businessId }))}.x`

beforeEach(async () => {
  await setSession(tokenOf('b1'), 'refresh')
  // Otherwise a record held from an earlier test would answer in place of the mocked request.
  forgetBusiness()
})
afterEach(async () => {
  vi.restoreAllMocks()
  await clearSession()
})

it('keeps what the business record does not speak of', () => {
  const first = sellerOf(
    {
      tradeName: 'Asha Stores',
      fssaiNumber: ' 12345678901234 ',
      udyamNumber: 'U-1',
      ruleOverrides: ['FSSAI_MISSING'],
      industryType: 'kirana',
      barMode: true,
    },
    NO_SELLER,
  )
  expect(first.registrations).toEqual([
    ['Udyam', 'U-1'],
    ['FSSAI', '12345678901234'],
  ])
  // The names and the GSTIN are taken from the record even when it lacks them, so the trade name
  // becomes null. Fields such as the licences and the overrides fall back to the kept profile.
  const kept = sellerOf({ legalName: 'Asha' }, first)
  expect(kept).toEqual({ ...first, tradeName: null, legalName: 'Asha' })
  // A null that is sent is an answer, unlike a field left out: it clears the number, and an empty
  // list withdraws the override.
  expect(sellerOf({ fssaiNumber: null, ruleOverrides: [] }, first)).toMatchObject({
    registrations: [],
    fssaiNumber: null,
    fssaiOverridden: false,
  })
  expect([sellerName(first), sellerName(kept), sellerName(NO_SELLER)]).toEqual([
    'Asha Stores',
    'Asha',
    null,
  ])
})

it('sells as an unregistered shop until the registration begins', () => {
  const seller = {
    ...NO_SELLER,
    registrationType: 'regular',
    gstin: 'G',
    gstRegisteredOn: '2023-04-01T00:00:00Z',
  }
  // Days are compared as text in year-month-day order, and the first day of registration already
  // counts as registered.
  expect(registrationOn(seller, '2023-03-31')).toEqual({
    registrationType: 'unregistered',
    gstin: null,
    beforeGst: true,
  })
  expect(registrationOn(seller, '2023-04-01')).toMatchObject({ gstin: 'G', beforeGst: false })
  // A date in another form gives no start day, so no day counts as before GST.
  expect(gstStartDay({ ...seller, gstRegisteredOn: '01/04/2023' })).toBeNull()
})

it('sells what is entered late as the shop sold on that day', () => {
  // The earliest must stand first, because the first entry whose last day has not passed is the
  // one that applies.
  const formerSchemes = [
    { registrationType: 'unregistered', until: '2026-05-09' },
    { registrationType: 'regular', until: '2027-03-31' },
  ]
  const seller = sellerOf({ registrationType: 'composition', gstin: 'G', formerSchemes }, NO_SELLER)
  const on = (day: string) => registrationOn(seller, day).registrationType
  // The last day itself still belongs to the old scheme; the day after has no former entry and
  // takes the present one.
  expect(['2027-03-31', '2027-04-01'].map(on)).toEqual(['regular', 'composition'])
  // Who has left GST needs the number of then for a tax invoice: an older server does not tell it.
  const left = { ...seller, registrationType: 'unregistered', gstin: null }
  expect(registrationOn(left, '2027-03-31').registrationType).toBe('unregistered')
  const [before, last] = formerSchemes
  // With the number of then on the last entry, sellerOn can restore the registration. On
  // 2026-05-09 the entry that applies is unregistered, so the number isn't used.
  const known = { ...left, formerSchemes: [before!, { ...last!, gstin: 'G' }] }
  const sold = ['2026-05-09', '2027-03-31', '2027-04-01'].map((day) => soldByOf(known, day))
  expect(sold.map(({ registrationType, gstin }) => [registrationType, gstin])).toEqual([
    ['unregistered', null],
    ['regular', 'G'],
    ['unregistered', null],
  ])
  // What it bought before is claimed all the same.
  const then = ['2026-05-09', '2027-03-31', '2027-04-01'].map((day) => noGstThen(left, day))
  expect(then).toEqual(['unregistered', null, 'unregistered'])
})

it('asks food shops for their FSSAI number', () => {
  const shop = { trade: 'kirana', sellsFood: false, fssaiNumber: null, overridden: false }
  expect(fssaiState(shop)).toBe('missing')
  expect(fssaiState({ ...shop, overridden: true })).toBe('overridden')
  expect(fssaiState({ ...shop, fssaiNumber: ' 12345678901234 ' })).toBe('ok')
  // Blanks around the number are dropped, but one inside it makes it invalid.
  expect(fssaiState({ ...shop, fssaiNumber: '123 45678901234' })).toBe('missing')
  expect(fssaiState({ ...shop, trade: 'salon' })).toBe('not_food')
  // The sections decide before the trade does: this kirana has a delivery round and is asked only
  // once it sells food.
  const round = { ...shop, sections: ['general', 'delivery'] }
  expect(fssaiState(round)).toBe('not_food')
  expect(fssaiState({ ...round, sellsFood: true })).toBe('missing')
  const lodge = { ...shop, trade: 'restaurant', sections: ['rooms'] }
  expect(fssaiState(lodge)).toBe('not_food')
  expect(fssaiState({ ...lodge, sections: ['general', 'rooms'] })).toBe('missing')
  expect(
    sellerFssai({ ...NO_SELLER, industryType: 'restaurant', tradeSections: ['rooms'] }, false),
  ).toBe('not_food')
  // A missing industry type means that the business was never read, so nothing is asked yet; null
  // means it was read and names no trade.
  expect(sellerFssai(NO_SELLER, true)).toBe('not_food')
  expect(sellerFssai({ ...NO_SELLER, industryType: null }, true)).toBe('missing')
})

it('is refreshed from the signed-in business and survives a lost connection', async () => {
  const get = vi.spyOn(api, 'get')
  get.mockRejectedValue(new Error('offline'))
  // With nothing kept either, the empty profile is returned but not stored.
  expect(await refreshSeller()).toEqual(NO_SELLER)
  expect(await sellerCopy.kept()).toBeNull()

  // The signed-in business stands second, which shows that it is picked by id and not by place.
  get.mockResolvedValue([
    { id: 'b2', tradeName: 'Other' },
    { id: 'b1', tradeName: 'Asha Stores', stateCode: '24' },
  ])
  expect((await refreshSeller()).tradeName).toBe('Asha Stores')
  expect((await cachedSeller()).stateCode).toBe('24')

  // Without this the held record would answer, and the lost connection would not be met at all.
  forgetBusiness()
  get.mockRejectedValue(new Error('offline'))
  expect((await refreshSeller()).tradeName).toBe('Asha Stores')
})

it('drops an answer for the business that was signed in before', async () => {
  let answer = (_shops: { id: string }[]) => {}
  vi.spyOn(api, 'get').mockImplementationOnce(
    () => new Promise((resolve) => (answer = resolve as typeof answer)),
  )
  // Not awaited, so that the request is still open when the business is forgotten. The request
  // must start within this call, or answer would still be the empty function below and the promise
  // would never settle.
  const late = getBusiness()
  forgetBusiness()
  answer([{ id: 'b1' }])
  expect(await late).toBeNull()
  // The dropped answer must not be held either: the next call asks again.
  vi.spyOn(api, 'get').mockResolvedValue([{ id: 'b1', tradeName: 'Now' }])
  expect((await getBusiness())?.tradeName).toBe('Now')
})
