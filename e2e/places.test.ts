import { describe, expect } from 'vitest'
import { businessOfTrade } from '../server/demo/seedShop'
import type { Trade } from '../server/demo/trades'
import { GUIDE_SCREENS } from '../src/assistant/areas'
import { test as anyShop } from './test'

type Box = Readonly<Record<'x' | 'y' | 'width' | 'height', number>>

/** These come when something was chosen, typed or connected first; what is said of them tells where. */
const LATER = [
  'einvoice.generate',
  'messages.reviewLink',
  'newInvoice.discount',
  'newInvoice.gst',
  'newInvoice.price',
  'newInvoice.qty',
  'newItem.stock',
  'reminders.remindAll',
  'reminders.send',
]

const here = GUIDE_SCREENS.flatMap(({ id, route, anchors = [] }) =>
  route && anchors.length > 0 ? [{ id, anchors: anchors.map((anchor) => anchor.id) }] : [],
)

const OF_TRADES = ['business.', 'mandi.', 'projects.', 'realty.', 'printSettings.salesperson']

const SHOPS: [Trade, readonly string[]][] = [
  [
    // No question about the morning's cash comes between.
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

/** An answer of the server that leads through all of them, one after the other. */
const tourOf = (steps: readonly { route: string; anchor: string }[]) => ({
  kind: 'navigate',
  say: 'All places',
  ...steps[0],
  steps: steps.map((step) => ({ ...step, say: step.anchor })),
  prepared: null,
  proposalId: null,
  logged: false,
  lang: 'en',
  via: 'ai',
})

/** Above the edge of the screen, and around its place. */
const isAround = (ring: Box, place: Box, { height }: { height: number }): boolean =>
  ring.x <= place.x + 1 &&
  Math.abs(ring.y + 5 - place.y) < 2 &&
  Math.abs(ring.height - 10 - place.height) < 2 &&
  ring.y + ring.height > 0 &&
  ring.y < height

describe.each(SHOPS)('what the guide points at in a %s shop', (trade, places) => {
  const test = anyShop.override('trade', trade)

  test('is ringed on its screen', async ({ open }) => {
    const missed: string[] = []
    const follow = async (some: typeof here) => {
      const steps = some.flatMap(({ id: route, anchors }) =>
        anchors.filter((id) => places.includes(id)).map((anchor) => ({ route, anchor })),
      )
      if (steps.length === 0) return
      const device = await open('full', { signedIn: true })
      const { page } = device
      const answers = {
        consent: { state: [CONSENT], notices: [] },
        'agent/guide/ask': tourOf(steps),
      }
      for (const [path, data] of Object.entries(answers)) {
        await page.route(`**/api/v1/${path}`, (route) =>
          route.fulfill({ json: { success: true, data } }),
        )
      }
      // From then on it is known what such a shop has.
      const { tradeName, legalName } = businessOfTrade(trade)
      await device.sees(tradeName ?? legalName)
      await page.getByTestId('ask-guide').click()
      await device.type('Type your question', 'Show me all places')
      await page.keyboard.press('Enter')
      for (const { anchor } of steps) {
        await device.sees(anchor)
        const isRinged = async () => {
          const ring = await page.getByTestId('coach-ring').boundingBox({ timeout: 3000 })
          // Each way of sending a message has a test of its own.
          const found = await page.getByTestId(anchor).all()
          const boxes = await Promise.all(found.map((place) => place.boundingBox()))
          return boxes.some((box) => box && ring && isAround(ring, box, page.viewportSize()!))
        }
        await expect
          .poll(isRinged, { timeout: 30_000 })
          .toBe(true)
          .catch(() => missed.push(anchor))
        await page
          .getByRole('button', { name: /^(Next|Done)$/ })
          .last()
          .click()
      }
    }
    await Promise.all([0, 1, 2].map((walk) => follow(here.filter((_, at) => at % 3 === walk))))
    expect(missed).toEqual([])
  })
})
