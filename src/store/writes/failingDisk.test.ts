/*
 * Saves the same bill again and again while one SQLite statement fails, a later one each time, and
 * checks that the bill, its lines and its payment are stored together or not at all. The setup
 * signs in, stores a seller and turns the network off, so createLocalInvoice also goes on to
 * number the bill, and failures after the save are covered too.
 */
import { StatementSync } from 'node:sqlite'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { sellerCopy } from '#/billing/seller'
import { clearSession, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { eq } from '../clauses'
import { database, invoiceLines, invoices, payments } from '../database'
import { keepOfflineLine } from '../device/offlineLine'
import { fiscalYearOf } from '../numbers/fiscalYear'
import { createLocalInvoice } from './bills'
import { addProduct } from './items'
import { addCustomer } from './parties'
import { createPayment } from './payments'

beforeEach(async () => {
  await database.reset()
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  const seller = { tradeName: 'Asha Kirana', gstin: '24AAAAA0000A1Z5', stateCode: '24' }
  await sellerCopy.take(async () => seller)
  setNetworkState({ connected: false, reachable: false })
})
afterEach(async () => {
  vi.restoreAllMocks()
  setNetworkState({ connected: true, reachable: true })
  await clearSession()
})

/** The statement of this place fails once, as on a card that is worn out. */
function failAt(place: number): { failed: () => boolean } {
  // Shared by both methods, so a place counts statements in the order they run, whichever method
  // runs them.
  let count = 0
  for (const method of ['all', 'run'] as const) {
    const real = StatementSync.prototype[method] as (...values: unknown[]) => unknown
    vi.spyOn(StatementSync.prototype, method).mockImplementation(function (
      this: StatementSync,
      ...values: unknown[]
    ) {
      // Equality makes just one call fail: with place 3 the fourth runs normally again, so a
      // rollback can work.
      if (++count === place) throw new Error('disk I/O error')
      return real.apply(this, values) as never
    })
  }
  return { failed: () => count >= place }
}

it('saves a bill whole or not at all, and says which, whatever statement the disk refuses', async () => {
  await keepOfflineLine({
    series: 'INVP1',
    numberFormat: '{SERIES}/{YY}/{N:4}',
    fiscalYear: fiscalYearOf(),
    nextNumber: 7,
  })
  const buyer = await addCustomer({ name: 'Meena', stateCode: '24' })
  const soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 2000,
    gstRateBps: 1800,
  })

  let saved = 0
  // Ends with the first run that finishes before reaching its place; that run had no failure.
  for (let place = 1, wasHit = true; wasHit; place++) {
    const disk = failAt(place)
    const bill = await createLocalInvoice(
      buyer,
      [
        { product: soap, qty: '1' },
        { product: soap, qty: '2' },
      ],
      { alongside: (row) => void createPayment(row, 2000) },
    ).catch((error: Error) => error.message)
    // The real methods must be back before the counts below, or those queries could hit the
    // failing place themselves.
    wasHit = disk.failed()
    vi.restoreAllMocks()

    if (typeof bill === 'string') expect(bill).toMatch(/Nothing was changed/)
    else {
      // A failure while numbering comes after the save and still returns the bill, so more than
      // the last, undisturbed run can add to this.
      saved++
      expect(await invoiceLines.query(eq('invoice_id', bill.id)).count()).toBe(2)
    }
    const kept = await Promise.all([
      invoices.query().count(),
      invoiceLines.query().count(),
      payments.query().count(),
    ])
    expect(kept, `after a failure at statement ${place}`).toEqual([saved, 2 * saved, saved])
  }
  expect(saved).toBeGreaterThan(1)
  // Bills left without a number add nothing here; those that have one must not share it.
  const numbers = (await invoices.query().fetch()).flatMap((b) => b.offlineNumber?.sequence ?? [])
  expect(new Set(numbers).size).toBe(numbers.length)
})
