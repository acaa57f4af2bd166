/*
 * Checks that a slip for a sale on credit names only the money on account that went to that very
 * bill. The shop, its printer and its bill numbers are set up afresh, and the device is offline,
 * so bills are made on the phone. Bytes meant for the printer land in `slips`, where the test
 * reads them back as text. The three sales must run in this order, since each uses up what the one
 * before left.
 */
import { act } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { showScreen } from '#test/showScreen'
import { sellerCopy } from '#/billing/seller'
import { printed, textsOf } from '#test/receiptPrinter'
import { savePrinter } from '#/devices/print/printerSettings'
import { setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { database, payments } from '#/store/database'
import { keepOfflineLine } from '#/store/device/offlineLine'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { SlipPrinter } from './SlipPrinter'
import { printAfterSale } from './slips'

/**
 * `vi.mock` is lifted above the imports, so the list its factory uses is made with `vi.hoisted` to
 * exist by then.
 */
const slips = vi.hoisted(() => [] as Uint8Array[])

vi.mock('#/devices/print/printers', () => ({
  printBytes: async (bytes: Uint8Array) => {
    slips.push(bytes)
    return { ok: true }
  },
}))

beforeEach(async () => {
  slips.length = 0
  await database.reset()
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  const seller = { tradeName: 'Asha Kirana', stateCode: '24', registrationType: 'regular' }
  await sellerCopy.take(async () => ({ ...seller, gstin: '24AAAAA0000A1Z5' }))
  await keepOfflineLine({
    series: 'INVP1',
    numberFormat: '{SERIES}/{YY}/{N:4}',
    fiscalYear: '2026-27',
    nextNumber: 7,
  })
  await savePrinter({ id: 'p', name: 'PT-210', width: 58, kind: 'classic' })
  setNetworkState({ connected: false, reachable: false })
})

it('tells on the slips of sales on credit what was paid on account', async () => {
  const meena = await addCustomer({ name: 'Meena', stateCode: '24' })
  const salt = { name: 'Salt', hsnCode: '2501', unit: 'PCS', sellingPricePaise: 8_000 }
  const product = await addProduct({ ...salt, gstRateBps: 0 })
  const paid = { contact_id: meena.id, invoice_id: null, allocations: '[]' }
  // Belongs to no bill yet: the whole 13,000 paise is unapplied.
  await database.write(() =>
    payments.create({ ...paid, amount_paise: 13_000, unapplied_paise: 13_000 }),
  )
  showScreen(<SlipPrinter />)

  const slipOf = async (qty: string) => {
    const { id } = await createLocalInvoice(meena, [{ product, qty }])
    act(() => printAfterSale(id))
    // `slipOf` takes the slip out again with `pop`, so a length of one means the slip of this sale
    // and not an earlier one.
    await until(() => expect(slips).toHaveLength(1))
    const [slip] = printed(slips.pop()!, 58)
    return slip ? textsOf(slip) : []
  }
  const onAccount = expect.stringMatching(/^Paid on account/)
  // Rs.130 is on account and one salt costs Rs.80, so this bill is covered in full and Rs.50
  // remains. The next, for Rs.160, can take only that Rs.50, and the third finds nothing left.
  expect(await slipOf('1')).toContainEqual(onAccount)
  // What is known of this customer by now does not tell of the new bill.
  expect(await slipOf('2')).toContain('Paid on account         Rs.50.00')
  expect(await slipOf('1')).not.toContainEqual(onAccount)
})
