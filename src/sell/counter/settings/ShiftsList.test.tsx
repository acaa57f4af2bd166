/*
 * Takes one shift through the shop's API (open, cash payment, close), then reads it back in the
 * rendered list and its report. The hint to book the shortage must show while the shift is the
 * last one at its station, and be gone once another is opened there.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ShiftsList } from './ShiftsList'

it('tells the owner on which day a till was short, and by how much', async () => {
  const { make, send, clock } = await openShop('kirana', '2026-12-22T04:00:00Z')
  const opened = { stationName: 'M1', openingFloatPaise: 750_00 }
  const { id: counterSessionId } = await make('/pos-counter-sessions', opened)
  // The till should now hold 750.00 + 2,340.00 = 3,090.00; the 2,910.00 counted below leaves it
  // 180.00 short.
  await make('/payments', { source: 'CASH', amountPaise: 2_340_00, counterSessionId })
  const closed = { closingCashPaise: 2_910_00 }
  await send(`POST /pos-counter-sessions/${counterSessionId}/close`, closed)
  const user = showScreen(<ShiftsList />)
  await screen.findByText(/^22 Dec.* 9:30 am · Opened with ₹750\.00$/)
  screen.getByText('Difference: ₹180.00 too little')
  await user.click(screen.getByRole('button', { name: 'Report' }))
  for (const text of ['Cash that should be in the till: ₹3,090.00', 'Counted: ₹2,910.00']) {
    await screen.findByText(text)
  }
  await screen.findByText('Cash taken')
  const toBook = () => screen.queryByText(/enter it under Expenses as “Cash short”/) !== null
  expect(toBook()).toBe(true)

  // By now the next shift would pay for it.
  cleanup()
  // The list compares opening times, so the second shift must open later than the first.
  clock.now += 60_000
  await make('/pos-counter-sessions', opened)
  showScreen(<ShiftsList />)
  const [, older] = await screen.findAllByRole('button', { name: 'Report' })
  await user.click(older!)
  await screen.findByText('Cash taken')
  expect(toBook()).toBe(false)
})
