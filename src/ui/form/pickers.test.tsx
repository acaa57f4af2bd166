/*
 * Leads both pickers from the closed box through the sheet to the callback, under a fixed clock.
 * The callbacks are mocks that feed nothing back, so the value in the box stays the one first
 * passed in, whatever is pressed.
 */
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { DatePick } from './DatePick'
import { StatePick } from './StatePick'

// In India the next day has begun.
const evening = new Date('2026-01-04T20:00:00Z')
// 20:00 UTC is 01:30 on 5 January in India. Only `Date` is faked: timers go on running, so that
// awaited presses can finish.
beforeEach(() => vi.useFakeTimers({ now: evening, toFake: ['Date'] }))
afterEach(() => vi.useRealTimers())

function showDate(value: string, min?: string) {
  const onChange = vi.fn<(day: string) => void>()
  const user = showScreen(
    <DatePick label="Due on" hint="Any day" value={value} onChange={onChange} min={min} />,
  )
  // The box is found by its label, which stays its spoken name even when a date fills it.
  return { user, onChange, open: () => user.click(screen.getByRole('button', { name: 'Due on' })) }
}

it('offers the month of the value, and leafs across the year without choosing', async () => {
  const { user, onChange, open } = showDate('2026-01-31')
  screen.getByText('31-01-2026')
  await open()
  screen.getByText('January 2026')
  await user.click(screen.getByRole('button', { name: 'Previous' }))
  screen.getByText('December 2025')
  expect(onChange).not.toHaveBeenCalled()
  await user.click(screen.getByRole('button', { name: '25-12-2025' }))
  expect(onChange).toHaveBeenLastCalledWith('2025-12-25')
  // Picking a day closed the sheet, and its calendar went with it.
  expect(screen.queryByText('December 2025')).toBeNull()

  await open()
  // Opened again, the calendar starts from the value and not from December, where it was left.
  screen.getByText('January 2026')
  await user.click(screen.getByRole('button', { name: 'Clear' }))
  expect(onChange).toHaveBeenLastCalledWith('')
})

it('leads to a birthday by its year', async () => {
  const { user, onChange, open } = showDate('', '1988-03-01')
  await open()
  await user.click(screen.getByRole('button', { name: /January 2026/ }))
  // The first press leads from 2020 – 2039 to 2000 – 2019, the second to the page checked below.
  await user.click(screen.getByRole('button', { name: 'Previous' }))
  await user.click(screen.getByRole('button', { name: 'Previous' }))
  screen.getByText('1980 – 1999')
  // The number is a text inside its button, so the state is read from the parent.
  expect(screen.getByText('1987').parentElement?.getAttribute('aria-disabled')).toBe('true')
  await user.click(screen.getByRole('button', { name: '1990' }))
  screen.getByText('January 1990')
  await user.click(screen.getByRole('button', { name: '14-01-1990' }))
  expect(onChange).toHaveBeenLastCalledWith('1990-01-14')
})

it('knows today by India’s clock; the earliest day holds in the calendar alone', async () => {
  // 31 February does not exist, so the calendar opens at the month of today instead.
  const { user, onChange, open } = showDate('2026-02-31', '2026-01-06')
  await open()
  screen.getByText('January 2026')
  expect(screen.getByLabelText('05-01-2026').getAttribute('aria-disabled')).toBe('true')
  expect(screen.getByLabelText('06-01-2026').getAttribute('aria-disabled')).not.toBe('true')
  // The 5th is shut in the calendar by the minimum of the 6th, yet the button still reports it.
  await user.click(screen.getByRole('button', { name: 'Today' }))
  expect(onChange).toHaveBeenLastCalledWith('2026-01-05')
  await open()
  await user.click(screen.getByRole('button', { name: 'Tomorrow' }))
  expect(onChange).toHaveBeenLastCalledWith('2026-01-06')
})

// The second code is not in the list, so the hint stands where the state would.
it.each([
  ['07', '07 · Delhi'],
  ['99', 'Any state'],
])('reads the state %s as "%s"', async (value, text) => {
  const onChange = vi.fn<(code: string) => void>()
  const user = showScreen(
    <StatePick label="State" hint="Any state" value={value} onChange={onChange} />,
  )
  screen.getByText(text)
  // `clearable` was not passed, so even a filled box offers no cross.
  expect(screen.queryByRole('button', { name: 'Clear' })).toBeNull()
  await user.click(screen.getByRole('button', { name: 'State' }))
  await user.click(screen.getByRole('radio', { name: '24 · Gujarat' }))
  expect(onChange).toHaveBeenCalledWith('24')
  // No radio is left once the choice has closed the sheet.
  expect(screen.queryByRole('radio')).toBeNull()
})
