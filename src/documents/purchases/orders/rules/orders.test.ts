/*
 * Checks the two pure rules around an order: what a bill written from it starts with, and which
 * typed rows are sent.
 */
import { expect, it } from 'vitest'
import type { PurchaseOrder } from '#/documents/purchases/client'
import { billOfOrder } from './billOfOrder'
import { orderLines } from './newOrder'

/**
 * The received quantity is left off the line when not given, as on an order without progress.
 */
const line = (description: string, quantity: string, receivedQuantity?: string) => ({
  id: description,
  description,
  quantity,
  unitCostPaise: 100,
  hsnCode: null,
  ...(receivedQuantity !== undefined && { receivedQuantity }),
})
const order = (lines: PurchaseOrder['lines']): PurchaseOrder => ({
  id: 'o1',
  orderNumber: 'PO-1',
  vendorName: 'Patel',
  orderDate: '2026-12-20',
  status: 'OPEN',
  lines,
})

it('starts the next bill of an order with what is still to come', () => {
  const ordered = order([line('Kettle', '20.000'), line('Pan', '6')])
  const progress = (...lines: ReturnType<typeof line>[]) => ({
    ...ordered,
    lines,
    committedPaise: 0,
    receivedQuantity: '0',
    bills: [],
  })
  const quantities = (came?: ReturnType<typeof progress>) =>
    billOfOrder(ordered, came).lines.map((one) => `${one.quantity} ${one.description}`)
  // Without progress the ordered quantities are used, with trailing zeros dropped.
  expect(quantities()).toEqual(['20 Kettle', '6 Pan'])
  // 20 less 12 leaves 8 kettles; all 6 pans came, so their line goes.
  expect(quantities(progress(line('Kettle', '20', '12'), line('Pan', '6', '6')))).toEqual([
    '8 Kettle',
  ])
  // The pan line does not say what came, so it counts in full.
  expect(quantities(progress(line('Kettle', '20', '0'), line('Pan', '10.500')))).toEqual([
    '20 Kettle',
    '10.5 Pan',
  ])
})

it('leaves out the rows of an order that stayed empty', () => {
  const row = (item: string, qty: string, rate: string) => ({ key: 1, item, qty, rate })
  // ₹1,250.50 becomes 125050 paise, and an empty rate becomes 0.
  expect(
    orderLines([row('Soap ', '12', '1,250.50'), row('', ' ', ''), row('Oil', '2', '')]),
  ).toEqual([
    { description: 'Soap', quantity: '12', unitCostPaise: 125_050 },
    { description: 'Oil', quantity: '2', unitCostPaise: 0 },
  ])
  // A comma is accepted in a rate but not in a quantity.
  expect(orderLines([row('Soap', '1', ''), row('Oil', '1,5', '')])).toMatch(
    /^Item 2: type how many/,
  )
  expect(orderLines([row('', '', '')])).toBe('Say what to send, and how many.')
})
