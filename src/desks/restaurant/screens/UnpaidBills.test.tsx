/*
 * Checks the list of unpaid bills against money that guests have paid ahead. Bills and payments
 * are made on the test server, synced into the local store, and then the real component is
 * rendered from that store.
 */
import { screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { createDraft, issueBill } from '#server/core/bills/bills'
import { takePayment } from '#server/core/payments/take'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { holdTrade } from '#/trade/currentTrade'
import { UnpaidBills } from './UnpaidBills'

const NOW = '2026-12-22T14:30:00Z'
/**
 * In paise and basis points: 300 rupees before tax, with 5% GST.
 */
const THALI = { description: 'Thali', hsnCode: '996331', unitPricePaise: 300_00, gstRateBps: 500 }

afterEach(async () => {
  holdTrade({})
  await database.reset()
})

// Three thalis are 900 rupees, and 945 with GST. Hiral's 1,200 on account covers that, so no row
// appears; Jatin's 500 leaves 445.
it('asks a guest for no more than what his money on account leaves', async () => {
  const { make, shop } = await openShop('restaurant', NOW)
  const parcelOf = async (displayName: string, onAccountPaise: number) => {
    const { id: contactId } = await make('/contacts', { displayName })
    takePayment(shop, { source: 'CASH', amountPaise: onAccountPaise, contactId })
    const draft = createDraft(shop, {
      contactId,
      invoiceDate: NOW,
      lines: [{ ...THALI, quantity: '3' }],
      tradeFields: { tableOrderId: `order of ${displayName}` },
    })
    issueBill(shop, draft.id)
  }
  await parcelOf('Hiral', 1_200_00)
  await parcelOf('Jatin', 500_00)
  await syncNow()
  // Without this right the component renders nothing.
  holdTrade({ myBoxes: ['payments.write'] })
  showScreen(<UnpaidBills now={Date.parse(NOW)} onOpen={vi.fn()} />)
  await screen.findByText('₹445.00')
  expect(screen.getAllByText(/₹/)).toHaveLength(1)
})
