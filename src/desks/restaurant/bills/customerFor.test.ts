/*
 * Runs the same guest through `billedName` and `customerFor` with and without the right to add
 * contacts, since the name foretold has to match the customer billed.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { database } from '#/store/database'
import { addCustomer } from '#/store/writes/parties'
import { holdTrade } from '#/trade/currentTrade'
import { billedName, customerFor } from './customerFor'

beforeEach(() => database.reset())

test('a guest becomes a customer only where the server takes new ones of this account', async () => {
  onTestFinished(() => holdTrade({}))
  await addCustomer({ name: 'Asha', phone: '9800000001' })
  // The name is asked first: `customerFor` may add the customer, who would then be found by phone.
  const billed = async (customerPhone: string) => {
    const order = { customerName: 'Kiran', customerPhone, deliveryAddress: null }
    return [await billedName(order), (await customerFor(order)).name]
  }
  holdTrade({ industryType: 'restaurant', myBoxes: ['billing.write'] })
  // A known number gives the stored name, not the one on the order; an unknown one falls to the
  // walk-in customer.
  expect([await billed('9800000001'), await billed('9800000002')]).toEqual([
    ['Asha', 'Asha'],
    [null, 'Walk-in customer'],
  ])
  holdTrade({ industryType: 'restaurant', myBoxes: ['billing.write', 'contacts.write'] })
  expect(await billed('9800000002')).toEqual(['Kiran', 'Kiran'])
  // Nobody looks for what is owed among the suppliers.
  await addCustomer({ name: 'Fresh Farms', phone: '9800000003', type: 'VENDOR' })
  expect(await billed('9800000003')).toEqual(['Kiran', 'Kiran'])
})
