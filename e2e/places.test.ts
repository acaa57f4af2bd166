import { describe, expect } from 'vitest'
import type { Trade } from '../server/demo/trades'
import { GUIDE_SCREENS } from '../src/assistant/areas'
import { test as anyShop } from './test'

/** These come when something was chosen, typed or connected first; what is said of them tells where. */
const LATER = [
  'einvoice.generate',
  'newInvoice.discount',
  'newInvoice.gst',
  'newInvoice.price',
  'newInvoice.qty',
  'newItem.stock',
  'reminders.remindAll',
  'reminders.send',
]

const here = GUIDE_SCREENS.flatMap(({ id, route, anchors = [] }) =>
  route && anchors.length > 0 ? [{ id, route, anchors: anchors.map((anchor) => anchor.id) }] : [],
)

const OF_TRADES = ['business.', 'mandi.', 'projects.', 'realty.', 'printSettings.salesperson']

const SHOPS: [Trade, readonly string[]][] = [
  [
    'kirana',
    here
      .flatMap(({ anchors }) => anchors)
      .filter((id) => !LATER.includes(id) && !OF_TRADES.some((start) => id.startsWith(start))),
  ],
  ['mandi', ['mandi.list', 'mandi.newLot']],
  ['transport', ['business.lorries']],
  ['contractor', ['projects.list', 'projects.new']],
  ['realty', ['realty.list']],
]

describe.each(SHOPS)('what the guide points at in a %s shop', (trade, places) => {
  const test = anyShop.override('trade', trade)

  test('is really on its screen', async ({ open }) => {
    const screens = here.filter(({ anchors }) => anchors.some((id) => places.includes(id)))
    const look = async ({ route, anchors }: (typeof here)[number]) => {
      const { page } = await open('full', { signedIn: true, route })
      for (const id of anchors.filter((one) => places.includes(one))) {
        const box = await page.getByTestId(id).first().boundingBox()
        expect(box && box.width * box.height, id).toBeGreaterThan(0)
      }
      await page.close()
    }
    // A few at a time: each is an application of its own.
    const looking = [0, 1, 2].map(async () => {
      for (let next = screens.pop(); next; next = screens.pop()) await look(next)
    })
    await Promise.all(looking)
  })
})
