/*
 * Sends typed input through the add, update, delete and restore functions for parties and items,
 * then compares the rows they leave in the store. A few tests write to a row directly with
 * database.write, which puts it in a state that the checked functions would not produce, such as
 * one already synced. The database is reset before each test, so counts and lists of live rows
 * hold only what that test made.
 */
import { beforeEach, expect, it } from 'vitest'
import { customers, database, products } from '../database'
import { nextOp } from '../pendingOp'
import { cleanAutoPart } from './itemValues'
import { addProduct, applyToSizes, deleteProduct, restoreProduct, updateProduct } from './items'
import { addCustomer, deleteCustomer, restoreCustomer, updateCustomer } from './parties'
import { variantName } from '../rules/variants'

beforeEach(() => database.reset())

const asSynced = { server_id: 's1', sync_status: 'synced' }
const kurta = { name: 'Kurta', hsnCode: '6109', unit: 'PCS', sellingPricePaise: 50_000 }

// The typed state 27 loses to the 24 that starts the GSTIN. Tags that differ only in case count as
// one, and blank tags, address fields and contacts are dropped.
it('cleans what is typed of a party', async () => {
  const party = await addCustomer({
    name: ' Meena ',
    gstin: ' 24abcde1234f1z6 ',
    stateCode: '27',
    tags: ['VIP', 'vip', ' '],
    billingAddress: { line1: ' MG Road ', line2: '', city: null },
    contactPersons: [{ name: ' ' }, ...Array.from({ length: 11 }, (_, i) => ({ name: `P${i}` }))],
  })
  expect(party.raw).toMatchObject({
    name: 'Meena',
    type: 'CUSTOMER',
    gstin: '24ABCDE1234F1Z6',
    state_code: '24',
    tags: '["VIP"]',
    billing_address: '{"line1":"MG Road"}',
    sync_status: 'pending',
    pending_op: null,
  })
  // Eleven named contacts came in besides the blank one; the list is cut at ten.
  expect(party.contactPersons).toHaveLength(10)
  // Taking the GSTIN away keeps the state that came from it; the typed 27 does not return.
  await updateCustomer(party, { gstin: null })
  expect([party.gstin, party.stateCode]).toEqual([null, '24'])
})

it('refuses bad figures of a party, but not what the books already hold', async () => {
  // Each pair holds one bad field and a part of the sentence that must refuse it. The GSTIN
  // differs from the accepted one above only in its last character.
  const refusals: [Parameters<typeof addCustomer>[0], string][] = [
    [{ gstin: '24ABCDE1234F1Z5' }, 'check the last character'],
    [{ pan: 'ABC' }, 'PAN must be 10 characters'],
    [{ creditLimitPaise: -1 }, 'Credit limit must be a whole'],
    [{ paymentTermsDays: 1.5 }, 'Payment terms must be a whole'],
    [{ openingBalancePaise: 0.5 }, 'Opening balance must be'],
    [{ udyamNumber: 'UDYAM-1' }, 'Udyam number looks like'],
  ]
  for (const [input, sentence] of refusals) {
    await expect(addCustomer({ name: 'A', ...input })).rejects.toThrow(sentence)
  }
  // A limit of zero and a negative opening balance are both valid.
  const party = await addCustomer({ name: 'A', creditLimitPaise: 0, openingBalancePaise: -500 })
  // Written past the checks, so the party now holds a GSTIN that addCustomer refuses. Typing the
  // same one again, even in small letters, must not block a change of phone.
  await database.write(() => party.update({ gstin: '24ABCDE1234F1Z5' }))
  await updateCustomer(party, { gstin: '24abcde1234f1z5', phone: '98' })
  await expect(updateCustomer(party, { name: ' ' })).rejects.toThrow('A party needs a name')
  // One row in all: none of the refused parties was saved.
  expect(await customers.query().count()).toBe(1)
})

it('folds changes into what the server still has to be told', async () => {
  const party = await addCustomer({ name: 'A' })
  // The server has not heard of this party, so deleting and restoring it leaves no operation
  // behind. Once it is synced, the same two steps end as an update.
  await deleteCustomer(party)
  await restoreCustomer(party)
  expect([party.pendingOp, party.deletedAt]).toEqual([null, null])
  await database.write(() => party.update(asSynced))
  await deleteCustomer(party)
  await restoreCustomer(party)
  expect([party.pendingOp, party.syncState]).toEqual(['update', 'pending'])
  expect([nextOp('restore', 'update', true), nextOp('update', 'delete', true)]).toEqual([
    'restore',
    'delete',
  ])
})

it('keeps an item in order through its changes', async () => {
  const item = await addProduct({
    ...kurta,
    sku: 'K1',
    stock: { openingQty: '5' },
    pricing: { mrpPaise: 60_000, unitRates: [{ unit: 'BOX', factor: '10' }] },
  })
  // Rate slabs belong to an HSN code. The same code with spaces around it keeps them; the new code
  // 6203 further down clears them.
  await database.write(() => item.update({ gst_rate_slabs: '[]' }))
  await updateProduct(item, { hsnCode: ' 6109 ', sku: ' K2 ', reorderLevel: ' 2 ' })
  expect(item.raw).toMatchObject({
    sku: 'K2',
    gst_rate_slabs: '[]',
    stock_pending: '{"openingQty":"5","reorderLevel":"2"}',
    unit_rates: '[{"unit":"BOX","factor":"10"}]',
  })
  await updateProduct(item, { hsnCode: '6203', imageDataUrl: 'data:x' })
  expect([item.raw.gst_rate_slabs, item.imagePending]).toEqual([null, true])
  await updateProduct(item, { imageDataUrl: null })
  expect([item.imageUrl, item.imagePending]).toEqual([null, false])
  // Liquor overrides what comes in the same call: the code 2208 is emptied and the cess of 500
  // becomes 0.
  await updateProduct(item, { isLiquor: true, cessRateBps: 500, hsnCode: '2208' })
  expect([item.hsnCode, item.ownGstRateBps, item.ownCessRateBps]).toEqual(['', 0, 0])
  await expect(updateProduct(item, { sellingPricePaise: 0 })).rejects.toThrow('positive amount')
  // The rate board tells what an ornament costs.
  await updateProduct(item, { sellingPricePaise: 0, tradeFields: { metal: 'GOLD' } })
  // Without the metal the exemption ends, and a price of zero is refused again.
  await expect(updateProduct(item, { sellingPricePaise: 0, tradeFields: null })).rejects.toThrow(
    'positive amount',
  )
  expect(cleanAutoPart({ partNo: ' ', fits: [' Alto', 'Alto', ''], warrantyMonths: 0 })).toEqual(
    expect.objectContaining({ partNo: null, fits: ['Alto'], warrantyMonths: null }),
  )
})

it('treats sizes and colours as one family', async () => {
  const main = await addProduct(kurta)
  // A size needs a parent, and a child needs a size or a colour; either one alone is refused.
  await expect(addProduct({ ...kurta, variantSize: 'M' })).rejects.toThrow('Choose which item')
  await expect(addProduct({ ...kurta, parentProductId: main.id })).rejects.toThrow(
    'size or a colour',
  )
  const sizes = []
  for (const variantSize of ['S', 'M', 'L', 'XL']) {
    const name = variantName(main.name, variantSize, ' ')
    sizes.push(await addProduct({ ...kurta, name, variantSize, parentProductId: main.id }))
  }
  expect(sizes[0]?.name).toBe('Kurta · S')
  if (sizes[0]) await deleteProduct(sizes[0])
  // S is deleted, so M, L and XL make three. A GST rate sent alone is not written to them, though
  // they are counted; sent with a price, it is.
  expect(await applyToSizes(main, { gstRateBps: 1800 })).toBe(3)
  expect((await products.find(sizes[1]?.id ?? '')).ownGstRateBps).toBeNull()
  await applyToSizes(main, { sellingPricePaise: 70_000, gstRateBps: 1800 })
  expect((await products.find(sizes[1]?.id ?? '')).raw).toMatchObject({
    selling_price_paise: 70_000,
    gst_rate_bps: 1800,
  })
  // Deleting the main item takes its sizes along, but restoring it brings back only the item
  // itself.
  await deleteProduct(main)
  await restoreProduct(main)
  const live = (await products.query().fetch()).filter(({ deletedAt }) => deletedAt === null)
  expect(live.map(({ name }) => name)).toEqual(['Kurta'])
})
