/*
 * Rings up seven items on a 1024 by 768 screen and checks that at least the last five lines of the
 * bill are neither cut off nor covered.
 */
import { expect } from 'vitest'
import type { Device } from './Device'
import { test } from './test'
import { unlock } from './tillBooks'

/** How many of the last lines of the bill can be seen whole. */
const wholeLines = (till: Device): Promise<number> =>
  till.page.evaluate(() => {
    // Reversed, so the last line has index 0. The index of the first covered line is then the
    // count of whole lines after it: covered at index 5 means five are in sight.
    const lines = [...document.querySelectorAll('[aria-label="Quantity"]')].reverse()
    const covered = lines.findIndex((quantity) => {
      const line = quantity.parentElement
      const { left = 0, top = 0, bottom = 0 } = line?.getBoundingClientRect() ?? {}
      const isSeen = (y: number) => line?.contains(document.elementFromPoint(left + 4, y))
      // Both edges are probed 2 pixels inside the line. Outside the viewport `elementFromPoint`
      // gives null, which `contains` answers with false, so a line that is scrolled away counts as
      // covered.
      return !isSeen(top + 2) || !isSeen(bottom - 2)
    })
    return covered < 0 ? lines.length : covered
  })

const ITEMS = [
  'AA cells 2 pcs',
  'AA cells 4 pcs',
  'Agarbatti, mogra 100 pcs',
  'Agarbatti, mogra 15 pcs',
  'Almonds 100 g',
  'Almonds 250 g',
  'Almonds 500 g',
]

test('the last five items of a bill are in sight on a small tablet', async ({ open }) => {
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await till.page.setViewportSize({ width: 1024, height: 768 })
  await unlock(till)
  for (const item of ITEMS) await till.press(item)
  await expect.poll(() => wholeLines(till)).toBeGreaterThanOrEqual(5)
})
