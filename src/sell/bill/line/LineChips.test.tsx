import { screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { type BillChange, changeBill } from '../draft/changeBill'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { LineChips } from './LineChips'
import { linePropsOf, lineSetting } from './linePropsOf'

afterEach(() => database.reset())

it('asks the customer’s own price again once the item is sold by its own unit again', async () => {
  const soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 20_00,
    gstRateBps: 1800,
  })
  const unit_rates = JSON.stringify([{ unit: 'BOX', factor: '12', ratePaise: 210_00 }])
  await database.write(() => soap.update({ unit_rates }))
  const customer = await addCustomer({ name: 'Meena' })
  await createLocalInvoice(customer, [{ product: soap, qty: '1', unitPricePaise: 17_00 }])

  const row = { ...newRow(soap, '1', false), price: '17', remembered: { inclusive: false } }
  let draft: BillDraft = { ...EMPTY_DRAFT, customer, rows: [row] }
  const shop = testBillShop()
  function Chips() {
    const [now, show] = useState(draft)
    const change = (next: BillChange) => show((draft = changeBill(draft, next)))
    const section = {
      draft: now,
      shop,
      bill: deriveBill(now, shop),
      preview: null,
      change,
      pick: () => {},
    }
    return <LineChips {...linePropsOf(section, lineSetting(section), now.rows[0]!, 0)} />
  }
  const user = showScreen(<Chips />)
  const tap = async (unit: string) => user.click(await screen.findByRole('radio', { name: unit }))
  await tap('PCS')
  expect(draft.rows[0]?.price).toBe('17')
  await tap('BOX')
  expect(draft.rows[0]?.price).toBe('')
  await tap('PCS')
  await waitFor(() => expect(draft.rows[0]?.price).toBe('17'))
})
