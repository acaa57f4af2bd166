import { expect, it } from 'vitest'
import { placeTip } from './placeTip'

const phone = { width: 390, height: 844 }
const at = (y: number, height = 48) => ({ x: 16, y, width: 358, height })

it('rings whatever can be seen, with the tip beside it', () => {
  expect(placeTip(at(200), phone)).toMatchObject({ ring: { y: 195 }, tip: { top: 258 } })
  // A bar that stays at the lower edge, under which there is no room.
  const { ring, tip } = placeTip(at(780), phone)
  expect(ring).toMatchObject({ y: 775 })
  expect(tip.top + 170).toBeLessThanOrEqual(780)
  expect(placeTip(at(900), phone).ring).toBeNull()
  expect(placeTip(null, phone).ring).toBeNull()
})
