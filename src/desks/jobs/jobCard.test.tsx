/*
 * Draws parts of a job card against a test server and compares what they offer with what may be
 * done. The first test goes through the access presets: it notes which buttons a member sees, then
 * sends the request behind each button as that member, and expects the two lists to match. The
 * second follows one job from ready to delivered and watches the pickup message disappear.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { setSession } from '#/net/session'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { holdTrade } from '#/trade/currentTrade'
import { accessOf, chooseAccess } from '#server/frame/access'
import { JobDetail } from './orders/parts/JobDetail'
import { JobMessages } from './orders/parts/JobMessages'
import type { JobOrder } from './rules/jobOrder'

const status = (next: string) => ['POST /job-orders/{id}/status', { status: next }] as const

/** What each button of the card leads to, in an order in which none stops the next. */
const BUTTONS: Record<string, readonly [route: string, body: object]> = {
  Edit: ['PATCH /job-orders/{id}', {}],
  'Save time': ['POST /job-orders/{id}/labour', {}],
  'Write it down': ['POST /job-orders/{id}/approvals', {}],
  'Photo at intake': ['POST /job-orders/{id}/photos', {}],
  'Make an estimate for this job': ['POST /estimates', {}],
  'Make the bill': ['POST /job-orders/{id}/convert-to-invoice', { lines: 'none' }],
  'Take advance': ['POST /job-orders/{id}/advance', {}],
  'Start work': status('IN_PROGRESS'),
  'Mark ready': status('READY'),
  'Mark delivered': status('DELIVERED'),
  'Cancel job': status('CANCELLED'),
}

it('a job card offers each job of a team what the server takes from it', async () => {
  const { shop, join, make } = await openShop('automobile')
  onTestFinished(() => holdTrade({}))
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const shell = { back: () => {}, open: () => {}, mayShow: () => true }
  for (const { id: preset, role, boxes } of ACCESS_PRESETS) {
    // Presets without this box are skipped, so the comparison speaks only for members who may read
    // billing.
    if (!boxes.includes('billing.read')) continue
    const car = { itemName: 'Swift', problem: 'It pulls', estimatePaise: 1200_00 }
    // Each preset gets a job of its own, because the requests further down change it and end by
    // cancelling it.
    const { id } = await make('/job-orders', { contactId, serialNo: 'GJ06KD2270', ...car })
    const member = join(shop, role, preset)
    chooseAccess(shop, member.id, { preset, boxes })
    await setSession(member.token, 'for tests')
    // The boxes are read back from the server, so the screen is drawn with the same rights by
    // which the requests are judged.
    const { boxes: myBoxes } = accessOf(shop, member.id, role)
    holdTrade({ industryType: 'automobile', sections: ['workshop'], myBoxes })
    showScreen(
      <Desk inputs={{ name: 'jobOrders', id }} shell={shell}>
        <JobDetail id={id} onEdit={() => {}} />
      </Desk>,
    )
    // Both empty notices are awaited before the buttons are looked up: queryByRole does not wait,
    // and would miss what appears once the data has loaded.
    await screen.findByText('No estimate made for this job yet.')
    await waitFor(() => screen.getByText('No photos yet.'))
    // The names keep the order of BUTTONS, as `taken` does, so the two lists can be compared
    // directly.
    const offered = Object.keys(BUTTONS).filter((name) => screen.queryByRole('button', { name }))
    cleanup()

    const taken: string[] = []
    for (const [name, [route, body]] of Object.entries(BUTTONS)) {
      const answer = await member.send(route.replace('{id}', id), body)
      // Only 403 means that the member may not do it. Another error, such as one about an empty
      // body, still counts as taken.
      if (answer.status !== 403) taken.push(name)
    }
    // The preset stands on both sides so that a failure tells whose rights differ.
    expect([preset, offered]).toEqual([preset, taken])
  }
})

it('tells nobody to fetch what was handed over', async () => {
  const { send, make } = await openShop('automobile')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', phone: '98250 10011' })
  const { id } = await make('/job-orders', { contactId, itemName: 'Swift', problem: 'It pulls' })
  const offer = 'WhatsApp: ready for pickup'
  // READY comes first and must show the offer; without that, its absence after DELIVERED would
  // prove little.
  for (const step of ['READY', 'DELIVERED']) {
    await send(`POST /job-orders/${id}/status`, { status: step })
    const { data: job } = await send<JobOrder>(`GET /job-orders/${id}`)
    showScreen(<JobMessages job={job} />)
    expect(screen.queryAllByText(offer)).toHaveLength(step === 'READY' ? 1 : 0)
    cleanup()
  }
})
