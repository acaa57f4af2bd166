/*
 * Runs AMC contracts through the shop's own requests, with the clock held at 22 December 2026. The
 * first test follows one contract from its visits through the bills for parts and fee to a renewal
 * that is cancelled and made again. The second sets a long lapsed contract beside one that ended
 * lately and counts what the lists show. Steps within a test build on one another, so their order
 * matters.
 */
import { expect, test } from 'vitest'
import type { AmcContract, AmcVisit } from '#/desks/maintenance/rules/contract'
import type { Bill } from '../../core/bills/bills'
import { testShop } from '../../demo/testShop'

type Contract = AmcContract & { visits: AmcVisit[] }

test('visits spread over the year, parts are billed once, and a renewal follows the last day', async () => {
  // The date decides what is overdue and what has lapsed further down, so moving it changes the
  // expected counts.
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Joshi' })
  const { id } = await make('/amc/contracts', {
    contactId,
    siteAddress: '4 Ring Road',
    appliance: 'Lift',
    startOn: '2026-03-01',
    visitsPerYear: 3,
    amountPaise: 9_000_00,
    partsIncluded: false,
  })
  // Each call fetches the contract afresh, so a later check sees what the requests in between have
  // changed.
  const read = async (of = id) => (await send<Contract>(`GET /amc/contracts/${of}`)).data
  const contract = await read()
  expect(contract.endOn).toBe('2027-02-28')
  // The last day is 364 days after the first. Three visits fall 121, 242 and 364 days after the
  // start, the last on the closing day itself.
  expect(contract.visits.map(({ dueOn }) => dueOn)).toEqual([
    '2026-06-30',
    '2026-10-29',
    '2027-02-28',
  ])
  // The June and October visits lie before 22 December; the one in February does not.
  expect(contract.visitsOverdue).toBe(2)

  const [first, second] = contract.visits.map((visit) => visit.id)
  const parts = [{ name: 'Door roller', quantity: 3, ratePaise: 145_00 }]
  const close = (visit = first) => send(`POST /amc/visits/${visit}/done`, { parts })
  await close()
  // Closing the same visit twice must not count its parts twice: 3 × 145 = 435 rupees, not 870.
  await close()
  await send(`POST /amc/visits/${second}/skip`, {})
  expect((await read()).partsBillable).toBe(435_00)
  const billed = async (rest: string) => {
    const { data } = await send<{ invoiceId: string }>(`POST /amc/contracts/${id}/${rest}`, {})
    return (await send<Bill>(`GET /invoices/${data.invoiceId}`)).data.totalPaise
  }
  // 435 + 18 % = 513.30, rounded as the shop rounds.
  expect(await billed('bill-parts')).toBe(513_00)
  expect((await read()).partsBillable).toBe(0)
  // With the parts already billed, a second request is refused with a code and makes no empty
  // bill.
  expect((await send(`POST /amc/contracts/${id}/bill-parts`, {})).details?.code).toBe('NO_PARTS')
  // The yearly fee of 9,000 rupees plus 18 % makes 10,620. The parts are not in it again.
  expect(await billed('bill')).toBe(10_620_00)

  const renew = () => send<Contract>(`POST /amc/contracts/${id}/renew`, { amountPaise: 9_900_00 })
  const { data: renewed } = await renew()
  expect([renewed.startOn, renewed.amountPaise]).toEqual(['2027-03-01', 9_900_00])
  // Renewing again gives back the renewal that exists, so a repeated request makes no second one.
  expect((await renew()).data.id).toBe(renewed.id)
  expect((await read()).status).toBe('RENEWED')
  await send(`POST /amc/contracts/${renewed.id}/cancel`, {})
  // Cancelling the renewal frees the old contract, which can then be renewed once more from the
  // same day.
  expect((await read()).status).toBe('ACTIVE')
  expect((await renew()).data).toMatchObject({ startOn: '2027-03-01', status: 'ACTIVE' })
})

test('a customer who did not renew for months is asked no more, and nobody is sent there', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal Joshi' })
  const contract = (startOn: string) =>
    make('/amc/contracts', {
      contactId,
      siteAddress: '4 Ring Road',
      appliance: 'AC',
      serialNo: 'VX-1201',
      startOn,
      visitsPerYear: 1,
      amountPaise: 5_000_00,
      partsIncluded: true,
    })
  const { id: old } = await contract('2024-01-01')
  await contract('2025-11-01')
  const count = async (path: string) =>
    (await send<{ items: unknown[] }>(`GET /amc/${path}`)).data.items.length
  const lists = ['contracts?filter=active', 'contracts?filter=renewal', 'contracts?filter=all']
  // Contracts run a year, so the older ended in December 2024 and the other on 31 October 2026,
  // some seven weeks before today. Both stand under all, but only one is up for renewal and only
  // one visit is open.
  expect(await Promise.all([...lists, 'visits'].map(count))).toEqual([1, 1, 2, 1])
  // He calls all the same.
  await send(`POST /amc/contracts/${old}/call`, {})
  // The logged call joins the open visits although its contract lapsed long ago.
  expect(await count('visits')).toBe(2)
  const { data } = await send<{ invoiceId: string }>(`POST /amc/contracts/${old}/bill`, {})
  const { data: bill } = await send<Bill>(`GET /invoices/${data.invoiceId}`)
  expect(bill.lines[0]?.sourceName).toContain('AC, serial no. VX-1201, 4 Ring Road')
})
