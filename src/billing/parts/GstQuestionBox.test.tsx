/*
 * Renders the question box with real options and clicks through it as a user would, watching which
 * option reaches `onPick`. The cases cover plain answers, a nil answer that waits for its drug,
 * and a busy box. The trade comes from state held outside the component, so it is reset after each
 * test.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { afterEach, expect, it, vi } from 'vitest'
import { holdTrade } from '#/trade/currentTrade'
import type { GstAnswerOption } from '../rateBook'
import { GstQuestionBox } from './GstQuestionBox'

const loose = {
  variant: 'loose',
  label: 'Loose, weighed or measured at the counter',
  rateBps: 0,
  exempt: true,
}
const packed = {
  variant: 'packed',
  label: 'Packed',
  rateBps: 250,
  exempt: false,
  explain: 'Sealed',
}
const listed = { variant: 'lifesaving', label: 'Listed', rateBps: 0, exempt: true }
const other = { variant: 'default', label: 'Any other medicine', rateBps: 500, exempt: false }

/**
 * `chosen` is fixed at 'packed', so in the medicine tests no answer starts out chosen.
 */
function show(options: GstAnswerOption[], itemName = '', busy = false) {
  const onPick = vi.fn<(option: GstAnswerOption) => void>()
  const question = 'Medicine. Is it one of the life-saving drugs listed in Notification 10/2025?'
  render(
    <GstQuestionBox
      question={question}
      options={options}
      chosen={'packed'}
      onPick={onPick}
      busy={busy}
      itemName={itemName}
    />,
  )
  return { onPick, user: userEvent.setup() }
}

// Without the reset the 'mandi' wording would carry over into later tests; `act` covers a
// component that is still mounted.
afterEach(() => act(() => holdTrade({})))

it('shows each answer with its rate, in the words of the trade', async () => {
  const { onPick, user } = show([loose, packed])
  // 250 basis points are shown as 2.5%, while an exempt option reads Nil instead of 0%.
  expect(screen.getByRole('radio', { name: 'Packed · 2.5%', checked: true })).toBeTruthy()
  expect(screen.getByText('• Sealed')).toBeTruthy()
  await user.click(screen.getByText('Loose, weighed or measured at the counter · Nil'))
  expect(onPick).toHaveBeenCalledWith(loose)
  // The trade changes under a mounted box, which must reword itself without being rendered anew.
  act(() => holdTrade({ industryType: 'mandi' }))
  expect(screen.getByText('Loose, or in bags over 25 kg, sold at the auction · Nil')).toBeTruthy()
})

it('gives a medicine the nil rate only once its drug is picked', async () => {
  const { onPick, user } = show([listed, other], 'Dolo 650')
  expect(screen.getByText(/^Medicine\. Is it one of the 37 drugs/)).toBeTruthy()
  await user.click(screen.getByText('Listed drug · Nil'))
  // The first press on the nil answer reports nothing, because no drug has been picked and 'Dolo
  // 650' matches none.
  expect(onPick).not.toHaveBeenCalled()
  await user.click(screen.getByText(/Nil only if it is one of the listed drugs/))
  await user.click(screen.getByText('Risdiplam'))
  // Picking one drug closes the list, so another listed name is gone.
  expect(screen.queryByText('Alectinib')).toBeNull()
  await user.click(screen.getByText('Listed drug · Nil'))
  expect(onPick).toHaveBeenCalledWith(listed)
})

it('knows a listed drug by the item’s name, and waits while busy', async () => {
  // The name already supplies the drug, so `busy` alone is what holds back both presses.
  const { onPick, user } = show([listed, other], 'Risdiplam 60mg', true)
  expect(screen.getByText(/^Risdiplam/)).toBeTruthy()
  await user.click(screen.getByText('Listed drug · Nil'))
  await user.click(screen.getByText('Any other medicine · 5%'))
  expect(onPick).not.toHaveBeenCalled()
})
