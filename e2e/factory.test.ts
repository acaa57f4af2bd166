/*
 * Follows a factory's goods in two ways: candles made to order from a recipe, and fabric sent to a
 * dyer. The first test goes from recipe to work order, production and dispatch, each step using
 * what the one before has saved. Both type into the app and then compare its figures with those of
 * the server.
 */
import { describe, expect } from 'vitest'
import type { WorkOrderDetail } from '../src/desks/factory/client'
import type { JwChallanDetail } from '../src/desks/jobwork/client'
import { ownerOf } from '../server/demo/signIn'
import { asPerson } from './asOwner'
import { test as anyShop } from './test'

describe('a factory', () => {
  const test = anyShop.override('trade', 'manufacturing')

  test('makes candles for an order, knows what one costs, and sends them', async ({
    open,
    server,
  }) => {
    const ask = await asPerson(server.address, ownerOf('manufacturing').email)
    // The purchase price is left out for the candle, whose cost is to come from its materials and
    // not from a price.
    const item = async (name: string, unit: string, purchasePricePaise?: number) => {
      const sent = {
        name,
        unit,
        purchasePricePaise,
        hsnCode: '3406',
        defaultGstRateBps: 1800,
        sellingPricePaise: 300_00,
      }
      return (await ask<{ id: string }>('POST', '/products', sent)).id
    }
    await item('Wax', 'KGS', 140_00)
    await item('Wick', 'KGS', 260_00)
    const candle = await item('Candle', 'PCS')

    const phone = await open('full', { signedIn: true, route: { name: 'factory' } })
    // A button loses the name “Pick an item” once something is picked, so position 0 is the first
    // one still empty.
    const pick = async (name: string, at = 0) => {
      await phone.page.getByRole('button', { name: 'Pick an item' }).nth(at).click()
      await phone.press(name)
    }
    await phone.press('Recipes (BOM)')
    await phone.press('New')
    await pick('Candle')
    await phone.type('One batch makes', '80')
    await phone.press('Add a material')
    await pick('Wax')
    await phone.type('Quantity', '6.4')
    await phone.type('Wastage %', '2.5')
    await phone.press('Add a material')
    await pick('Wick')
    // Two materials now have a box of this name; the last one is the wick's.
    await phone.page.getByLabel('Quantity').last().fill('0.3')
    await phone.press('Save recipe')
    await phone.sees('one batch makes 80 PCS', '6.4 KGS (+2.5%)')

    await phone.press('Work orders')
    await phone.press('New')
    await phone.press('Choose customer')
    await phone.press('Anil Thakkar')
    await pick('Candle')
    await phone.type('Quantity', '250')
    await phone.press('Save work order')
    await phone.sees('All work orders', 'Still to make')
    await phone.type('What for', 'Pouring')
    await phone.type('Amount', '600')
    await phone.press('Add cost')
    await phone.sees('Pouring')

    await phone.press('Production')
    await phone.press('New')
    await pick('Candle')
    // Ties the production to the order; without it the order's cost and balance would not change.
    await phone.press(/^WO.*Anil Thakkar$/)
    await phone.type('Quantity made', '200')
    await phone.page.getByLabel('Wastage', { exact: true }).last().fill('0.05')
    await phone.type('Batch / lot no.', 'C-7')
    await phone.press('Post production')
    // No wax or wick was ever put in stock, so both are short, and the production is posted all
    // the same.
    await phone.sees(/^PE.*200 PCS made\. Material was short: 2\.$/)

    const { items } = await ask<{ items: { id: string; productId: string }[] }>(
      'GET',
      '/manufacturing/work-orders',
    )
    const orderId = items.find(({ productId }) => productId === candle)?.id
    const order = () => ask<WorkOrderDetail>('GET', `/manufacturing/work-orders/${orderId}`)
    // 200 pieces are 2.5 batches. Wax: 6.4 × 2.5 is 16 kg, with 2.5% wastage 16.4 kg, at ₹140
    // ₹2,296. Wick: 0.75 kg and 0.05 wasted, at ₹260 ₹208. With ₹600 for pouring that is ₹3,104,
    // or ₹15.52 a piece.
    expect((await order()).cost).toMatchObject({ totalPaise: 3_104_00, perUnitPaise: 15_52 })

    await phone.press('Factory report')
    await phone.press(/^WO.*Candle$/)
    await phone.sees('₹15.52')
    // One more than the 250 ordered, to see the warning.
    await phone.type('Quantity sent', '251')
    await phone.sees('More than is left to send on this order')
    await phone.type('Quantity sent', '150')
    await phone.press('Send and make challan')
    await phone.sees('150 PCS')
    // Of 250 ordered, 150 are sent and 100 are left to send; of 200 made, 50 are still in hand.
    expect((await order()).balance).toMatchObject({ toSend: '100.000', inHand: '50.000' })
  })

  test('tells what a dyer still has of its goods', async ({ open, server }) => {
    const ask = await asPerson(server.address, ownerOf('manufacturing').email)
    const phone = await open('counter', { signedIn: true, route: { name: 'jobwork' } })
    await phone.sees(/^JC.*Shree Chrome Plating/, '0 not back in time, 1 due within 30 days.')
    await phone.press('New')
    await phone.press('Choose supplier')
    await phone.press('Ramesh Powder Coating')
    await phone.type('Process (dyeing, plating…)', 'Dyeing')
    await phone.type('Goods', 'Grey fabric')
    await phone.type('Unit', 'KGS')
    await phone.type('Quantity', '150')
    await phone.type('Value (₹)', '42,000')
    await phone.press('Save challan')
    await phone.sees('All challans', 'Declare it')
    // Half a kilo more than the 150 sent out, to see that fractions are compared too.
    await phone.type('Quantity', '150.5')
    await phone.sees('More than is still with the job worker')
    await phone.type('Quantity', '110')
    await phone.press('Save entry')
    // 150 kg sent less 110 back leaves 40.
    await phone.sees('40 KGS')

    const { items } = await ask<{ items: JwChallanDetail[] }>('GET', '/manufacturing/jobwork')
    expect(items.find(({ process }) => process === 'Dyeing')).toMatchObject({
      stillOut: '40.000',
      status: 'OPEN',
    })
    await phone.press('ITC-04 data')
    // The value follows the quantity still out: 40 of 150 kg worth ₹42,000 is ₹11,200.
    await phone.sees('₹11,200.00')
  })
})
