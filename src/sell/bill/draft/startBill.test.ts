/*
 * Opens bills through `startBill` and checks which source wins, what is refused and what is
 * dropped. The alert is replaced by a spy, so the cases also check when the user is told
 * something. Database, session and saved draft are emptied before each test, since a leftover
 * draft would be picked up by a start that is handed nothing.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { clearSession } from '#/net/session'
import { database } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { holdBillHere } from '#/sell/till/held/heldFile'
import { EMPTY_DRAFT } from './BillDraft'
import { clearDraft, saveDraft } from './draftFile'
import { heldBill } from './holdBill'
import { startBill } from './startBill'

/**
 * `vi.mock` is moved above the imports, so its spy has to be made in `vi.hoisted` to exist by
 * then.
 */
const alert = vi.hoisted(() => vi.fn<(title: string, message?: string) => void>())
vi.mock('#/platform/alert', () => ({ alert }))

let soap: Product
let meena: Customer

beforeEach(async () => {
  alert.mockClear()
  await database.reset()
  await clearSession()
  await clearDraft()
  const item = { hsnCode: '3401', unit: 'PCS', sellingPricePaise: 2000, gstRateBps: 1800 }
  soap = await addProduct({ name: 'Soap', ...item })
  meena = await addCustomer({ name: 'Meena' })
})

it('opens a bill until it has its final number', async () => {
  const line = { product: soap, qty: '2', priceIncludesTax: false }
  const bill = await createLocalInvoice(meena, [line], {})
  expect((await startBill({ editId: bill.id }))?.draft.rows).toMatchObject([{ qty: '2' }])
  expect(alert).not.toHaveBeenCalled()

  // The offline number sits inside the `bill_options` JSON; once it is there, the same call gives
  // null and an alert.
  const offline = { number: 'INVM1/26/0001' }
  await database.write(() => bill.update({ bill_options: JSON.stringify({ offline }) }))
  expect(await startBill({ editId: bill.id })).toBeNull()
  expect(alert.mock.calls).toEqual([
    [
      'This bill is already issued',
      'It has its final number. To change it, make a credit note after it syncs.',
    ],
  ])
})

it('starts with what it is handed, and with the bill left open only when there is nothing else', async () => {
  // No product has the id `gone`, so a start with both lines loses one.
  const lines = [
    { productId: soap.id, qty: '3' },
    { productId: 'gone', qty: '1' },
  ]
  // `notes: 7` is not text and comes back as '' below, while `billPct` survives.
  await saveDraft({ customerId: null, lines, texts: { billPct: '5', notes: 7 } })
  const spoken = { name: 'Comb', qty: '2', unit: null }
  const cart = { customerId: meena.id, lines: lines.slice(0, 1) }
  const voiceDraft = { ...cart, customerId: null, spokenCustomerName: 'Asha', unmatched: [spoken] }

  // The voice draft wins over the cart beside it, so Meena does not appear.
  const said = await startBill({ voiceDraft, cart })
  expect(said?.draft).toMatchObject({ customer: null, spokenName: 'Asha', leftovers: [spoken] })
  expect(alert).not.toHaveBeenCalled()
  const again = await startBill({ cart: { ...cart, lines, harvestOn: '2027-03-31' } })
  expect(again?.draft.options).toEqual({ tradeFields: { harvestOn: '2027-03-31' } })
  // A cart's loss is told at once by the alert and `leftOff` stays null; a draft picked up again
  // reports it in the result instead.
  expect(alert.mock.calls).toEqual([[expect.stringContaining('1 item of this bill')]])
  expect([again?.draft.customer?.id, again?.leftOff]).toEqual([meena.id, null])
  const walkIn = await addCustomer({ name: 'Walk-in' })
  const copied = await startBill({ cart: { ...cart, customerId: walkIn.id } })
  expect([again?.draft.isPaidNow, copied?.draft.isPaidNow]).toEqual([false, true])
  // The starts above left the saved draft alone, so it is still there to be found.
  const kept = await startBill({})
  expect(kept?.leftOff).toBe(1)
  expect(kept?.draft).toMatchObject({ rows: [{ qty: '3' }], billPct: '5', notes: '' })

  // The phone went off between saving that bill and deleting its copy.
  const line = { product: soap, qty: '3' }
  // The draft's `newId` is now the id of a bill in the database, so the draft counts as done and
  // an empty one opens.
  const { id: newId } = await createLocalInvoice(meena, [line], {})
  await saveDraft({ customerId: meena.id, lines, texts: { newId } })
  expect((await startBill({}))?.draft).toEqual(EMPTY_DRAFT)
  // Or between holding it and deleting the copy.
  const held = { ...EMPTY_DRAFT, newId: 'held', rows: kept?.draft.rows ?? [] }
  await holdBillHere(heldBill(held))
  await saveDraft({ customerId: meena.id, lines, texts: { newId: 'held' } })
  expect((await startBill({}))?.draft).toEqual(EMPTY_DRAFT)
})
