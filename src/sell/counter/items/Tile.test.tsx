/*
 * Checks that a press sells the item its tile showed at the time stamped on the press, and not the
 * one it shows when the handler runs.
 */
import { act, createEvent, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { database, products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { Tile } from './Tile'

it('sells what it showed when it was pressed, however late a busy phone hears of that', async () => {
  const [sugar, salt] = await database.write(() => [
    products.create({ name: 'Sugar' }),
    products.create({ name: 'Salt' }),
  ])
  const onPick = vi.fn<(item: Product) => void>()
  // Replaced by the state's setter when Shelf draws, so that the test can swap the item from
  // outside.
  let change = (_item: Product): void => {}
  function Shelf() {
    const [item, setItem] = useState(sugar)
    change = setItem
    const look = {
      thumb: undefined,
      look: 'namePrice',
      colours: {},
      stock: null,
      pricing: null,
    } as const
    return <Tile item={item} side={100} height={100} onPick={onPick} {...look} />
  }
  showScreen(<Shelf />)
  const press = (timeStamp: number) => {
    const tile = screen.getByRole('button')
    const click = createEvent.click(tile)
    // An event's `timeStamp` has no setter, so a property of that name is defined over it.
    Object.defineProperty(click, 'timeStamp', { value: timeStamp })
    fireEvent(tile, click)
  }
  // Lies before the swap, so this press finds Sugar; the later one, 1 ms ahead of the clock, finds
  // Salt.
  const before = performance.now() - 1
  act(() => change(salt))
  press(before)
  press(performance.now() + 1)
  expect(onPick.mock.calls.map(([{ name }]) => name)).toEqual(['Sugar', 'Salt'])
})
