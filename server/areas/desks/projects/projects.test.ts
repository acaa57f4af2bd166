/*
 * Tests contract projects through their routes: numbering and defaults, steps, the bill of
 * quantities, site costs and the way from a quotation to a project. Every test builds its own shop
 * with contractor(), so none depends on another. Where a state would take many requests to reach,
 * the test writes the record directly and then checks how the routes treat it.
 */
import { expect, test } from 'vitest'
import type { BoqLineBody, ContractProject, ProjectCosts } from '#/desks/projects/types/project'
import { boqOf, writeBoq } from '#server/core/projects/boq'
import { raBills } from '#server/core/projects/raBills'
import { testShop } from '#server/demo/testShop'

const DAY = '2026-12-22'
/**
 * Amounts are whole paise and the last group of digits is the paise, so 5_340_00 is ₹5,340.00 and
 * 412_75 is ₹412.75. Quantities are strings, which keeps decimals such as 17.279 exact.
 */
const WALL: BoqLineBody = {
  description: 'Brick masonry',
  unit: 'CUM',
  contractQty: '20',
  ratePaise: 5_340_00,
}
const PLASTER: BoqLineBody = {
  description: 'Plaster',
  unit: 'SQM',
  contractQty: '100',
  ratePaise: 412_75,
}

/**
 * The returned project is already stored when a test begins, so a further create() makes the
 * second one. The body given to create() is spread last and replaces the defaults. saveBoq sends
 * the whole list: a line that is missing from it counts as left out, not as unchanged.
 */
async function contractor() {
  const made = testShop('contractor')
  const client = await made.make('/contacts', { displayName: 'Kiran Patel', type: 'CUSTOMER' })
  const create = (body: object = {}) =>
    made.send<ContractProject>('POST /contract-projects', {
      contactId: client.id,
      name: 'Patel residence',
      contractValuePaise: 1_50_000_00,
      startOn: DAY,
      ...body,
    })
  const { data: project } = await create()
  const saveBoq = (...lines: readonly object[]) =>
    made.send<ContractProject>(`PUT /contract-projects/${project.id}/boq`, { lines })
  return { ...made, client, create, project, saveBoq }
}

test('a project begins with the business’s retention, and gives back what was emptied', async () => {
  const { send, create, project } = await contractor()
  expect(project).toMatchObject({ code: 'P-0001', status: 'ACTIVE', retentionBps: 0 })
  await send('PUT /contract-projects/settings', { retentionBps: 750, overrunBps: 0 })
  // The code is typed in small letters and stored in capitals, so the next attempt with P-0003
  // meets it as a duplicate.
  expect((await create({ code: 'p-0003' })).data).toMatchObject({
    code: 'P-0003',
    retentionBps: 750,
  })
  expect((await create({ code: 'P-0003' })).error).toBe('Project code P-0003 is already used')
  // The third project's own number is taken.
  expect((await create()).data.code).toBe('P-0004')

  const patch = (changes: object) =>
    send<ContractProject>(`PATCH /contract-projects/${project.id}`, changes)
  await patch({ siteStateCode: '27', retentionDueOn: '2027-12-22', bankGuaranteePaise: 5_00 })
  // Both null and an empty string clear a field. The day and the state become null, the guarantee
  // becomes 0, and the name, which was not sent, stays.
  const { data: emptied } = await patch({
    siteStateCode: null,
    retentionDueOn: '',
    bankGuaranteePaise: null,
  })
  expect(emptied).toMatchObject({
    siteStateCode: null,
    retentionDueOn: null,
    bankGuaranteePaise: 0,
    name: 'Patel residence',
  })
  expect((await patch({ expectedEndOn: '2026-12-21' })).error).toBe('The end is before the start')
  // 2100 basis points are 21 %, one point above the limit that the message names.
  const stages = [{ uptoBps: 5000, retentionBps: 2100 }]
  expect((await patch({ retentionSlabs: stages })).error).toBe(
    'Stage 1: retention can be up to 20%',
  )
})

test('what is closed stays as it is until it is opened again, with a reason', async () => {
  const { send, project, saveBoq } = await contractor()
  const move = (status: string, note?: string) =>
    send<ContractProject>(`POST /contract-projects/${project.id}/status`, { status, note })
  // Both refusals leave the project active: closing has to go through COMPLETED, and putting it on
  // hold without a note gives 422. The moves that follow depend on that.
  expect((await move('CLOSED')).error).toBe('Mark the project completed first')
  expect((await move('ON_HOLD')).status).toBe(422)
  await move('COMPLETED')
  await move('CLOSED')
  expect((await saveBoq(WALL)).error).toBe('This project is closed and can no longer be changed')
  // Going back from CLOSED to COMPLETED is what opens the project again. The note is kept as
  // statusNote, and the same save that was refused a moment ago now passes.
  expect((await move('COMPLETED', 'Retention')).data).toMatchObject({ statusNote: 'Retention' })
  expect((await saveBoq(WALL)).status).toBe(200)
})

test('billed and ordered work keeps its place in the bill of quantities', async () => {
  const { shop, project, saveBoq } = await contractor()
  const { data } = await saveBoq(WALL, { ...PLASTER, newId: 'line-1' })
  // 20 × ₹5,340 is ₹1,06,800 and 100 × ₹412.75 is ₹41,275, together ₹1,48,075. That is below the
  // contract value of ₹1,50,000, so nothing is over it.
  expect(data.figures).toMatchObject({ boqTotalPaise: 1_48_075_00, boqOverContractPaise: 0 })
  const [wall, plaster] = data.boq.map(({ id }) => id) as [string, string]
  expect(plaster).toBe('line-1')

  const zero = { workDonePaise: 0, grossPaise: 0, retentionPaise: 0, advanceRecoveredPaise: 0 }
  const kept = { liquidatedDamagesPaise: 0, labourCessPaise: 0, gstTdsPaise: 0, creditedPaise: 0 }
  // The RA bill is stored directly, without measuring anything. Its sums can stay at zero because
  // the checks below turn on the line's id and its quantity of 17.279.
  raBills(shop).add({
    projectId: project.id,
    no: 1,
    number: 'RA/1',
    status: 'MEASURED',
    cancelReason: null,
    measuredOn: DAY,
    certifiedOn: null,
    isFinal: false,
    notes: null,
    lines: [{ boqLineId: wall, cumulativeQty: '17.279', previousQty: '0' }],
    escalation: [],
    escalationFormula: null,
    escalatedPaise: 0,
    retentionBps: 500,
    retentionBase: 'GROSS',
    labourCessBps: 0,
    gstTdsBps: 0,
    liquidatedDamagesPaise: 0,
    keptIds: [],
    advanceRecoveredPaise: 0,
    figures: { ...zero, ...kept, netPayablePaise: 0 },
    invoiceId: null,
  })
  const billed = { ...WALL, id: wall }
  // Each case sends a whole list, and since a refused list is not saved, the next case meets the
  // same bill of quantities. 17 is refused because 17.279 is already billed.
  const refusals: [object[], string][] = [
    [[PLASTER], '"Brick masonry" is on an RA bill and cannot be left out'],
    [[{ ...billed, ratePaise: 1 }], 'its rate and service cannot change'],
    [[{ ...billed, unit: 'SQM' }], 'its unit (CUM) cannot change'],
    [[{ ...billed, siteStateCode: '27' }], 'its site state cannot change'],
    [[{ ...billed, contractQty: '17' }], 'cannot be less than the 17.279 already billed'],
    [[billed, billed], 'Line 2: this BOQ line is listed twice'],
    [[billed, { ...PLASTER, id: 'other' }], 'Line 2: this BOQ line is not in this project'],
    [[billed, { ...PLASTER, contractQty: '0' }], 'Line 2: the contract quantity must be more'],
  ]
  for (const [lines, sentence] of refusals) {
    expect((await saveBoq(...lines)).error).toContain(sentence)
  }
  // 25 less 17.279 leaves 7.721 to bill. The plaster is missing from this list, which is allowed
  // as it was never billed; its line stays in the record with isActive false.
  const { data: after } = await saveBoq({ ...billed, contractQty: '25', description: 'Masonry' })
  expect(after.abstract).toMatchObject([{ billedToDate: '17.279', balanceQty: '7.721' }])
  expect(after.boq.find(({ id }) => id === plaster)?.isActive).toBe(false)

  // The mark of a variation order is written straight into the stored lines, so that the following
  // save meets a line whose quantity may no longer be typed over.
  const ordered = boqOf(shop, project.id).map((line) => ({ ...line, variationId: 'VO-1' }))
  writeBoq(shop, project.id, ordered)
  const { error } = await saveBoq({ ...billed, contractQty: '30' })
  expect(error).toContain('came from a variation order')
})

test('a bill of quantities that was typed on an older copy undoes nothing', async () => {
  const { phone, project, saveBoq } = await contractor()
  const { data } = await saveBoq(WALL)
  const other = phone('phone-2')
  const path = `PUT /contract-projects/${project.id}/boq` as const
  await other(path, { lines: [{ ...WALL, id: data.boq[0]!.id }, PLASTER] })
  // This is the version that the first save returned. The other phone saves in between, so the
  // stored one is newer by the time this header arrives.
  const base = { 'X-Base-Version': data.boqUpdatedAt! }
  const again = await phone('phone-1')(path, { lines: [WALL] }, base)
  expect(again.error).toContain('changed on another device')
})

test('what was charged to a site is counted, and its cost is for whoever may see costs', async () => {
  const { shop, owner, join, send, make, project } = await contractor()
  const charge = { contractProjectId: project.id }
  const { id: productId } = await make('/products', {
    name: 'Cement',
    unit: 'BAG',
    hsnCode: '2523',
    defaultGstRateBps: 1800,
    sellingPricePaise: 400_00,
    purchasePricePaise: 350_00,
  })
  const stock = (direction: 'IN' | 'OUT', quantity: string, more: object = {}) =>
    send('POST /inventory/stock-entries', { direction, lines: [{ productId, quantity }], ...more })
  await stock('IN', '10')
  await stock('OUT', '4', { reason: 'ISSUED_SITE', ...charge })
  const path = `GET /contract-projects/${project.id}/costs` as const
  // Ten bags come in and four go to the site. They are valued at the purchase price, 4 × ₹350 =
  // ₹1,400, not at the selling price of ₹400.
  const { data } = await owner.send<ProjectCosts>(path)
  expect(data.materials).toMatchObject({ count: 1, valuePaise: 1_400_00 })
  expect(data.materials.items).toMatchObject([{ name: 'Cement', quantity: '4' }])
  // A staff member still sees that one material was charged, but its value arrives as null and not
  // as 0.
  const engineer = join(shop, 'staff')
  expect((await engineer.send<ProjectCosts>(path)).data.materials).toMatchObject({
    count: 1,
    valuePaise: null,
  })
})

test('an accepted quotation becomes one project, which the search finds', async () => {
  const { send, make, client } = await contractor()
  const lines = [
    {
      description: 'Waterproofing',
      hsnCode: '995411',
      gstRateBps: 1800,
      unit: 'Sq. ft',
      quantity: '800',
      unitPricePaise: 45_00,
    },
  ]
  const { id } = await make('/estimates', {
    contactId: client.id,
    estimateDate: DAY,
    lines,
    tradeFields: { projectName: 'Terrace' },
  })
  // This is sent three times: before the acceptance it is refused, then it makes the project, and
  // after that it returns the same project instead of a second one.
  const makeProject = () =>
    send<{ projectId: string }>(`POST /contract-projects/from-quotation/${id}`, {})
  expect((await makeProject()).error).toContain('accept the quotation first')
  await send(`POST /estimates/${id}/send`, {})
  await send(`POST /estimates/${id}/accept`, {})
  const { projectId } = (await makeProject()).data
  expect((await makeProject()).data.projectId).toBe(projectId)
  const { data } = await send<ContractProject>(`GET /contract-projects/${projectId}`)
  // The contract value is 800 × ₹45 = ₹36,000, without the 18 % GST of the quotation. The unit
  // typed as "Sq. ft" is stored as SQFT.
  expect(data).toMatchObject({
    name: 'Terrace',
    contractValuePaise: 36_000_00,
    boq: [{ description: 'Waterproofing', unit: 'SQFT', contractQty: '800', ratePaise: 45_00 }],
  })
  const { data: found } = await send<{ groups: { scope: string; hits: { jumpTo: string }[] }[] }>(
    'GET /search?q=terrace',
  )
  expect(found.groups.find(({ scope }) => scope === 'projects')?.hits).toMatchObject([
    { jumpTo: `/projects/${projectId}` },
  ])
})
