/*
 * Follows two paths through an open lot: a loan entered for an older day, and a cashier who tries
 * to void a repayment. Both start from openLot, which makes the depositor, the lot and its first
 * bags through the shop's endpoints. The tests then press and type on the screen as a person
 * would, and read the lot back with a GET to see what was really kept.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { shiftMonth } from '#/trade/rules/months'
import { dotted } from '#/ui/dotted'
import type { StorageLot } from './rules/lot'
import { LotView } from './parts/LotView'

/**
 * The lot may lend 150 rupees a bag and holds 800 bags, which makes 1,20,000 rupees, so the loans
 * of 50,000 in both tests stay well below the limit. The screen is not drawn here: show is given
 * back, so that a test can add entries first.
 */
async function openLot() {
  const { make, send } = await openShop('mandi', new Date().toISOString())
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi Farms' })
  const { id } = await make('/warehouse/lots', {
    depositorContactId,
    commodity: 'Potatoes',
    goodsKind: 'VEGETABLES',
    season: '2026-27',
    ratePerBagPaise: 110_00,
    loanPerBagPaise: 150_00,
    interestBps: 1250,
  })
  await send(`POST /warehouse/lots/${id}/entries`, { kind: 'IN', onDate: indiaDay(), bags: 800 })
  const show = () =>
    showScreen(
      <Desk inputs={{}} shell={{ back: vi.fn(), open: vi.fn() }}>
        <LotView id={id} onEdit={vi.fn<() => void>()} />
      </Desk>,
    )
  return { id, send, show }
}

it('lends on stored goods by cheque on an older day, and the next entry is of today', async () => {
  const { id, send, show } = await openLot()
  const user = show()
  await screen.findByText('12.5%')
  await user.click(screen.getByRole('radio', { name: 'Loan given' }))
  await user.type(screen.getByLabelText('Amount lent'), '50000')
  await user.click(screen.getByRole('radio', { name: 'Cheque' }))
  // The 10th of last month: in July 2026 this is 2026-06-10. Every month has a 10th, and a single
  // press of Previous reaches it.
  const onDate = `${shiftMonth(indiaDay().slice(0, 7), -1)}-10`
  await user.click(screen.getByRole('button', { name: 'Date' }))
  await user.click(screen.getByRole('button', { name: 'Previous' }))
  await user.click(screen.getByRole('button', { name: dayDigits(onDate) }))
  await user.click(screen.getByRole('button', { name: 'Keep this entry' }))
  // The click does not wait for the write, so the lot is fetched again until the entry is there.
  // The loan is expected first although the bags were entered before it, as its day is the older
  // one.
  await waitFor(async () => {
    const { entries = [] } = (await send<StorageLot>(`GET /warehouse/lots/${id}`)).data
    expect(entries[0]).toMatchObject({ kind: 'LOAN', source: 'CHEQUE', onDate })
  })
  // AddEntry keeps only the kind and the vehicle after a save, so the date has to fall back to
  // today.
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Date' }).textContent).toContain(
      dayDigits(indiaDay()),
    ),
  )
})

it('asks a manager before a cashier voids money that was paid back', async () => {
  const { id, send, show } = await openLot()
  for (const [kind, amountPaise] of [
    ['LOAN', 50_000_00],
    ['REPAY', 20_000_00],
  ]) {
    await send(`POST /warehouse/lots/${id}/entries`, { kind, onDate: indiaDay(), amountPaise })
  }
  const cashier = { id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true } as const
  act(() => setAtTheTill(cashier))
  // Who stands at the till is held outside the test, so it is cleared even when the test fails.
  onTestFinished(() => setAtTheTill(null))
  const { result: question } = renderHook(useQuestion)
  const user = show()
  const press = async () =>
    user.click((await screen.findAllByRole('button', { name: 'Void' })).at(-1)!)
  // The repayment is the last entry, and the button of its question lies over all.
  await press()
  // The first press brings up the box for the reason. The next two each take the last Void button
  // on the screen at that moment.
  await user.type(screen.getByLabelText('Why is this entry wrong?'), 'Typed twice')
  await press()
  await press()
  // The repayment had no interest, so 20_000_00 paise show as ₹20,000.00. The words before it are
  // the doing text that Entries passes along.
  await waitFor(() => expect(question.current?.about).toBe(dotted(['keep entries', '₹20,000.00'])))
  act(() => answerQuestion(null))
  // With null for an answer, no entry may have been voided.
  const { entries = [] } = (await send<StorageLot>(`GET /warehouse/lots/${id}`)).data
  expect(entries.filter(({ voidedAt }) => voidedAt)).toEqual([])
})
