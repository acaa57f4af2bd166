import { describe, expect } from 'vitest'
import type { Trade } from '../server/demo/trades'
import { GUIDE_SCREENS } from '../src/assistant/areas'
import { test as anyShop } from './test'

type Box = Readonly<Record<'x' | 'y' | 'width' | 'height', number>>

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
    // No morning question about the cash comes between.
    'retail',
    here
      .flatMap(({ anchors }) => anchors)
      .filter((id) => !LATER.includes(id) && !OF_TRADES.some((start) => id.startsWith(start))),
  ],
  ['mandi', ['mandi.list', 'mandi.newLot']],
  ['transport', ['business.lorries']],
  ['contractor', ['projects.list', 'projects.new']],
  ['realty', ['realty.list']],
]

const CONSENT = { code: 'AI_PROCESSING', granted: true, restatementNeeded: false }

/** One answer of the server that leads through all of them. */
const tourOf = (screens: typeof here, places: readonly string[]) => {
  const steps = screens.flatMap(({ id: route, anchors }) =>
    anchors.flatMap((anchor) => (places.includes(anchor) ? { route, anchor, say: anchor } : [])),
  )
  return {
    kind: 'navigate',
    say: 'All places',
    ...steps[0],
    steps,
    prepared: null,
    proposalId: null,
    logged: false,
    lang: 'en',
    via: 'ai',
  }
}

/** A ring that stands around nothing, or under the edge, shows nobody the way. */
function isAround(ring: Box, place: Box, { height }: { height: number }): boolean {
  const isOver = ring.y <= place.y + 1 && ring.y + ring.height >= place.y + place.height - 1
  return isOver && ring.x <= place.x + 1 && ring.y + ring.height > 0 && ring.y < height
}

describe.each(SHOPS)('what the guide points at in a %s shop', (trade, places) => {
  const test = anyShop.override('trade', trade)

  test('is ringed on its screen', async ({ open }) => {
    const screens = here.filter(({ anchors }) => anchors.some((id) => places.includes(id)))
    const missed: string[] = []
    const follow = async (some: typeof here) => {
      const tour = tourOf(some, places)
      if (tour.steps.length === 0) return
      const device = await open('full', { signedIn: true })
      const { page } = device
      const answers = { consent: { state: [CONSENT], notices: [] }, 'agent/guide/ask': tour }
      for (const [path, data] of Object.entries(answers)) {
        await page.route(`**/api/v1/${path}`, (route) =>
          route.fulfill({ json: { success: true, data } }),
        )
      }
      await page.getByTestId('ask-guide').click()
      await device.type('Type your question', 'Show me all places')
      await page.keyboard.press('Enter')
      for (const { anchor } of tour.steps) {
        await device.sees(anchor)
        const [drawn, place] = await Promise.all(
          ['coach-ring', anchor].map((id) =>
            page
              .getByTestId(id)
              .last()
              .boundingBox({ timeout: 10_000 })
              .catch(() => null),
          ),
        )
        const isShown = drawn && place && isAround(drawn, place, page.viewportSize()!)
        if (!isShown) missed.push(anchor)
        await page
          .getByRole('button', { name: /^(Next|Done)$/ })
          .last()
          .click()
      }
    }
    // A few at a time: each is an application of its own.
    await Promise.all([0, 1, 2].map((walk) => follow(screens.filter((_, at) => at % 3 === walk))))
    expect(missed).toEqual([])
  })
})
