/*
 * Runs job work through the server's own routes in a test shop: material goes out to a worker,
 * comes back in receipts, labour is paid and the job is closed. Each test calls open for a shop of
 * its own and then checks the job, the worker ledger or the books. The steps within a test build
 * on each other, so their order matters.
 */
import { expect, test } from 'vitest'
import type { JobWork, JobWorkLedgerRow } from '#/desks/jobs/workers/client'
import { balancesAt } from '#server/core/books/books'
import { works } from '#server/core/jobs/workers/jobWork'
import { testShop } from '#server/demo/testShop'

/**
 * Starts each test with one worker, Salim, holding 55 metres for one job. The unit is given as
 * 'mtr' while the tests take back 'MTR', so they also rely on units matching whatever their case.
 */
async function open() {
  const server = testShop('garments', '2026-12-24T05:00:00Z')
  const { make, send, shop } = server
  const contactId = (await make('/contacts', { displayName: 'Salim', type: 'VENDOR' })).id
  const issues = [{ itemName: 'Georgette', unit: 'mtr', qty: '55' }]
  const { id } = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Suits', issues })
  const act = (step: string, body: object) => send<JobWork>(`POST /job-work/${id}/${step}`, body)
  const list = async (query = '') =>
    (await send<{ items: JobWork[] }>(`GET /job-work${query}`)).data.items
  const ledger = async () =>
    (await send<{ items: JobWorkLedgerRow[] }>('GET /job-work/ledger')).data.items
  // The balance is read at a day well after the shop's own, so payments made during the test fall
  // within it. An account without a balance counts as 0.
  const spent = () =>
    balancesAt(shop, '2027-03-31').find(({ account }) => account === 'expenses')?.paise ?? 0
  return { ...server, id, act, list, ledger, spent }
}

test('no more comes back than was given, and no more is paid than the labour', async () => {
  const { act, list, ledger, spent, make, send } = await open()
  const back = { unit: 'MTR', used: '41.25', wastage: '2.5', returned: '6' }
  const { data } = await act('receive', { ...back, finishedPieces: 12, labourPaise: 2160_00 })
  // 41.25 used, 2.5 wasted and 6 returned make 49.75, which leaves 5.25 of the 55 pending. Wastage
  // is measured against what was used or wasted: 2.5 of 43.75 is 5.71 %, or 571 basis points.
  const cloth = { ...back, issued: '55', wastageBps: 571, pending: '5.25' }
  expect(data).toMatchObject({ units: [cloth], pieces: 12, duePaise: 2160_00 })
  const more = await act('receive', { unit: 'MTR', returned: '5.5' })
  expect(more.error).toBe('The worker holds 5.25 MTR of this job. More cannot come back.')
  expect((await act('receive', { unit: 'KGS', used: '1' })).status).toBe(409)

  // One paisa above the labour is already too much.
  expect((await act('pay', { amountPaise: 2160_01 })).error).toBe(
    'Only ₹2,160.00 is due to Salim for this job.',
  )
  await act('pay', { amountPaise: 2000_00, paymentSource: 'UPI' })
  expect(spent()).toBe(2000_00)
  expect(await ledger()).toMatchObject([
    { workerName: 'Salim', holding: [{ qty: '5.25', unit: 'MTR' }], duePaise: 160_00 },
  ])
  // Paid by mistake, and taken back among the expenses.
  const { data: paid } = await send<{ items: { id: string }[] }>('GET /finance/expenses')
  // Voiding the expense undoes the payment on the job as well, so the whole ₹2,160 is due again.
  await make(`/finance/expenses/${paid.items[0]?.id}/void`, { reason: 'Slip' })
  expect(await list()).toMatchObject([{ paidPaise: 0, duePaise: 2160_00 }])
})

test('labour that was typed wrong comes off what the worker is owed, also once the job is closed', async () => {
  const { act, list, ledger, make, send } = await open()
  await act('receive', { unit: 'MTR', used: '20', finishedPieces: 5, labourPaise: 900_00 })
  await act('receive', { unit: 'MTR', used: '35', finishedPieces: 8, labourPaise: 14_400_00 })
  await act('close', {})
  // Receipts count from 0, so this is the second. Voiding it puts its 35 metres back with the
  // worker, opens the closed job again and leaves the 5 pieces of the first.
  const { data } = await act('receipts/1/void', {})
  expect(data).toMatchObject({ status: 'OPEN', units: [{ pending: '35' }], pieces: 5 })
  // Voiding the same receipt twice changes nothing more.
  expect((await act('receipts/1/void', {})).data).toEqual(data)
  await act('receive', { unit: 'MTR', used: '35', finishedPieces: 8, labourPaise: 1440_00 })
  expect(await ledger()).toMatchObject([{ holding: [], duePaise: 2340_00 }])
  // The voided receipt's number is not given out again: the new one is 2, and earlier numbers
  // still point to the same receipts.
  expect((await list())[0]?.made?.map(({ at }) => at)).toEqual([0, 2])

  // What he had too much of one job pays the next.
  await act('pay', { amountPaise: 2340_00 })
  // ₹2,340 is paid but only ₹900 of labour remains, so ₹1,440 is over. Taken off the next job's
  // ₹2,000, that leaves ₹560 due.
  await act('receipts/2/void', {})
  const [{ contactId } = { contactId: '' }] = await ledger()
  const next = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Blouses' })
  await send(`POST /job-work/${next.id}/receive`, { unit: 'MTR', labourPaise: 2000_00 })
  expect(await ledger()).toMatchObject([{ duePaise: 560_00 }])
  const pay = (amountPaise: number) => send(`POST /job-work/${next.id}/pay`, { amountPaise })
  expect((await pay(560_01)).error).toBe('Only ₹560.00 is due to Salim for this job.')
  const third = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Skirts' })
  await send(`POST /job-work/${third.id}/receive`, { unit: 'MTR', labourPaise: 100_00 })
  const dues = async () => (await list()).map(({ duePaise }) => duePaise)
  // Newest job first. The surplus went to the older 'Blouses', so 'Skirts' still has its full ₹100
  // due.
  expect(await dues()).toEqual([100_00, 560_00, 0])
  await pay(560_00)
  expect([await dues(), await ledger()]).toMatchObject([[100_00, 0, 0], [{ duePaise: 100_00 }]])
})

test('a job is closed with a reason while material is out, and nobody holds it after that', async () => {
  const { act, list, ledger, shop, id } = await open()
  expect(await list()).toMatchObject([{ overOneYear: false }])
  const { given } = works(shop).get(id)
  // The day is changed in the record itself, as the route stamps the shop's own day. It now lies a
  // year and a day before the shop's date.
  works(shop).change(id, { given: given.map((one) => ({ ...one, day: '2025-12-23' })) })
  expect(await list()).toMatchObject([{ overOneYear: true }])
  // With 55 metres still out, closing without a note is refused.
  expect((await act('close', {})).status).toBe(409)
  await act('close', { note: 'Written off' })
  expect(await list('?status=OPEN')).toEqual([])
  expect(await list('?status=CLOSED')).toMatchObject([
    { units: [{ issued: '55', pending: '0' }], overOneYear: false },
  ])
  expect(await ledger()).toEqual([])
  expect((await act('receive', { unit: 'MTR', returned: '1' })).status).toBe(409)
})

test('the register as a file speaks the language of whoever asks for it', async () => {
  const { app, owner } = await open()
  const headers = { Authorization: `Bearer ${owner.token}` }
  const file = async (lang: string) =>
    (await app.request(`/api/v1/job-work/export?format=csv&lang=${lang}`, { headers })).text()
  // The s flag lets the dot run across line breaks, so one pattern covers the heading and the row
  // below it.
  expect(await file('en')).toMatch(/No\.,Worker,Job,Status,Given,.*Salim,Suits,Open,55 MTR/s)
  expect(await file('gu')).toMatch(/કારીગર.*આપ્યું.*Salim,Suits,ચાલુ,55 MTR/s)
})
