/*
 * Runs the routes for site works against a demo contractor's shop whose clock stands at a fixed
 * day. Each test builds its own shop and project through `contractor`, then sends requests as a
 * client would and looks at the answers. The sums, days left and states expected here follow from
 * the amounts and dates given in the same test, so changing one means working out the other again.
 */
import { expect, test } from 'vitest'
import type { ContractProject } from '#/desks/projects/types/project'
import type {
  GovReminders,
  SecurityDeposit,
  SitePhoto,
  Tender,
  WastageList,
} from '#/desks/projects/types/works'
import { testShop } from '#server/demo/testShop'

/**
 * The shop's clock is set to this day, so every count of days left starts here.
 */
const DAY = '2026-12-22'
/**
 * The type at the front is what matters: this one is accepted, while the same route turns down an
 * SVG further down.
 */
const PICTURE = 'data:image/jpeg;base64,/9j/4AAQSkZJRg=='

/**
 * Makes a fresh shop with one client and one project, so no test sees another's rows. `make` is
 * used where the new record is needed, `send` where a status or an error is looked at.
 */
async function contractor() {
  const made = testShop('contractor', `${DAY}T06:00:00Z`)
  const client = await made.make('/contacts', { displayName: 'Anand municipality' })
  const { id } = await made.make('/contract-projects', {
    contactId: client.id,
    name: 'School',
    contractValuePaise: 10_00_000_00,
    startOn: '2026-01-05',
  })
  // Asks the server anew at each call, so it shows the state after the latest write.
  const list = async () =>
    (await made.send<WastageList>(`GET /contract-projects/${id}/wastage`)).data
  return { ...made, id, client, list, site: `/contract-projects/${id}` }
}

test('wastage is held against what the contract allows, without what was cancelled', async () => {
  const { send, make, shop, join, site, list } = await contractor()
  // Rows are of cement unless `more` says otherwise; its fields come last and win.
  const waste = (issuedQty: string, wastedQty: string, more: object = {}) =>
    make(`${site}/wastage`, {
      day: DAY,
      material: 'Cement',
      unit: 'bag',
      issuedQty,
      wastedQty,
      ...more,
    })
  // 2.5% of 200 bags allows 5, so these 4 are within the limit.
  await waste('200', '4', { allowedBps: 250, ratePaise: 390_00 })
  // No allowance is given, so this row adds 10 wasted bags and nothing allowed.
  const wrong = await waste('10', '10')
  // 14 bags wasted against 5 allowed leaves 9 over.
  expect((await list()).summary).toMatchObject([{ over: true, overQty: '9' }])
  await send(`POST /contract-projects/gov/wastage/${wrong.id}/cancel`, {
    reason: 'Of another site',
  })
  // The small letter is meant: `cement` must fall into the same summary row as `Cement`. 1% of 100
  // allows 1 bag, against 6.5 wasted.
  await waste('100', '6.5', { material: 'cement', allowedBps: 100, ratePaise: 400_00 })
  const { summary, totalLossPaise, overLossPaise, items } = await list()
  // Without the cancelled row, 4 + 6.5 = 10.5 of 300 bags is 350 bps. The allowances add up in
  // bags, 5 + 1 = 6, which makes 200 bps of the whole, not an average of 250 and 100.
  expect(summary).toMatchObject([
    {
      issuedQty: '300',
      wastedQty: '10.5',
      wastageBps: 350,
      allowedQty: '6',
      allowedBps: 200,
      overQty: '4.5',
    },
  ])
  // The loss is 4 × 390 + 6.5 × 400 = 4,160 rupees. The part over the limit is taken at the mean
  // rate: 4,160 × 4.5 / 10.5 = 1,782.86.
  expect([totalLossPaise, overLossPaise]).toEqual([4_160_00, 1_782_86])
  // A cancelled row leaves the sums but stays in the list.
  expect(items.filter(({ cancelled }) => cancelled)).toHaveLength(1)
  expect(
    (
      await send(`POST ${site}/wastage`, {
        day: DAY,
        material: 'Sand',
        unit: 'cft',
        issuedQty: '10',
        wastedQty: '12',
      })
    ).error,
  ).toMatch(/^More was wasted/)
  // Whoever writes it down on the site does not see what it had cost.
  const engineer = join(shop, 'staff')
  const seen = await engineer.send<WastageList>(`GET ${site}/wastage`)
  // Either a missing field or a null will do.
  expect(seen.data.totalLossPaise ?? null).toBeNull()
  // 39000 is the first row's rate in paise; searching the whole answer also catches it inside a
  // row.
  expect(JSON.stringify(seen.data)).not.toContain('39000')
})

test('a deposit is held from the day it was given until it is settled, once', async () => {
  const { send, make, id } = await contractor()
  const path = '/contract-projects/gov/securities'
  const deposit = { kind: 'SECURITY_DEPOSIT', mode: 'CASH', issuedOn: DAY, projectId: id }
  // Asks for all deposits, settled ones too, so a fall in the sum comes from settling and not from
  // the filter.
  const held = async () =>
    (await send<{ heldPaise: number }>(`GET ${path}?show=all&projectId=${id}`)).data.heldPaise
  const toCome = { ...deposit, amountPaise: 1, issuedOn: '2027-12-22' }
  expect((await send(`POST ${path}`, toCome)).error).toMatch(/still to come/)
  const kept = await make(path, { ...deposit, amountPaise: 10_000_50 })
  const lost = await make(path, { ...deposit, amountPaise: 25_000_75 })
  expect(await held()).toBe(35_001_25)
  const settle = (one: { id: string }, status: string) =>
    send<SecurityDeposit>(`POST ${path}/${one.id}/settle`, { status, settledOn: '2026-12-23' })
  // Both are sent without waiting, to show that only one settlement can win.
  const twice = await Promise.all([settle(lost, 'FORFEITED'), settle(lost, 'RELEASED')])
  expect(twice.map(({ status }) => status)).toEqual([200, 409])
  // Forfeited money is no longer held either, so just the first deposit is left.
  expect(await held()).toBe(10_000_50)
  // The phone's clock was a day ahead.
  expect((await settle(kept, 'RELEASED')).data.settledOn).toBe(DAY)
})

test('what runs out, or is over, is a reminder until it is settled', async () => {
  const { send, make, site, id } = await contractor()
  const tender = { tenderNo: 'T-1', authority: 'PWD', workName: 'Road', lastDateOn: '2026-12-30' }
  const { id: tenderId } = await make('/contract-projects/gov/tenders', tender)
  const deposit = { kind: 'EMD', mode: 'DD', amountPaise: 42_000_00, issuedOn: DAY }
  await make('/contract-projects/gov/securities', { ...deposit, tenderId })
  const guarantee = { ...deposit, kind: 'PERFORMANCE_GUARANTEE', mode: 'BG', projectId: id }
  // A guarantee without `validTill` is refused; the same body with a date is accepted next.
  const refused = await send('POST /contract-projects/gov/securities', guarantee)
  expect(refused.error).toMatch(/has a last day/)
  const held = await make('/contract-projects/gov/securities', {
    ...guarantee,
    validTill: '2027-01-03',
  })
  const told = async () => {
    const { data } = await send<GovReminders>('GET /contract-projects/gov/reminders?days=30')
    return data.items.map(({ kind, state, daysLeft }) => [kind, state, daysLeft])
  }
  // From 22 December it is 8 days to the 30th and 12 to 3 January. The EMD is not listed while its
  // tender is still open.
  expect(await told()).toEqual([
    ['TENDER_LAST_DATE', 'DUE_SOON', 8],
    ['SECURITY_PERFORMANCE_GUARANTEE', 'DUE_SOON', 12],
  ])
  const move = (status: string) =>
    send<Tender>(`POST /contract-projects/gov/tenders/${tenderId}/status`, { status })
  // A tender cannot be won before it was submitted.
  expect((await move('WON')).status).toBe(409)
  await move('SUBMITTED')
  await move('LOST')
  const settle = () =>
    send<SecurityDeposit>(`POST /contract-projects/gov/securities/${held.id}/settle`, {
      status: 'RELEASED',
      settledOn: DAY,
    })
  await settle()
  expect((await settle()).status).toBe(409)
  // The lost tender no longer has a date to meet, but its EMD is now to be asked back, with no day
  // to count to. The settled guarantee is gone.
  expect(await told()).toEqual([['EMD_REFUND', 'ASK_BACK', null]])

  const complete = { completedOn: '2026-01-20', defectLiabilityMonths: 12 }
  expect((await send(`PUT ${site}/completion`, complete)).error).toMatch(
    /^Mark the project complete/,
  )
  await send(`POST ${site}/status`, { status: 'COMPLETED' })
  const { data } = await send<ContractProject>(`PUT ${site}/completion`, complete)
  // Twelve months from 20 January 2026 end on the same day of 2027.
  expect(data).toMatchObject({ defectLiabilityEndsOn: '2027-01-20', completionNote: null })
  // 29 days away, just inside the 30 asked for.
  expect(await told()).toContainEqual(['DEFECT_LIABILITY', 'DUE_SOON', 29])

  // The work goes on: its end, and all that runs from there, are still to come.
  const { data: again } = await send<ContractProject>(`POST ${site}/status`, { status: 'ACTIVE' })
  expect(again).toMatchObject({ completedOn: null, defectLiabilityEndsOn: null })
  expect(await told()).toEqual([['EMD_REFUND', 'ASK_BACK', null]])
  // With the completion day wiped, there is nothing to certify.
  expect((await send(`GET ${site}/completion-certificate/pdf`)).status).toBe(409)
})

test('a photo that is sent twice is there once, on its day, and its picture comes by itself', async () => {
  const { send, make, client, site } = await contractor()
  const photo = {
    image: PICTURE,
    takenAt: '2026-12-20T10:00:00Z',
    latitude: 12.971599,
    longitude: 77.594563,
  }
  // The same key on both sends marks them as one request.
  const key = { 'Idempotency-Key': 'photo-1' }
  const first = await send<SitePhoto>(`POST ${site}/photos`, photo, key)
  await send(`POST ${site}/photos`, photo, key)
  const list = async () => (await send<{ items: SitePhoto[] }>(`GET ${site}/photos`)).data.items
  // `toMatchObject` also compares the length of an array, so this proves that the second send
  // added no row.
  expect(await list()).toMatchObject([{ takenAt: '2026-12-20T10:00:00.000Z', status: 'TAKEN' }])
  expect(JSON.stringify(await list())).not.toContain('base64')
  const { id } = first.data
  const { data } = await send<{ image: string }>(`GET /contract-projects/gov/photos/${id}/image`)
  expect(data.image).toBe(PICTURE)
  const { id: otherId } = await make('/contract-projects', {
    contactId: client.id,
    name: 'Hostel',
    contractValuePaise: 1,
    startOn: '2026-01-05',
  })
  const { data: project } = await send<ContractProject>(`PUT /contract-projects/${otherId}/boq`, {
    lines: [{ description: 'Plaster', unit: 'SQM', contractQty: '9', ratePaise: 1 }],
  })
  const { id: measurementId } = await make(`/contract-projects/${otherId}/measurements`, {
    measuredOn: '2026-12-20',
    rows: [{ boqLineId: project.boq[0]?.id, particulars: 'Hall', nos: '1' }],
  })
  // The sheet belongs to the other project, so a photo of this site cannot point to it.
  expect((await send(`POST ${site}/photos`, { ...photo, measurementId })).status).toBe(422)
  const script = { ...photo, image: 'data:image/svg+xml;base64,AAAA' }
  expect((await send(`POST ${site}/photos`, script)).status).toBe(400)
  await send(`POST /contract-projects/gov/photos/${id}/cancel`, { reason: 'Wrong site' })
  // Unlike cancelled wastage, a cancelled photo leaves the list.
  expect(await list()).toEqual([])
})

test('rates are found by code and words, and a book is loaded again', async () => {
  const { send, make } = await contractor()
  const rate = (code: string, description: string) => ({
    code,
    description,
    unit: 'cum',
    ratePaise: 245_50,
  })
  const book = {
    name: 'DSR',
    kind: 'DSR',
    items: [rate('1.1', 'Earth work in excavation'), rate('2.1', 'Brick work')],
  }
  const { id } = await make('/contract-projects/gov/rate-books', book)
  const at = `/contract-projects/gov/rate-books/${id}`
  const found = async (q: string) =>
    (await send<{ items: { code: string }[] }>(`GET ${at}/items?q=${q}`)).data.items.map(
      ({ code }) => code,
    )
  // All words must be found, in any order and any case: `Brick work` has only one of the two. An
  // empty search gives the whole book.
  expect([await found('work%20earth'), await found('2.1'), await found('')]).toEqual([
    ['1.1'],
    ['2.1'],
    ['1.1', '2.1'],
  ])
  // Loading replaces the items and does not merge them: the rate left out is gone.
  await send(`PUT ${at}`, { ...book, items: book.items.slice(1) })
  expect(await found('')).toEqual(['2.1'])
})
