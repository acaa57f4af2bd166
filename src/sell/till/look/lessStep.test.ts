/*
 * Plays six presses against a faked clock, building the button anew from the current quantity
 * before each one, as a redraw would.
 */
import type { GestureResponderEvent } from 'react-native'
import { expect, it, vi } from 'vitest'
import { isStray } from '#/platform/isStray'
import { lessStep } from './lessStep'

it('leaves one of three packets to whoever presses "−" six times, though the third press is kept back', () => {
  const clock = vi.spyOn(performance, 'now')
  let left = 3
  for (const timeStamp of [0, 250, 500, 750, 1000, 1250]) {
    clock.mockReturnValue(timeStamp)
    const { spoken, onPress } = lessStep(String(left), {
      onLess: () => left--,
      onRemove: () => (left = 0),
    })
    const press = { time: timeStamp, x: 0, y: 0, button: '−', label: spoken, text: '' }
    // The press at 500 never reaches `onPress`. Measured from 250, the one at 750 would count as
    // slow and remove the packet, so `keptBackAt` has to be counted too.
    if (!isStray(press)) onPress({ timeStamp } as GestureResponderEvent)
  }
  clock.mockRestore()
  expect(left).toBe(1)
})
