import { describe, type ExpectStatic } from 'vitest'
import { businessOfTrade } from '../server/demo/seedShop'
import type { Trade } from '../server/demo/trades'
import { GUIDE_SCREENS } from '../src/assistant/areas'
import type { Device } from './Device'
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

/** Of a trade, or of a choice, that has no shop here. */
const ELSEWHERE = ['business.annexureV', 'business.rooms', 'printSettings.salesperson']

/** What somebody presses, and the places that stand there then. */
type Stop = readonly [presses: readonly (string | RegExp)[], places: readonly string[]]

const SHOPS: readonly (readonly [Trade, screen: string, stops: readonly Stop[]])[] = [
  ['transport', 'business', [[[], ['business.lorries']]]],
  [
    'mandi',
    'mandi',
    [
      [[], ['mandi.list', 'mandi.newLot']],
      [['+ New arrival'], ['mandi.farmer', 'mandi.produce', 'mandi.netQty', 'mandi.saveLot']],
      [
        ['Back', /^Lot \d+.*Cumin/],
        ['mandi.sell', 'mandi.saveSale'],
      ],
      [
        ['Back', 'Buyer bills', 'Preview the bill'],
        ['mandi.bills', 'mandi.makeBill'],
      ],
      [
        ['Back', 'Pattis'],
        ['mandi.newPatti', 'mandi.payouts'],
      ],
      [
        ['Choose farmer', /Ishwarbhai Solanki/],
        ['mandi.deductions', 'mandi.patti', 'mandi.makePatti'],
      ],
      [['Back', /^PT.*Ranchhodbhai Patel/], ['mandi.pay']],
      [["Farmer's page"], ['mandi.advance']],
      [['Back', 'Back', 'Back', 'Commission & charges'], ['mandi.commission']],
    ],
  ],
  [
    'contractor',
    'projects',
    [
      [[], ['projects.list', 'projects.new']],
      [['+ New project'], ['projects.value', 'projects.save']],
      [['Back', 'Retention & measurement'], ['projects.retention']],
      [
        ['Back', 'Patel residence, civil work'],
        ['projects.newRa', 'projects.boqOpen', 'projects.figures', 'projects.advance'],
      ],
      [['Bill of quantities'], ['projects.boq', 'projects.saveBoq']],
      [
        ['Back', '+ New RA bill'],
        ['projects.measure', 'projects.saveRa'],
      ],
      [['Back', 'RA-2'], ['projects.makeBill']],
      [['Back', 'RA-1'], ['projects.applyAdvance']],
    ],
  ],
  [
    'realty',
    'realty',
    [
      [[], ['realty.list']],
      [['New'], ['realty.save']],
    ],
  ],
]

const OF_TRADES = new Set(SHOPS.flatMap(([, , stops]) => stops.flatMap(([, places]) => places)))

/** All others stand in a shop that no question about the morning's cash interrupts, each on a screen that opens. */
const OF_ALL = GUIDE_SCREENS.flatMap(({ id, route, anchors = [] }) => {
  const places = anchors
    .map((anchor) => anchor.id)
    .filter((place) => ![...LATER, ...ELSEWHERE].includes(place) && !OF_TRADES.has(place))
  return route && places.length > 0 ? [{ id, places }] : []
})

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

type Step = Readonly<Record<'route' | 'anchor', string>>

const stepsTo = (route: string, places: readonly string[]): Step[] =>
  places.map((anchor) => ({ route, anchor }))

/** A device whose guide leads to whatever it is told, and tells which of the places it has not ringed. */
async function guided(device: Device, trade: Trade, expect: ExpectStatic) {
  const { page } = device
  const missed: string[] = []
  let steps: readonly Step[] = []
  const answers = {
    consent: () => ({ state: [CONSENT], notices: [] }),
    'agent/guide/ask': () => tourOf(steps),
  }
  for (const [path, answer] of Object.entries(answers)) {
    await page.route(`**/api/v1/${path}`, (route) =>
      route.fulfill({ json: { success: true, data: answer() } }),
    )
  }
  // From then on it is known what such a shop has.
  const { tradeName, legalName } = businessOfTrade(trade)
  await device.sees(tradeName ?? legalName)

  const isRinged = async (anchor: string) => {
    const ring = await page.getByTestId('coach-ring').boundingBox({ timeout: 3000 })
    // Each way of sending a message has a test of its own.
    const found = await page.getByTestId(anchor).all()
    const boxes = await Promise.all(found.map((place) => place.boundingBox()))
    return boxes.some((box) => box && ring && isAround(ring, box, page.viewportSize()!))
  }
  const follow = async (next: readonly Step[]) => {
    steps = next
    await page.getByTestId('ask-guide').click()
    await device.type('Type your question', 'Show me all places')
    await page.keyboard.press('Enter')
    for (const { anchor } of steps) {
      await device.sees(anchor)
      await expect
        // The first screen loads while the phone still reads its whole shop.
        .poll(() => isRinged(anchor), { timeout: 180_000 })
        .toBe(true)
        .catch(() => missed.push(anchor))
      await page
        .getByRole('button', { name: /^(Next|Done)$/ })
        .last()
        .click()
    }
    // Whether it has helped is asked over what is pressed next.
    await device.press('Close')
  }
  return { follow, missed }
}

const WALKS = 3

/** So that no device is left with all the long screens. */
function shared(screens: typeof OF_ALL): (typeof OF_ALL)[] {
  const walks = Array.from({ length: WALKS }, (): typeof OF_ALL => [])
  const lengthOf = (walk: typeof OF_ALL) => walk.reduce((sum, { places }) => sum + places.length, 0)
  for (const screen of screens.toSorted((a, b) => b.places.length - a.places.length)) {
    walks.toSorted((a, b) => lengthOf(a) - lengthOf(b))[0]!.push(screen)
  }
  return walks
}

describe('what the guide points at in any shop', () => {
  const test = anyShop.override('trade', 'retail')

  test('is ringed on its screen', async ({ open, expect }) => {
    const missed = await Promise.all(
      shared(OF_ALL).map(async (walk) => {
        const guide = await guided(await open('full', { signedIn: true }), 'retail', expect)
        await guide.follow(walk.flatMap(({ id, places }) => stepsTo(id, places)))
        return guide.missed
      }),
    )
    expect(missed.flat()).toEqual([])
  })
})

describe.concurrent.each(SHOPS)('what the guide points at in a %s shop', (trade, screen, stops) => {
  const test = anyShop.override('trade', trade)

  test('is ringed on its screen, and in the forms that open there', async ({ open, expect }) => {
    const device = await open('full', { signedIn: true })
    const { follow, missed } = await guided(device, trade, expect)
    for (const [presses, places] of stops) {
      for (const name of presses) await device.press(name)
      await follow(stepsTo(screen, places))
    }
    expect(missed).toEqual([])
  })
})
