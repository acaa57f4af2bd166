/*
 * Checks that a row still accepts a second quick press when its batch arrives between the two, by
 * asking `isStray` about both.
 */
import { act, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { showScreen } from '#test/showScreen'
import { isStray } from '#/platform/isStray'
import type { BatchHint } from '#/sell/till/rules/batches'
import { database, products } from '#/store/database'
import { FoundItem } from './FoundItem'

let began = 0

it('sells two strips to whoever presses twice while their batch is read', async () => {
  const item = await database.write(() => products.create({ name: 'Dolo', tracks_batches: true }))
  // Does nothing until `Row` renders and puts its own setter here, which lets the test deliver the
  // batch from outside.
  let read = (_batch: BatchHint): void => {}
  function Row() {
    const [hint, setHint] = useState<BatchHint>()
    read = setHint
    const shop = { trade: 'pharmacy', sections: [], pricing: null } as const
    return <FoundItem {...shop} item={item} hint={hint} boxes={[]} onPick={() => {}} />
  }
  showScreen(<Row />)
  const button = screen.getByRole('button')
  began += 10_000
  // Label and text are read anew at each call, so the second press carries what the row shows by
  // then.
  const isHeard = (after: number) => {
    const label = button.getAttribute('aria-label')
    return !isStray({ time: began + after, x: 0, y: 0, button, label, text: button.textContent })
  }
  expect(isHeard(0)).toBe(true)
  // `act` has the new hint drawn before the press at 250 is judged.
  act(() => read({ batchNo: 'B412', exp: Date.parse('2027-03-31'), expired: false, stock: '23' }))
  expect(isHeard(250)).toBe(true)
})
