import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import { shiftMonth } from '#/trade/rules/months'
import type { StorageLot } from './rules/lot'
import { LotView } from './parts/LotView'

it('lends on stored goods by cheque on an older day, and the next entry is of today', async () => {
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
  const user = showScreen(
    <Desk inputs={{}} shell={{ back: vi.fn(), open: vi.fn() }}>
      <LotView id={id} onEdit={vi.fn<() => void>()} />
    </Desk>,
  )
  await screen.findByText('12.5%')
  await user.click(screen.getByRole('radio', { name: 'Loan given' }))
  await user.type(screen.getByLabelText('Amount lent'), '50000')
  await user.click(screen.getByRole('radio', { name: 'Cheque' }))
  const onDate = `${shiftMonth(indiaDay().slice(0, 7), -1)}-10`
  await user.click(screen.getByRole('button', { name: 'Date' }))
  await user.click(screen.getByRole('button', { name: 'Previous' }))
  await user.click(screen.getByRole('button', { name: dayDigits(onDate) }))
  await user.click(screen.getByRole('button', { name: 'Keep this entry' }))
  await waitFor(async () => {
    const { entries = [] } = (await send<StorageLot>(`GET /warehouse/lots/${id}`)).data
    expect(entries[0]).toMatchObject({ kind: 'LOAN', source: 'CHEQUE', onDate })
  })
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Date' }).textContent).toContain(
      dayDigits(indiaDay()),
    ),
  )
})
