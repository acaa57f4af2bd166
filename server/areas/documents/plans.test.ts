/*
 * Runs repeating bills in a demo shop whose clock the tests move by hand. `open` makes a contact,
 * a product and a plan first due on 31 August 2026, and returns helpers: one moves the clock and
 * runs the plans, the others read the drafts, send requests or read the bell. They share one shop
 * and one clock, so the order of the calls in a test matters. A plan's runs come back with the
 * next one in front and the oldest at the end.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import type { RecurringPlan } from '#/documents/orders/client'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { bills } from '../../core/bills/bills'
import { runPlans } from '../../core/orders/plans'
import { testShop } from '../../demo/testShop'

/**
 * What is passed in `plan` is spread last and so wins over the monthly default; an empty object
 * keeps it. The template bills 30 of an item at 30.00 without GST, which makes the 900.00 that the
 * bell names further down.
 */
async function open(plan: object) {
  const { make, shop, clock, join } = testShop('kirana', '2026-08-20T06:00:00Z')
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const milk = { name: 'Milk', hsnCode: '0401', sellingPricePaise: 30_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', milk)).id
  const template = { lines: [{ productId, quantity: '30', priceIncludesTax: true }] }
  const { id } = await make('/recurring/plans', {
    contactId,
    name: 'Milk',
    cycle: 'MONTHLY',
    nextRunAt: '2026-08-31T00:00:00.000Z',
    invoiceTemplate: template,
    ...plan,
  })
  // Five past midnight in India is 18:35 UTC of the day before, which is earlier than the 00:00
  // UTC in nextRunAt. The plan must run all the same, so what decides is the Indian day and not
  // the instant.
  const goTo = (day: string) => {
    clock.now = Date.parse(`${day}T00:05:00+05:30`)
    runPlans(shop)
  }
  const drafts = () =>
    bills(shop)
      .list({ where: { status: 'DRAFT' } })
      .map(({ invoiceDate }) => indiaDay(invoiceDate))
  /** A session does not last as long as a plan. */
  const ask = (route: string, body?: object) => join(shop).send<RecurringPlan>(route, body)
  /** What the bell tells of plans. */
  const told = async () =>
    (await join(shop).send<NotificationPage>('GET /notifications')).data.notifications
      .filter(({ title }) => title.startsWith('The bill for'))
      .map(({ title, body, resourceType }) => [title, body, resourceType])
  return { id, shop, goTo, drafts, ask, told }
}

test('a monthly plan from the 31st keeps the ends of the months, also after the server was off', async () => {
  const { goTo, drafts } = await open({})
  goTo('2026-08-30')
  expect(drafts()).toEqual([])
  goTo('2026-09-30')
  // A second pass on the same day must add no draft, since the runner is called again every
  // minute.
  goTo('2026-09-30')
  expect(drafts()).toEqual(['2026-08-31', '2026-09-30'])
  goTo('2027-07-31')
  // From August 2026 to July 2027 there are twelve ends of months. The ten that are still missing
  // are made in a single pass, and February falls back to its 28th.
  expect(drafts()).toHaveLength(12)
  expect(drafts()).toContain('2027-02-28')
})

test.each([
  ['FORTNIGHTLY', '2026-09-14'],
  ['QUARTERLY', '2026-11-30'],
  ['YEARLY', '2027-08-31'],
])('a %s plan is next due on %s', async (cycle, next) => {
  const { id, goTo, ask } = await open({ cycle })
  goTo('2026-08-31')
  const { data } = await ask(`PATCH /recurring/plans/${id}`, { name: 'Milk, full cream' })
  // Three months after 31 August there is no 31st, so the quarterly plan falls back to 30
  // November. The fortnight is 14 plain days.
  expect(data.nextRunAt.slice(0, 10)).toBe(next)
  expect(data.runs.map(({ status }) => status)).toEqual(['SCHEDULED', 'DRAFT_CREATED'])
})

test('a plan makes nothing for the time in which it was paused, and nothing more once cancelled', async () => {
  const { id, goTo, drafts, ask } = await open({})
  await ask(`POST /recurring/plans/${id}/pause`, {})
  goTo('2026-11-15')
  const resumed = await ask(`POST /recurring/plans/${id}/resume`, {})
  // 31 August, 30 September and 31 October went by during the pause and are not made up. The first
  // end of a month after 15 November is the 30th.
  expect(resumed.data.nextRunAt.slice(0, 10)).toBe('2026-11-30')
  await ask(`POST /recurring/plans/${id}/cancel`, {})
  goTo('2027-01-31')
  expect(drafts()).toEqual([])
})

test('the bell tells of a draft until it is issued or deleted', async () => {
  const { shop, goTo, ask, told } = await open({})
  goTo('2026-09-30')
  const ready = ['The bill for Kiran is ready to be issued', 'Milk · ₹900.00', 'draft_invoice']
  expect(await told()).toEqual([ready, ready])
  const [first, second] = bills(shop).list()
  await ask(`POST /invoices/${first?.id}/issue`, {})
  expect(await told()).toEqual([ready])
  await ask(`POST /invoices/${second?.id}/cancel`, { reason: 'Not needed' })
  expect(await told()).toEqual([])
})

test('a run whose draft was cancelled is billed again, and once', async () => {
  const { id, shop, goTo, drafts, ask, told } = await open({})
  goTo('2026-08-31')
  // An empty change is used as a read: its answer carries the runs of the plan.
  const runs = async () => (await ask(`PATCH /recurring/plans/${id}`, {})).data.runs
  const cancel = (billId: string | null | undefined) =>
    ask(`POST /invoices/${billId}/cancel`, { reason: 'Too early' })
  const made = (await runs()).at(-1)
  await cancel(made?.invoiceId)
  expect((await runs()).at(-1)).toMatchObject({ status: 'FAILED', invoiceId: null })
  // Somebody did that on purpose.
  expect(await told()).toEqual([])
  await ask(`POST /recurring/runs/${made?.id}/retry`, {})
  // Whichever of these two calls makes the draft, the other must not add a second one.
  await ask(`POST /recurring/runs/${made?.id}/generate-draft`, {})
  expect(drafts()).toEqual(['2026-08-31'])
  expect((await runs()).map(({ status }) => status)).toEqual(['SCHEDULED', 'DRAFT_CREATED'])
  // The cancelled bill keeps its record beside the new draft, which makes two.
  expect(bills(shop).count()).toBe(2)
  await cancel((await runs()).at(-1)?.invoiceId)
  // Of a cancelled plan nothing can be tried again.
  const ended = await ask(`POST /recurring/plans/${id}/cancel`, {})
  expect(ended.data.runs.map(({ status }) => status)).toEqual(['CANCELLED', 'CANCELLED'])
})

test('a run that fails says why, and its draft is made once', async () => {
  const { id, goTo, drafts, ask, told } = await open({ invoiceTemplate: { lines: [] } })
  goTo('2026-08-31')
  const { data: failed } = await ask(`PATCH /recurring/plans/${id}`, {})
  const run = failed.runs.at(-1)!
  expect(run).toMatchObject({
    status: 'FAILED',
    failureReason: 'This plan has no items. Add them first.',
  })
  expect(await told()).toEqual([
    ['The bill for Kiran could not be made', run.failureReason, 'recurring_run'],
  ])
  const lines = [{ serviceItemId: null, description: 'Milk', hsnCode: '0401', quantity: '1' }]
  const line = { ...lines[0], unitPricePaise: 30_00, gstRateBps: 0 }
  await ask(`PATCH /recurring/plans/${id}`, { invoiceTemplate: { lines: [line] } })
  await ask(`POST /recurring/runs/${run.id}/retry`, {})
  // The run keeps its id through the failure and the corrected template, so the same id is tried
  // again here.
  await ask(`POST /recurring/runs/${run.id}/generate-draft`, {})
  expect(drafts()).toHaveLength(1)
})

test('the bills of a plan are whose the plan is, for members who see only their own', async () => {
  const { shop, goTo } = await open({})
  goTo('2026-08-31')
  // Sorting by kind puts the invoice before the plan, so `makers[1]` is the row of the plan. The
  // runner made the bill without a member asking for it, so its maker has to be taken over from
  // there.
  const makers = shop.rows<{ kind: string; maker: string | null }>(
    `SELECT kind, made_by AS maker FROM records
     WHERE business_id = :business AND kind IN ('invoice', 'recurringPlan') ORDER BY kind`,
  )
  expect(makers).toEqual([
    { kind: 'invoice', maker: makers[1]?.maker },
    { kind: 'recurringPlan', maker: expect.any(String) },
  ])
})
