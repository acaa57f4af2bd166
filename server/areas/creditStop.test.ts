/*
 * Carries bills in a test shop up to their issue and checks who is stopped there. The shared setup
 * gives each customer an issued bill of ₹1,650 under a limit of ₹2,000, so ₹350 is left and the
 * usual bill of ₹590 goes over it. Requests go out either through the owner's send or through that
 * of a sales member who joined the same shop, and the tests compare the answers. Other work is
 * first turned into a draft bill, since the stop is met at issue and not at conversion.
 */
import { expect, test } from 'vitest'
import type { ContractProject } from '#/desks/projects/types/project'
import type { Business } from '../core/business/business'
import { savePreferences } from '../core/settings/preferences'
import { testShop } from '../demo/testShop'
import type { Trade } from '../demo/trades'

const DAY = '2026-12-22'
const MORNING = `${DAY}T10:00:00+05:30`

/** Work of every kind for ₹590, each for a customer of its own who owes ₹1,650 and may owe ₹2,000. */
async function open(trade: Trade = 'kirana') {
  const server = testShop(trade, MORNING)
  const { shop, make, send, join } = server
  shop.records<Business>('business').change(shop.id, { hiddenModules: [] })
  savePreferences(shop, { creditLimitAction: 'BLOCK' })
  // ₹500 before tax at 1,800 basis points adds ₹90, so one piece comes to ₹590.
  const goods = {
    name: 'Soap',
    hsnCode: '3401',
    defaultGstRateBps: 1800,
    sellingPricePaise: 500_00,
  }
  const { id: productId } = await make('/products', goods)
  const service = async (name: string, sacCode: string, sellingPricePaise: number) =>
    (await make('/service-items', { name, sacCode, sellingPricePaise })).id
  const lines = [{ productId, quantity: '1' }]
  // The old debt is priced with tax inside, which keeps it at ₹1,650 instead of adding 18% to it.
  // It lies below the limit, so it is issued without a reason.
  const customer = async (name: string) => {
    const limit = { creditLimitPaise: 2_000_00, stateCode: '24' }
    const { id: contactId } = await make('/contacts', { displayName: name, ...limit })
    const owed = [{ productId, quantity: '1', unitPricePaise: 1_650_00, priceIncludesTax: true }]
    const bill = await make('/invoices', { contactId, invoiceDate: MORNING, lines: owed })
    await make(`/invoices/${bill.id}/issue`, {})
    return contactId
  }
  return { ...server, shop, make, send, join, productId, lines, service, customer }
}

test('whatever a bill is made from, staff are stopped at the credit limit and the owner goes on', async () => {
  const { shop, make, send, join, lines, service, customer } = await open()
  const staff = join(shop, 'sales').send
  // Each maker takes its work as far as billing needs and returns the path that turns it into a
  // bill, without calling it. The loop below makes that call, so all kinds go through the same
  // checks.
  const ready: Record<string, (contactId: string) => Promise<string>> = {
    order: async (contactId) => {
      const { id } = await make('/sales-orders', { contactId, orderDate: DAY, lines })
      return `/sales-orders/${id}/convert-to-invoice`
    },
    challan: async (contactId) => {
      const { id } = await make('/delivery-challans', {
        contactId,
        reason: 'SUPPLY_ON_APPROVAL',
        lines,
      })
      await make(`/delivery-challans/${id}/dispatch`, {})
      return `/delivery-challans/${id}/convert-to-invoice`
    },
    job: async (contactId) => {
      const { id } = await make('/job-orders', {
        contactId,
        itemName: 'Scooter',
        problem: 'Pulls',
        lines,
      })
      return `/job-orders/${id}/convert-to-invoice`
    },
    rental: async (contactId) => {
      const serviceItemId = await service('Tent', '997329', 500_00)
      const { id } = await make('/rentals', {
        contactId,
        rateBasis: 'DAY',
        graceHours: 0,
        outAt: MORNING,
        dueBackAt: `${DAY}T18:00:00+05:30`,
        lines: [{ serviceItemId, quantity: '1' }],
      })
      await make(`/rentals/${id}/status`, { status: 'OUT' })
      // The one tent comes back whole on the day it went out, so a single day's ₹500 is charged,
      // ₹590 with tax.
      const back = { back: '1', damaged: '0', missing: '0' }
      await make(`/rentals/${id}/return`, { lines: [back] })
      return `/rentals/${id}/convert-to-invoice`
    },
    room: async (contactId) => {
      // One night at ₹561.90 reaches ₹590 with 5% tax: ₹28.095, rounded to ₹28.10.
      const night = await service('Room', '996311', 561_90)
      const room = await make('/rooms', { number: '7', serviceItemId: night, maxGuests: 2 })
      const stay = {
        contactId,
        roomId: room.id,
        guests: 1,
        checkInOn: DAY,
        checkOutOn: '2026-12-23',
      }
      const { id } = await make('/room-stays', stay)
      await make(`/room-stays/${id}/status`, { status: 'CHECKED_IN' })
      await make(`/room-stays/${id}/status`, { status: 'CHECKED_OUT' })
      return `/room-stays/${id}/convert-to-invoice`
    },
    'lorry receipt': async (contactId) => {
      const { id } = await make('/consignment-notes', {
        lrDate: DAY,
        fromPlace: 'Anand',
        toPlace: 'Pune',
        consignorContactId: contactId,
        consigneeContactId: contactId,
        goodsDescription: 'Cement',
        freightPaise: 561_90,
        paymentBasis: 'TO_BE_BILLED',
        billTo: 'CONSIGNOR',
        gstPaidBy: 'CONSIGNOR',
      })
      // Freight is billed for a list of ids sent in the body, so the id follows the path after a
      // space for the loop to split off.
      return `/consignment-notes/freight-bill ${id}`
    },
    project: async (contactId) => {
      // Nothing is retained, so the 1 SQM measured at ₹500 is billed in full.
      const value = { contractValuePaise: 500_00, retentionBps: 0, startOn: DAY }
      const { id } = await make('/contract-projects', { contactId, name: 'Wall', ...value })
      const wall = { description: 'Wall', unit: 'SQM', contractQty: '1', ratePaise: 500_00 }
      const at = `/contract-projects/${id}`
      const { data } = await send<ContractProject>(`PUT ${at}/boq`, { lines: [wall] })
      // The server gives the line its id, so the answer to the PUT has to be read before anything
      // can be measured against it.
      const measured = { boqLineId: data.boq[0]?.id, cumulativeQty: '1' }
      const bill = await make(`${at}/ra-bills`, { measuredOn: DAY, lines: [measured] })
      return `/contract-ra-bills/${bill.id}/invoice`
    },
  }
  for (const [name, make590] of Object.entries(ready)) {
    // A shared customer would spoil the sums: the bill issued at the end of a round raises the
    // debt to ₹2,240, and the next kind would start from there.
    const contactId = await customer(name)
    const [path = '', id] = (await make590(contactId)).split(' ')
    const { data, error } = await send<{ id?: string; invoiceId?: string; totalPaise?: number }>(
      `POST ${path}`,
      id ? { ids: [id] } : {},
    )
    expect([name, error]).toEqual([name, undefined])
    const bill = `/invoices/${data.invoiceId ?? data.id}`
    expect([name, (await send(`GET ${bill}`)).data['totalPaise']]).toEqual([name, 590_00])
    const stopped = await staff(`POST ${bill}/issue`, {})
    // The unpaid amount told is that of this bill, not the ₹2,240 the customer would owe in all.
    expect([name, stopped.details]).toMatchObject([
      name,
      { code: 'CREDIT_STOP', unpaidPaise: 590_00 },
    ])
    const reason = { creditOverrideReason: 'Pays on Friday' }
    // A reason does not help staff, who get 403, and the owner is stopped too while he gives none.
    // The refused attempts leave the bill unissued, so the last one can still issue it.
    expect((await staff(`POST ${bill}/issue`, reason)).status).toBe(403)
    expect([name, (await send(`POST ${bill}/issue`, {})).details?.['code']]).toEqual([
      name,
      'CREDIT_STOP',
    ])
    expect([name, (await send(`POST ${bill}/issue`, reason)).data]).toMatchObject([
      name,
      { status: 'ISSUED', ...reason },
    ])
  }
})

test('a small bill does not grow past the limit, and goes to nobody who is at his', async () => {
  const { shop, make, send, join, productId, customer } = await open()
  const staff = join(shop, 'sales').send
  const [asha, kiran] = [await customer('Asha'), await customer('Kiran')]
  const bill = { contactId: asha, invoiceDate: MORNING, lines: [{ productId, quantity: '0.5' }] }
  const { id } = await make('/invoices', bill)
  // Half a piece is ₹250 and ₹45 tax. With ₹1,650 that makes ₹1,945, so staff may issue it.
  expect((await staff(`POST /invoices/${id}/issue`, {})).data['totalPaise']).toBe(295_00)
  const more = { lines: [{ productId, quantity: '5' }] }
  const change = `PATCH /invoices/${id}` as const
  // The limit holds for a bill already issued as well: five pieces are ₹2,950, which with the
  // older ₹1,650 makes ₹4,600.
  expect((await staff(change, more)).details).toMatchObject({ code: 'CREDIT_STOP' })
  // Making it smaller is allowed: 0.4 of a piece is ₹236, and the debt falls to ₹1,886.
  expect((await staff(change, { lines: [{ productId, quantity: '0.4' }] })).status).toBe(200)
  expect((await staff(change, { contactId: kiran, ...more })).status).toBe(409)
  // The owner changes the bill without giving a reason, which he must give to issue one over the
  // limit.
  expect((await send(change, more)).data['totalPaise']).toBe(2_950_00)
})

test('who pays now, or whose insurer pays, is not stopped', async () => {
  const { shop, make, send, join, lines, customer } = await open('automobile')
  const staff = join(shop, 'sales').send
  // Each repair gets a new customer, though by the same name, so the first bill does not count
  // towards the limit of the second.
  const repair = async (more: object) => {
    const contactId = await customer('Asha')
    const job = { contactId, itemName: 'Scooter', problem: 'Pulls', lines, ...more }
    const { id } = await make('/job-orders', job)
    const made = await send<{ invoiceId: string }>(`POST /job-orders/${id}/convert-to-invoice`, {})
    return `POST /invoices/${made.data.invoiceId}/issue` as const
  }
  // Of ₹590 the insurer bears ₹400, and the customer's ₹190 would bring him to ₹1,840. The balance
  // due on the bill stays the whole ₹590.
  const insured = { claimType: 'CASHLESS', insurerName: 'Acko', insurerSharePaise: 400_00 }
  expect((await staff(await repair(insured), {})).data).toMatchObject({ balanceDuePaise: 590_00 })
  const issue = await repair({})
  expect((await staff(issue, {})).status).toBe(409)
  // The bill just refused is issued once it is paid on the spot, as it adds nothing to the debt.
  expect((await staff(issue, { paidBy: 'UPI' })).data).toMatchObject({
    status: 'ISSUED',
    balanceDuePaise: 0,
  })

  // The assistant writes one that no phone has looked at.
  const contactId = await customer('Kiran')
  const said = await make('/invoices', { contactId, invoiceDate: MORNING, lines })
  expect((await staff(`POST /invoices/${said.id}/issue`, { askCredit: true })).status).toBe(409)
})
