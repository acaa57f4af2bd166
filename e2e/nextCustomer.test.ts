import { expect } from 'vitest'
import { textsOf } from '../scripts/test/receiptPrinter'
import { asOwner } from './asOwner'
import { ReceiptPrinter } from './ReceiptPrinter'
import { test } from './test'

const BISCUITS = '8900000100019'
const SOAP = '8900000100026'

interface Booked {
  status: string
  lines: { quantity: string }[]
  balanceDuePaise: number
}

test('nothing of one customer is left for the next', async ({ open, server }) => {
  const ask = await asOwner(server.address)
  const { config, version } = await ask<{ config: { rules: object }; version: number }>(
    'GET',
    '/pos/config',
  )
  const rules = { ...config.rules, printAfterPay: 'always' }
  await ask('PUT', '/pos/config', { config: { ...config, rules }, version })
  const till = await open('counter', { size: 'tablet', signedIn: true })
  const printer = await ReceiptPrinter.at(till.page)
  await till.press(/^Ravi/)
  await till.type('PIN', '730915')
  await till.press('Unlock')
  await till.press(/^Menu/)
  await till.press('Printer')
  await till.press('Find printers')
  await till.press('Bluetooth')
  await till.press('Close')

  // The slip comes by itself, while the next customer's packets are read.
  await till.scan(BISCUITS)
  await till.press(/^Pay/)
  await till.press('Exact')
  await till.press(/^Save sale/)
  await till.sees('Sale saved')
  for (const _ of [1, 2, 3]) await till.scan(BISCUITS)
  await expect.poll(() => till.page.getByLabel('Quantity').inputValue()).toBe('3')
  await expect.poll(() => printer.hasPrinted()).toBe(true)
  const slips = await printer.slips(58)
  expect([slips.length, slips.flatMap(textsOf).join('\n')]).toEqual([
    1,
    expect.stringContaining('Biscuits'),
  ])

  // On the page of a bill a packet begins the next sale.
  await till.press('Clear')
  await till.press(/^Menu/)
  await till.press('Bills')
  await till.press(/^INV/)
  for (const packet of [SOAP, BISCUITS, BISCUITS, BISCUITS]) await till.scan(packet)
  const quantities = () =>
    till.page
      .getByLabel('Quantity')
      .evaluateAll((boxes) => boxes.map((box) => (box as HTMLInputElement).value))
  await expect.poll(quantities).toEqual(['1', '3'])
  // Some press everything twice: the second one is for nothing that comes to lie under the finger.
  await till.pressTwice('Remove', () => expect.poll(quantities).toEqual(['3']))

  // A payment code that nobody paid leaves no bill.
  await till.press(/^Pay/)
  await till.press('UPI')
  await till.pressTwice('Show QR', () => till.sees('Confirm only when the money has arrived.'))
  await till.press('Cancel')
  await till.scan(BISCUITS)
  await till.page.getByRole('button', { name: /^Pay ₹/ }).dblclick()
  await till.press('Cash')
  await till.press('Exact')
  await till.press(/^Save sale/)
  await till.page.getByRole('button', { name: 'New sale' }).dblclick()
  await till.sees('Scan or tap an item to start a sale.')
  // A bill that had reached the books before it was given up stands there as cancelled.
  const standing = async () => {
    const { items } = await ask<{ items: Booked[] }>('GET', '/invoices')
    return items
      .filter(({ status }) => status !== 'CANCELLED')
      .map(({ status, lines, balanceDuePaise }) => [status, lines[0]?.quantity, balanceDuePaise])
  }
  await expect.poll(standing).toEqual([
    ['ISSUED', '4', 0],
    ['ISSUED', '1', 0],
  ])
})
