/*
 * Checks two promises of the long list: a row that has not changed is not drawn again, and the
 * window of drawn groups grows step by step until it has enough.
 */
import { render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { expect, it } from 'vitest'
import { LongList } from './LongList'
import { nextWindow, type Window } from './nextWindow'

const nameOf = ({ name }: { name: string }): string => name

it('draws a row again for its own sake only, also when others are put in front of it', () => {
  // Every drawing of a row leaves its name here, so a needless one shows up.
  const drawn: string[] = []
  const Row = ({ name, owes }: { name: string; owes: number }) => {
    drawn.push(name)
    return <Text>{`${name} ${owes}`}</Text>
  }
  const asha = { name: 'Asha', owes: 1 }
  const bina = { name: 'Bina', owes: 2 }
  const list = (...data: { name: string; owes: number }[]) => (
    <LongList data={data} keyOf={nameOf} renderItem={({ item }) => <Row {...item} />} />
  )
  const { rerender } = render(list(asha, bina))
  drawn.length = 0
  // Asha is the same object as before, Bina a new one with another sum. `renderItem` is new as
  // well, so the groups are drawn again and it is the rows that must hold still.
  rerender(list({ name: 'Chetan', owes: 3 }, asha, { name: 'Bina', owes: 5 }))
  expect(drawn.toSorted()).toEqual(['Bina', 'Chetan'])
  expect(screen.getByText('Bina 5')).toBeTruthy()
})

it('has ready what the user sees and something around it, a group at a time', () => {
  // Each group is 300 high and the first is number -1, so group 98 starts at 29,700. A screen of
  // 600 shows two.
  const list = { from: -1, to: 100, above: (group: number) => 300 * (group + 1) }
  const settled = (from: Window, top: number) => {
    const steps = [from]
    for (;;) {
      const now = steps.at(-1) ?? from
      const next = nextWindow(now, list, top, 600)
      // The very same object means that nothing is left to add; an equal copy would keep this loop
      // going for ever.
      if (next === now) return steps.slice(1)
      steps.push(next)
    }
  }
  const first = settled({ from: -Infinity, to: 1 }, 0)
  expect(first).toEqual([2, 3, 4].map((to) => ({ from: -Infinity, to })))
  // Scrolled on by a screen, and then to the far end at once.
  expect(settled({ from: -Infinity, to: 4 }, 600).at(-1)).toEqual({ from: -Infinity, to: 6 })
  // Nothing drawn is near the new place, so the window starts afresh with the two groups in sight,
  // then grows upwards by three, or 900 points.
  const far = settled({ from: -Infinity, to: 6 }, 29_700)
  expect(far[0]).toEqual({ from: 98, to: 100 })
  expect(far.at(-1)).toEqual({ from: 95, to: 100 })
})
