/*
 * Checks what the forms start with, and what is sent to change a party or an item. The first case
 * runs the start functions on spoken values, the second compares patches with exactly the fields
 * that were named.
 */
import { expect, it } from 'vitest'
import { itemPatchOf, partyPatchOf } from './recordPatch'
import {
  estimateStartOf,
  expenseStartOf,
  itemStartOf,
  partyStartOf,
  paiseText,
  purchaseStartOf,
  returnStartOf,
} from './recordStart'

/**
 * Its first two digits, 27, differ from the 24 that codeOf gives, so that each result shows which
 * of them decided.
 */
const GSTIN = '27AAPFU0939F1ZV'
const codeOf = (state: string) => (state === 'Gujarat' ? '24' : '')

it('starts the forms with what was said', () => {
  expect([0, 7, 1250, 100_000].map(paiseText)).toEqual(['0', '0.07', '12.50', '1000'])
  // Zero credit days must come out as "0" and not as a field left out.
  const contact = { name: 'Asha', state: 'Gujarat', creditLimitPaise: 25_050, creditDays: 0 }
  expect(partyStartOf({ contact }, codeOf)).toEqual({
    name: 'Asha',
    phone: '',
    gstin: '',
    stateCode: '24',
    creditLimit: '250.50',
    creditDays: '0',
  })
  // At the start a null MRP is dropped; in the patch further down it stays, because there it
  // clears the price.
  expect(itemStartOf({ item: { name: 'Tea', sellingPricePaise: 500, mrpPaise: null } })).toEqual({
    name: 'Tea',
    sellingPricePaise: 500,
  })
  const match = { productId: 'p1', name: 'Tea 250 g', gstRateBps: 500, invoiceLineId: 'l1' }
  const lines = [
    { match, quantity: '3', pricePaise: 50 },
    { spokenName: 'sugar', quantity: '1', unit: 'KG' },
  ]
  expect(purchaseStartOf({ spokenSupplier: 'Ravi', lines })).toMatchObject({
    vendorName: 'Ravi',
    contactId: '',
    lines: [
      { description: 'Tea 250 g', unitCost: '0.50', gstRate: '5' },
      { description: 'sugar', unitCost: '', gstRate: '', productId: '' },
    ],
  })
  expect(estimateStartOf({ lines })).toMatchObject({
    customer: null,
    rows: [{ rate: '0.50' }, { productId: null, unit: 'KG', rate: '', price: null }],
  })
  // The prefix keeps a service's id apart from an item's in the rows.
  const haircut = { match: { productId: 's1', isService: true }, quantity: '1' }
  expect(estimateStartOf({ lines: [haircut] }).rows[0]?.productId).toBe('svc:s1')
  expect(expenseStartOf({ expense: { what: 'Rent', spokenParty: 'Ravi' } })).toEqual({
    amount: '',
    category: 'Rent',
    party: 'Ravi',
  })
  expect(returnStartOf({ lines })).toEqual({ l1: '3' })
})

it('changes only what was named of a party and an item', () => {
  // The empty pincode and the number must both disappear when the address is merged.
  const old = { line1: 'Station Road', city: 'Anand', pincode: '', since: 2019 }
  const patches = [
    [{ phone: ' ', creditDays: null }, null, { phone: null, paymentTermsDays: null }],
    // A GSTIN says the state by itself, a new one and the one that is taken away.
    [{ gstin: GSTIN.toLowerCase(), state: 'Gujarat' }, null, { gstin: GSTIN, stateCode: '27' }],
    [{ gstin: '' }, GSTIN, { gstin: null, stateCode: '27' }],
    [{ state: 'Gujarat' }, null, { stateCode: '24' }],
  ] as const
  for (const [changes, gstin, patch] of patches) {
    const { billingAddress: _, ...rest } = partyPatchOf(changes, old, codeOf, gstin)
    expect(rest).toEqual(patch)
  }
  // The GSTIN on record is full and not being changed, so no state code is sent, yet the address
  // takes the new state.
  expect(partyPatchOf({ state: 'Gujarat' }, old, codeOf, GSTIN)).toEqual({
    billingAddress: { line1: 'Station Road', city: 'Anand', state: 'Gujarat' },
  })
  // A state without a code changes neither the code nor the address.
  expect(partyPatchOf({ city: ' Nadiad ', state: 'Narnia' }, old, codeOf)).toEqual({
    billingAddress: { line1: 'Station Road', city: 'Nadiad' },
  })
  expect(itemPatchOf({ name: ' Tea ', unit: ' ', hsnCode: '09024020', mrpPaise: null })).toEqual({
    name: 'Tea',
    hsnCode: '09024020',
    mrpPaise: null,
  })
  // Nine digits, a single digit and a letter each break the rule of two to eight digits.
  for (const hsnCode of ['090240201', '9', '09A2']) expect(itemPatchOf({ hsnCode })).toEqual({})
})
