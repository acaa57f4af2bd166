/*
 * Checks in a pharmacy that a tap on an offered doctor fills in both name and registration number,
 * and that writing another name drops the number. Sheet holds the prescription in state, because
 * RxSheet shows a change only once it comes back as rx.
 */
import { screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { EMPTY_RX } from '#/sell/till/rules/prescription'
import { RxSheet } from './RxSheet'

function Sheet() {
  const [rx, setRx] = useState(EMPTY_RX)
  return <RxSheet rx={rx} problem={null} onChange={setRx} onClose={() => {}} />
}

it('offers the doctors whom the shop knows, each with the number that is theirs', async () => {
  const { make } = await openShop('pharmacy')
  const others = { clinic: null, phone: null, commissionBps: null }
  await make('/pharmacy/doctor-master', { name: 'Dr. Amit Shah', regNo: 'G-100', ...others })
  await make('/pharmacy/doctor-master', { name: 'Dr. Rao', regNo: 'G-200', ...others })
  const user = showScreen(<Sheet />)
  await user.click(await screen.findByRole('button', { name: 'Dr. Rao' }))
  // A function, so that the boxes are read afresh after each step.
  const written = () =>
    ['Doctor name', 'Doctor registration no.'].map(
      (label) => screen.getByLabelText<HTMLInputElement>(label).value,
    )
  expect(written()).toEqual(['Dr. Rao', 'G-200'])
  // Nobody is left with the number of another.
  await user.clear(screen.getByLabelText('Doctor name'))
  await user.type(screen.getByLabelText('Doctor name'), 'shah')
  // Lower-case text is enough to find a doctor by part of the name, but the number stays empty
  // until the chip is tapped.
  expect(written()).toEqual(['shah', ''])
  expect(screen.queryByRole('button', { name: 'Dr. Rao' })).toBeNull()
  await user.click(screen.getByRole('button', { name: 'Dr. Amit Shah' }))
  expect(written()).toEqual(['Dr. Amit Shah', 'G-100'])
})
