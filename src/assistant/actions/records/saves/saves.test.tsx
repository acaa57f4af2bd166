/*
 * Runs the item, business and numbering saves against a test shop and the local database. The
 * cases cover what must be refused and sent to a form, what may be done offline, and what is
 * stored afterwards. Several of them look at the stored state after a refusal, to prove that
 * nothing was half saved. The database is reset before each test, so each one opens its own shop.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { EXAMPLE_ACTIONS } from '#/assistant/rules/exampleReplies'
import type { BusinessFields, ItemFields } from '#/assistant/rules/preparedAction'
import { newPress } from '#/net/requestHeaders'
import type { BusinessProfile } from '#/settings/business/rules/businessProfile'
import { database, products } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { openShop } from '#test/shop'
import { saveBusiness } from './saveBusiness'
import { type ItemContext, saveEditItem, saveNewItem } from './saveItem'
import { saveNumbering } from './saveNumbering'

// Syncing is replaced by a call that does nothing, so local writes stay as the tests left them.
vi.mock('#/store/sync/syncNow', () => ({ syncNow: async () => undefined }))

const keyed = { headers: { 'Idempotency-Key': 'k-1' } }
/**
 * An online grocery shop with no demand on the length of HSN codes; each test overrides only what
 * it is about.
 */
const context = (changes: Partial<ItemContext> = {}): ItemContext => ({
  online: true,
  keyed,
  trade: 'kirana',
  defaultUnit: 'PCS',
  hsnDigits: 0,
  inBatches: false,
  ...changes,
})
/**
 * Matches any refusal that sends the person to a form, without tying the test to its words.
 */
const NEEDS_FORM = { needsForm: true }

beforeEach(() => database.reset())

it('adds no item whose GST rate it would have to guess', async () => {
  await openShop()
  const add = (item: Omit<ItemFields, 'name'>, changes?: Partial<ItemContext>) =>
    saveNewItem(
      { ...EXAMPLE_ACTIONS.item, item: { name: 'Poha', sellingPricePaise: 5500, ...item } },
      context(changes),
    )
  const offline = { online: false }
  // Four ways to have no certain rate: no code, a code of five digits, four digits where the shop
  // wants six, and a sound code with no connection to look it up.
  await expect(add({})).rejects.toMatchObject(NEEDS_FORM)
  await expect(add({ hsnCode: '19041' })).rejects.toMatchObject(NEEDS_FORM)
  await expect(add({ hsnCode: '1904' }, { hsnDigits: 6 })).rejects.toMatchObject(NEEDS_FORM)
  await expect(add({ hsnCode: '1904' }, offline)).rejects.toMatchObject(NEEDS_FORM)
  // The refusals must come before the write, so the table is still empty.
  expect(await products.query().fetch()).toEqual([])
  // A dish is served at the restaurant's own rate, which the phone knows.
  await add({ unit: 'plate' }, { ...offline, trade: 'restaurant' })
  // The dish was added offline with no code given: code and rate come from the restaurant trade,
  // and "plate" is stored as PLT.
  const [dish] = await products.query().fetch()
  expect(dish).toMatchObject({ hsnCode: '996331', unit: 'PLT', gstRateBps: 500 })
  // Timber is sold by the cubic foot, which shops add themselves; no other word is a unit.
  await database.reset()
  const timber = { trade: 'retail', defaultUnit: 'PCS' }
  await add({ hsnCode: '4407', unit: 'CFT' }, timber)
  await add({ hsnCode: '4407', unit: 'SHEET' }, timber)
  // CFT is kept as said, while SHEET is not known and falls back to the default unit, PCS.
  expect((await products.query().fetch()).map(({ unit }) => unit)).toEqual(['CFT', 'PCS'])
})

it('changes a price offline, but no code', async () => {
  await openShop()
  const rice = { name: 'Rice', hsnCode: '1006', unit: 'KGS', sellingPricePaise: 6000 }
  const { id } = await addProduct({ ...rice, gstRateBps: 500 })
  const offline = context({ online: false })
  const change = (changes: ItemFields) => saveEditItem(id, changes, offline)
  // A new code would need its GST rate looked up, which cannot be done offline.
  await expect(change({ hsnCode: '1904' })).rejects.toMatchObject(NEEDS_FORM)
  await expect(change({})).rejects.toThrow('Nothing to change.')
  // The code equals the stored one and "kilo" reads as KGS, so only the price really changes and
  // the save goes through offline.
  expect(await change({ hsnCode: '1006', sellingPricePaise: 6500, unit: 'kilo' })).toEqual({
    name: 'Rice',
    queued: true,
  })
  expect(await products.find(id)).toMatchObject({
    sellingPricePaise: 6500,
    gstRateBps: 500,
    unit: 'KGS',
  })
  // An id that is not on the phone is reported as such, even though the change is empty too.
  await expect(saveEditItem('gone', {}, offline)).rejects.toMatchObject({ notHere: true })
})

it('takes the PAN out of a new GSTIN, unless the shop has entered another one', async () => {
  const { shop, send } = await openShop()
  const path = `/businesses/${shop.id}`
  const change = (changes: BusinessFields) =>
    saveBusiness({ ...EXAMPLE_ACTIONS.edit_business, changes }, { online: true })
  const now = async () => (await send<BusinessProfile>(`GET ${path}`)).data
  // Start with a PAN that agrees with the GSTIN, so that it may be replaced along with it.
  await send(`PATCH ${path}`, { gstin: '24AAKFS4821M1ZW', pan: 'AAKFS4821M' })
  // Characters 3 to 12 of a GSTIN are the PAN, so 24AAKCA7781P1ZX yields AAKCA7781P. The lower
  // case input also shows that capitals are made on the way.
  await change({ gstin: '24aakca7781p1zx', pincode: '380015', state: 'gujarat' })
  expect(await now()).toMatchObject({ pan: 'AAKCA7781P', pincode: '380015' })

  // This PAN no longer matches the GSTIN, so the next GSTIN must not overwrite it.
  await send(`PATCH ${path}`, { pan: 'ABCDE1234F' })
  await expect(change({ gstin: '24AAKFS4821M1ZW' })).rejects.toMatchObject(NEEDS_FORM)
  await expect(change({ state: 'Gujrat' })).rejects.toThrow('"Gujrat" is not in the list of states')
  await expect(change({ email: 'nobody' })).rejects.toMatchObject(NEEDS_FORM)
  // After three refusals both the GSTIN and the separately entered PAN are as they were.
  expect(await now()).toMatchObject({ gstin: '24AAKCA7781P1ZX', pan: 'ABCDE1234F' })
})

it('prints the next bill with its new prefix', async () => {
  const { send } = await openShop()
  const numbers = { docType: 'invoice', changes: { prefix: 'gs', next: 101 } }
  await saveNumbering(
    { ...EXAMPLE_ACTIONS.edit_numbering, ...numbers },
    { online: true, keyed: await newPress() },
  )
  const { data } = await send<{ documents: { next: string }[] }>('GET /numbering-series')
  // The prefix comes out in capitals and 101 is padded to 0101. The year is matched by pattern, so
  // the test does not depend on the day it runs.
  expect(data.documents[0]?.next).toMatch(/^GS\/\d\d-\d\d\/0101$/)
})
