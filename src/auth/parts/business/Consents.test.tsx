/*
 * Checks the hint on the consent form that sends a shop with deliveries but no GSTIN to another
 * trade, and that it goes away with the delivery section.
 */
import { render, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { findBizType } from '#/auth/setup/rules/bizTypes'
import { EMPTY_FORM } from '#/auth/setup/rules/businessForm'
import { templateFor } from '#/trade/rules/templateFor'
import { Consents } from './Consents'

it('tells a milkman without a GSTIN where his round is', () => {
  const type = findBizType('Kirana store') ?? null
  const consents = { ...EMPTY_FORM.consents, tos: true, adult: true }
  const form = { ...EMPTY_FORM, type, picked: ['general', 'delivery'], consents }
  const { rerender } = render(<Consents form={form} onChange={() => {}} />)
  screen.getByText(/choose “Retail without GST”.*switch on “Cylinders, cans and crates”/)
  // The advice has to hold: the trade and section that it names must really give a delivery row.
  expect(templateFor('retail', ['general', 'empties']).rows).toContain('delivery')
  rerender(<Consents form={{ ...form, picked: ['general'] }} onChange={() => {}} />)
  expect(screen.queryByText(/Cylinders/)).toBeNull()
})
