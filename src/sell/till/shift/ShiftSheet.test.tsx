/*
 * Runs the shift sheet and `useMyShift` against a mocked server client, with the count of unsent
 * payments mocked too. The tests press the buttons a cashier would and then check three things:
 * the words on the screen, the bodies sent to the server and the shift id kept on the phone. The
 * pause after a question is a promise that the test ends itself, so no test waits for real time.
 * The kept id and the mocks are shared by the tests, which is why they are set again before each
 * one or inside it.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { ApiError, NetworkError } from '#/net/errors'
import { setSyncBusy } from '#/store/sync/busy'
import type { CounterSession } from '../client'
import { keepShift, keptShift } from './keptShift'
import { ShiftSheet } from './ShiftSheet'
import { useMyShift } from './useMyShift'

/**
 * `vi.mock` factories run before the imports, so the mocks they hand out have to be hoisted with
 * them.
 */
const server = vi.hoisted(() => ({
  listPosShifts: vi.fn<() => Promise<CounterSession[]>>(),
  openPosShift: vi.fn<(body: object) => Promise<CounterSession>>(),
  closePosShift: vi.fn<(id: string, body: object, keyed?: object) => Promise<CounterSession>>(),
  posShiftReport: vi.fn<(id: string) => Promise<object>>(),
}))
const unsentOfShift = vi.hoisted(() => vi.fn<() => Promise<number>>())
vi.mock('../client', () => server)
vi.mock('./unsentOfShift', () => ({ unsentOfShift }))
/**
 * Holds the resolver of the latest `wait`. Until a test calls it, the sheet stays in its pause and
 * ignores presses.
 */
const reading = vi.hoisted(() => ({ ends: () => {} }))
vi.mock('#/platform/wait', () => ({
  wait: () => new Promise<void>((end) => void (reading.ends = end)),
}))

/**
 * The server expects 116,800 paise, ₹1,168.00, in the till; the counts typed below are measured
 * against it.
 */
const shift: CounterSession = {
  id: 's1',
  status: 'OPEN',
  stationName: 'M1',
  openedAt: '2026-12-22T04:00:00Z',
  expectedCashPaise: 116_800,
}
const onShift = vi.fn<() => void>()
const open = async (rules = { askOpeningCash: true, blindClose: false }) => {
  showScreen(
    <ShiftSheet
      rules={rules}
      shop="shop"
      counterName="M1"
      online
      onClose={() => {}}
      onShift={onShift}
    />,
  )
  // Lets the first read of the shifts settle, so that the tests start after “Reading…”.
  await act(async () => {})
}
const button = (name: string) => screen.getByRole('button', { name })
/**
 * Ends the pause after a question. A second press made without it would do nothing.
 */
const readsQuestion = () => act(async () => reading.ends())

beforeEach(() => {
  // The kept id outlives a rendered sheet, and a shift left by one test would be looked for in the
  // next.
  keepShift('shop', null)
  server.listPosShifts.mockReset().mockResolvedValue([])
  server.openPosShift.mockReset().mockResolvedValue(shift)
  unsentOfShift.mockResolvedValue(0)
})

it('opens a shift with its cash and closes it with the cash counted', async () => {
  await open()
  expect(button('Open shift').getAttribute('aria-disabled')).toBe('true')
  screen.getByText('Type the cash, even if it is 0.')
  // The comma is accepted: “1,000” rupees must arrive as 100,000 paise.
  await userEvent.type(screen.getByLabelText('Cash'), '1,000')
  expect(screen.queryByText('Type the cash, even if it is 0.')).toBeNull()
  await userEvent.click(button('Open shift'))
  // 04:00 UTC is 9:30 in the morning in India, five and a half hours ahead.
  expect(await screen.findByText('Open since 9:30 am')).toBeTruthy()
  expect(server.openPosShift.mock.lastCall?.[0]).toEqual({
    stationName: 'M1',
    openingFloatPaise: 100_000,
  })
  // The id is kept at once, so sales can go under the new shift, and the owner of the sheet is
  // told one time.
  expect([keptShift('shop'), onShift.mock.calls.length]).toEqual(['s1', 1])
  expect(screen.getByText('Cash that should be in the till: ₹1,168.00')).toBeTruthy()

  // 116,000 counted less 116,800 expected is -800 paise, which the sheet words as ₹8.00 too
  // little.
  server.closePosShift.mockResolvedValue({
    ...shift,
    closingCashPaise: 116_000,
    cashVariancePaise: -800,
  })
  server.posShiftReport.mockResolvedValue({
    sales: { issuedTotalPaise: 35_400, issuedCount: 3, cancelledCount: 1 },
    tenders: [
      { mode: 'CASH', count: 2, amountPaise: 16_800 },
      { mode: 'CARD', count: 0, amountPaise: 0 },
    ],
    refundedPaise: 0,
  })
  unsentOfShift.mockResolvedValue(2)
  // Opening emptied the field, so this is 1160 and not added to the opening cash.
  await userEvent.type(screen.getByLabelText('Cash'), '1160')
  await userEvent.click(button('Close shift'))
  // With two payments unsent the first press only asks. The second press goes through although the
  // two are still unsent.
  expect(server.closePosShift).not.toHaveBeenCalled()
  expect(screen.getByText(/^2 payments of this shift have not reached the server/)).toBeTruthy()
  await readsQuestion()
  await userEvent.click(button('Close shift'))
  await screen.findByText('Shift closed')
  // The third argument is left out here; it belongs to the booking and is compared in the test of
  // a lost answer.
  expect(server.closePosShift.mock.lastCall?.slice(0, 2)).toEqual([
    's1',
    { closingCashPaise: 116_000 },
  ])
  for (const text of [
    'Shift closed',
    'Difference: ₹8.00 too little',
    'Cash that was taken or spent and written on another phone is not counted here.',
    'If nobody finds it, enter it under Expenses as “Cash short” before the next shift.',
    '3 bills · 1 cancelled',
    'Cash · 2',
  ]) {
    expect(screen.getByText(text)).toBeTruthy()
  }
  // A tender without payments and a refund of 0 get no row, and the phone forgets the shift once
  // it is closed.
  expect([
    screen.queryByText('Card · 0'),
    screen.queryByText('Refunded'),
    keptShift('shop'),
  ]).toEqual([null, null, null])
})

it('does not take a lost answer for “no shift”', async () => {
  server.listPosShifts.mockRejectedValueOnce(new NetworkError())
  await open({ askOpeningCash: false, blindClose: true })
  // With no opening cash to ask for, a shift wrongly taken as absent would offer this button ready
  // to press.
  expect(screen.queryByText('Open shift')).toBeNull()
  server.listPosShifts.mockResolvedValueOnce([shift])
  await userEvent.click(button('Try again'))
  // Closing asks for the count even where opening cash is not asked for. A blind close does not
  // tell what is expected.
  expect(button('Close shift').getAttribute('aria-disabled')).toBe('true')
  expect(screen.queryByText(/Cash that should be/)).toBeNull()
})

it('counts in the cash that reaches the server while the sheet is open', async () => {
  server.listPosShifts.mockResolvedValue([shift])
  await open()
  // A half-typed amount, to show that the new reading replaces the shift and leaves the field
  // alone.
  await userEvent.type(screen.getByLabelText('Cash'), '1,2')
  expect(screen.getByText('Cash that should be in the till: ₹1,168.00')).toBeTruthy()
  server.listPosShifts.mockResolvedValue([{ ...shift, expectedCashPaise: 120_000 }])
  // The sheet reads again when the sync stops being busy, not when it starts.
  await act(async () => {
    setSyncBusy(true)
    setSyncBusy(false)
  })
  expect(screen.getByText('Cash that should be in the till: ₹1,200.00')).toBeTruthy()
  expect(screen.getByLabelText('Cash')).toHaveProperty('value', '1,2')
})

it('asks once before a shift is closed with a digit too few', async () => {
  server.listPosShifts.mockResolvedValue([shift])
  await open()
  server.closePosShift.mockReset().mockResolvedValue({ ...shift, closingCashPaise: 11_600 })
  server.posShiftReport.mockResolvedValue({})
  // 116 rupees is 11,600 paise against 116,800 expected, far enough off to be asked about.
  await userEvent.type(screen.getByLabelText('Cash'), '116')
  await userEvent.click(button('Close shift'))
  await screen.findByText(/^₹116.00 is far from what should be in the till/)
  // The second half of a double press finds it so.
  expect(button('Close shift').getAttribute('aria-disabled')).toBe('true')
  // Whoever sees the mistake types on at once.
  await userEvent.type(screen.getByLabelText('Cash'), '0')
  // The added digit makes it 1160, which is near enough, so the next press closes without a second
  // question.
  await readsQuestion()
  expect(server.closePosShift).not.toHaveBeenCalled()
  await userEvent.click(button('Close shift'))
  await screen.findByText('Shift closed')
  expect(server.closePosShift.mock.lastCall?.[1]).toEqual({ closingCashPaise: 116_000 })
})

// A surplus is worth booking only if the shift began with counted cash and no payment is unsent. A
// shortage is advised on even with payments unsent, since those would raise the expected cash and
// make it larger.
it.each([
  // Yesterday's cash lay in the drawer, and nobody had counted it.
  { openingFloatPaise: 0, cashVariancePaise: 1_500_00, unsent: 0, advice: null },
  { openingFloatPaise: 1_500_00, cashVariancePaise: 30_00, unsent: 0, advice: /“Cash over”/ },
  // It comes with the next sync.
  { openingFloatPaise: 1_500_00, cashVariancePaise: 30_00, unsent: 1, advice: null },
  { openingFloatPaise: 0, cashVariancePaise: -30_00, unsent: 1, advice: /“Cash short”/ },
])('advises to book what no count explains: %o', async ({ unsent, advice, ...count }) => {
  server.listPosShifts.mockResolvedValue([shift])
  unsentOfShift.mockResolvedValue(unsent)
  server.closePosShift.mockReset().mockResolvedValue({ ...shift, ...count })
  server.posShiftReport.mockResolvedValue({})
  await open()
  await userEvent.type(screen.getByLabelText('Cash'), '1160')
  await userEvent.click(button('Close shift'))
  // Unsent payments bring one question first, so these rows need a second press.
  if (unsent > 0) {
    await readsQuestion()
    await userEvent.click(button('Close shift'))
  }
  await screen.findByText(/^Difference: /)
  const told = screen.queryByText(/^If nobody finds it/)?.textContent ?? null
  // A null `advice` stays null here and demands that no advice is shown at all.
  expect(told).toEqual(advice && expect.stringMatching(advice))
})

it('closes a shift once when the answer was lost', async () => {
  server.listPosShifts.mockResolvedValue([shift])
  await open()
  await userEvent.type(screen.getByLabelText('Cash'), '1160')
  // The request may have reached the server although its answer did not, so the cashier is told
  // that it is not confirmed.
  server.closePosShift.mockReset().mockRejectedValueOnce(new NetworkError())
  await userEvent.click(button('Close shift'))
  await screen.findByText(/not confirmed yet/)
  server.closePosShift.mockResolvedValueOnce({ ...shift, closingCashPaise: 116_000 })
  server.posShiftReport.mockResolvedValue({})
  await userEvent.click(button('Close shift'))
  await screen.findByText('Shift closed')
  // The third argument has to be the same on both presses, so that the repeat can be known as the
  // same closing and not as a new one.
  const [first, second] = server.closePosShift.mock.calls.map((call) => call.at(2))
  expect(first).toEqual(second)
})

it('knows the counter’s own shift, offline too', async () => {
  // The other counter's shift stands first in the list, so taking the first open one would fail
  // here.
  const other = { ...shift, id: 's2', stationName: 'M2' }
  server.listPosShifts.mockResolvedValue([other, shift])
  const { result, rerender } = renderHook(
    ({ online, changes }) => useMyShift('shop', 'M1', online, changes),
    { initialProps: { online: true, changes: 0 } },
  )
  await waitFor(() => expect(result.current).toBe('s1'))
  // A 503 says nothing about shifts, unlike a 404 or 403, so the known id must survive it.
  server.listPosShifts.mockRejectedValue(new ApiError(503, 'Busy.'))
  rerender({ online: true, changes: 1 })
  await act(async () => {})
  expect(result.current).toBe('s1')
  // Here the server does answer, and this counter's shift is not in the list. The id then goes
  // from the hook and from the phone.
  server.listPosShifts.mockResolvedValue([other])
  rerender({ online: true, changes: 2 })
  await waitFor(() => expect([result.current, keptShift('shop')]).toEqual([null, null]))
})
