/*
 * Checks the bill discount sheet from the outside: what is typed, what reaches onApply and which
 * sentence is shown. One mock serves both tests, so each sets its answer before opening the sheet.
 */
import { screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import type { CartDiscount } from '#/sell/till/rules/cart'
import { DiscountSheet } from './DiscountSheet'

/**
 * Resolves to null when the discount is taken and to a sentence when it is refused.
 */
const onApply = vi.fn<(discount: CartDiscount) => Promise<string | null>>()
const open = (current: CartDiscount) =>
  showScreen(
    <DiscountSheet
      visible
      current={current}
      disabled={false}
      onApply={onApply}
      onClose={() => {}}
    />,
  )
const field = () => screen.getByRole<HTMLInputElement>('textbox')
const apply = () => userEvent.click(screen.getByRole('button', { name: 'Apply' }))

it('hands on what is typed, and says what to type otherwise', async () => {
  onApply.mockResolvedValue(null)
  open({ bps: 1250 })
  expect(field().value).toBe('12.5')
  const percent = 'Type a discount from 0 to 100 percent.'
  const amount = 'Type the discount as an amount, like 20 or 20.50.'
  // A string in the last column is the sentence expected, with no call to onApply. 12.345 has a
  // third decimal, which no whole basis point can hold, and 100.5 is above the range.
  const cases: ['Discount (%)' | 'Discount (₹)', string, CartDiscount | string][] = [
    ['Discount (%)', '10', { bps: 1000 }],
    ['Discount (%)', '0.00', {}],
    ['Discount (%)', '12.345', percent],
    ['Discount (%)', '100.5', percent],
    ['Discount (₹)', '1,000', { paise: 100_000 }],
    ['Discount (₹)', '20.505', amount],
    ['Discount (₹)', ' ', {}],
  ]
  for (const [kind, text, expected] of cases) {
    onApply.mockClear()
    await userEvent.click(screen.getByRole('radio', { name: kind }))
    // Choosing a kind empties the field even if that kind was chosen already: the first case
    // starts from 12.5.
    expect(field().value).toBe('')
    await userEvent.type(field(), text)
    await apply()
    if (typeof expected === 'string') expect(screen.getByText(expected)).toBeTruthy()
    expect(onApply.mock.calls).toEqual(typeof expected === 'string' ? [] : [[expected]])
  }
})

it('shows why a discount is refused until something else is typed', async () => {
  onApply.mockResolvedValue('A manager’s PIN is needed for this much discount.')
  open({ paise: 2050 })
  expect(field().value).toBe('20.50')
  await apply()
  expect(await screen.findByText('A manager’s PIN is needed for this much discount.')).toBeTruthy()
  // Any change of the text takes the refusal away, whether or not the new text is a discount.
  await userEvent.type(field(), '1')
  expect(screen.getByText('Leave empty to remove the discount.')).toBeTruthy()
})
