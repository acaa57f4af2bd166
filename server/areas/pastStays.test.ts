/*
 * Sets up a fresh shop for each case, reads a report or unbilled amount, then changes the rates,
 * prices or names behind it and expects the same answer again. Each case prepares its own data and
 * returns its clock, a way to read, a part of the expected answer and a list of changes that have
 * not run yet. One loop at the end moves the clock into a later month, reads once, and compares
 * the answer after each change with that first reading. The shared clock matters throughout,
 * because what is set in the month itself may still count, while what is set later may not.
 */
import { expect, test } from 'vitest'
import type { ManpowerMonth } from '#/desks/manpower/rules/contract'
import { addCategory } from '../core/items/categories'
import { mandiSettingsOf, saveMandiSettings } from '../core/mandi/settings'
import { purchaseBills } from '../core/purchases/bills'
import { testGym } from '../demo/testGym'
import { testShop } from '../demo/testShop'
import type { Shop } from '../frame/shop'
import type { Client } from '../frame/testServer'

const DAY = 86_400_000
const DECEMBER = 'from=2026-12-01&to=2026-12-31'
/**
 * Without tax, one piece sold is exactly 100_00, which keeps the shares below easy to work out.
 */
const MEDICINE = { hsnCode: '3004', defaultGstRateBps: 0, sellingPricePaise: 100_00 }

/**
 * Opens a pharmacy on 1 December 2026 and adds helpers that work on its clock. They serve the
 * cases of other trades too, since the routes used there answer for this shop as well.
 */
async function open() {
  const server = testShop('pharmacy', '2026-12-01T06:00:00Z')
  const { make, shop, clock, join } = server
  // A phone signs in again on another day.
  const send: Client['send'] = async (...request) => {
    const answer = await join(shop).send<never>(...request)
    // A refused change would leave the report as it was, and the case would pass without having
    // tested anything.
    if (answer.error) throw new Error(answer.error)
    return answer
  }
  const add = async (path: string, body: object) => (await make(path, body)).id
  const sell = async (contactId: string, productId: string, more: object = {}) => {
    // The minutes before and after give the bill a moment of its own, later than what was set up
    // for it and earlier than whatever follows.
    clock.now += 60_000
    const invoiceDate = new Date(clock.now).toISOString()
    const lines = [{ productId, quantity: '1' }]
    const id = await add('/invoices', { contactId, invoiceDate, lines, ...more })
    await send(`POST /invoices/${id}/issue`, {})
    clock.now += 60_000
    return id
  }
  const read = async (path: string) => (await send(`GET ${path}`)).data as unknown
  return { ...server, send, add, sell, read }
}

/**
 * What a case hands to the loop at the end. Nothing in read or changes has run when it is
 * returned.
 */
interface Past {
  clock: { now: number }
  /** What was reported, and paid by. */
  read: () => Promise<unknown>
  /**
   * A part of the first answer. It proves that the report holds the figure in question, since an
   * empty report would also stay the same.
   */
  says: object
  /** What changes in the month after. */
  changes: readonly (() => Promise<unknown>)[]
}

/**
 * Works in two steps: fee(50) only makes the change, and fee(50)() carries it out. The settings
 * are read at that second step, so the others keep the values they have by then.
 */
const marketFeeOf = (shop: Shop) => (marketFeeBps: number) => async () =>
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), marketFeeBps })

/**
 * The keys become the names of the tests. Each value is a function, so a shop is opened only when
 * its test runs and no case sees the data of another.
 */
const PASTS: Record<string, () => Promise<Past>> = {
  'a doctor’s cut': async () => {
    const { clock, send, add, sell, read } = await open()
    const doctor = { name: 'Dr. Rao', regNo: null, clinic: null, phone: null }
    // 1_000 basis points are 10%, so the sale of 100_00 gives a cut of 10_00.
    const id = await add('/pharmacy/doctor-master', { ...doctor, commissionBps: 1_000 })
    const item = await add('/products', { name: 'Telma', ...MEDICINE })
    await sell(await add('/contacts', { displayName: 'Kiran' }), item, { doctorName: 'Dr. Rao' })
    // Returns a function, so that the same helper serves the rename made at once and the changes
    // that wait for the loop.
    const change = (more: object) => () => send(`PATCH /pharmacy/doctor-master/${id}`, more)
    // In the month in which the share was typed: the bill has the name of before.
    await change({ name: 'Dr. Anil Rao', regNo: 'G-100' })()
    // The deletion stands last because the changes before it patch the same doctor.
    return {
      clock,
      read: () => read(`/insights/trade/doctorSales?${DECEMBER}`),
      says: { totals: { cutPaise: 10_00 } },
      changes: [
        change({ commissionBps: 10_000 }),
        change({ commissionBps: 1_500 }),
        change({ name: 'Dr. A. Rao' }),
        () => send(`DELETE /pharmacy/doctor-master/${id}`),
      ],
    }
  },

  'a month of milk that is not billed yet': async () => {
    const { clock, send, add, read } = await open()
    const productId = await add('/products', { name: 'Milk', unit: 'LTR', ...MEDICINE })
    const contactId = await add('/contacts', { displayName: 'Asha' })
    const subscriptionId = await add('/delivery/subscriptions', {
      contactId,
      productId,
      quantity: '1',
    })
    const mark = { subscriptionId, day: '2026-12-01', status: 'DELIVERED' }
    await send('PUT /delivery/marks', { marks: [mark] })
    // One litre was delivered while the price was 100_00. Neither later price may reach that day,
    // although no bill has fixed it yet.
    const price = (sellingPricePaise: number) => () =>
      send(`PATCH /products/${productId}`, { sellingPricePaise })
    return {
      clock,
      read: () => read('/delivery/month-bills?month=2026-12'),
      says: { items: [{ lines: [{ ratePaise: 100_00 }] }] },
      changes: [price(1_000_00), price(110_00)],
    }
  },

  'the guards of a month that is not billed yet': async () => {
    const { clock, send, add, read } = await open()
    const contactId = await add('/contacts', { displayName: 'Silver Heights' })
    const guard = { post: 'Guard', shift: 'Day', heads: 1, rateMonthPaise: 26_000_00 }
    const none = { pfBps: 0, esiBps: 0, bonusBps: 0, serviceChargeBps: 0, reverseCharge: false }
    const terms = { contactId, siteName: 'Gate 2', kind: 'SECURITY', workingDays: 26, ...none }
    const id = await add('/manpower/contracts', { ...terms, posts: [guard] })
    const path = `/manpower/contracts/${id}`
    // Read first to learn the ids given to the posts, which both the mandays and the later change
    // of terms have to name.
    const { contract } = (await read(`${path}/month?month=2026-12`)) as ManpowerMonth
    const posts = contract.posts.map((post) => post.id)
    const worked = (month: string) => send(`PUT ${path}/month`, { month, mandays: [26], posts })
    // 26 mandays in a month of 26 working days earn the full rate of 26_000_00. November is billed
    // and issued, while December is only marked, so its amount is still worked out at each
    // reading.
    await worked('2026-11')
    const { data } = await send<{ invoiceId: string }>('POST /manpower/bill', {
      contractId: id,
      month: '2026-11',
    })
    await send(`POST /invoices/${data.invoiceId}/issue`, {})
    await worked('2026-12')
    // Sends the whole contract again, with the id of the post, so that the new rate goes to the
    // post that was worked and not to another one.
    const change =
      (rateMonthPaise: number, more: object = {}) =>
      () =>
        send(`PUT ${path}`, {
          ...terms,
          ...more,
          posts: [{ ...guard, id: posts[0], rateMonthPaise }],
        })
    return {
      clock,
      // Only the bill is compared, because the answer also carries the contract, which the changes
      // do rewrite.
      read: async () => ((await read(`${path}/month?month=2026-12`)) as ManpowerMonth).bill,
      says: { totalPaise: 26_000_00 },
      changes: [change(300_000_00), change(30_000_00, { pfBps: 1_200 })],
    }
  },

  'the market fee of a sale that is not billed yet': async () => {
    const { clock, shop, send, add } = await open()
    const fee = marketFeeOf(shop)
    // Has to be in force before the sale, as the preview is expected to keep these 50 basis points
    // after the fee has moved to 1_000 and then to 100.
    await fee(50)()
    const productId = await add('/products', {
      name: 'Onions',
      unit: 'KGS',
      ...MEDICINE,
      hsnCode: '0703',
    })
    const farmer = await add('/contacts', { displayName: 'Ramesh', type: 'VENDOR' })
    const contactId = await add('/contacts', { displayName: 'Shah Traders' })
    const day = '2026-12-01'
    const lot = { contactId: farmer, productId, arrivalDate: day, bags: 2, netQty: '100' }
    const sale = { contactId, quantity: '100', bags: 2, ratePaise: 20_00, saleDate: day }
    await send(`POST /mandi/lots/${await add('/mandi/lots', lot)}/sales`, sale)
    const asked = { contactId, day }
    return {
      clock,
      read: async () => (await send<object>('POST /mandi/buyer-bills/preview', asked)).data,
      says: { charges: { marketFee: { bps: 50 } } },
      changes: [fee(1_000), fee(100)],
    }
  },

  'a trainer’s share': async () => {
    const { clock, send, plan, enrol, issueAll } = await testGym('2026-12-05')
    const pack = await plan({
      section: 'gym',
      cycle: 'MONTHLY',
      pricePaise: 3000_00,
      durationDays: 30,
    })
    await issueAll(await enrol(pack.id, '2026-12-05', { tradeFields: { trainerName: 'Ravi' } }))
    const share = (rateBps: number) => send('PUT /member-desk/trainers', { name: 'Ravi', rateBps })
    // Set after the enrolment was issued, and yet it counts for it: 1_000 basis points of 3000_00
    // are 300_00. The 2_000 set in the month after would make 600_00.
    await share(1_000)
    return {
      clock,
      read: async () => (await send(`GET /member-desk/commission?${DECEMBER}`)).data,
      says: { totalCommissionPaise: 300_00 },
      changes: [() => share(2_000)],
    }
  },

  'the licences and schedules in a register': async () => {
    const { clock, shop, send, add, sell, read } = await open()
    const party = (displayName: string, drugLicenceNo: string, type = 'CUSTOMER') =>
      add('/contacts', { displayName, type, tradeFields: { drugLicenceNo } })
    const [clinic, medico] = [await party('Clinic', 'C-1'), await party('Medico', 'M-1', 'VENDOR')]
    const item = await add('/products', { name: 'Alprazolam', drugSchedule: 'H1', ...MEDICINE })
    const line = { description: 'x', quantity: '9', unitCostPaise: 5_00, gstRateBps: 0 }
    const bought = await add('/purchases/bills', {
      contactId: medico,
      vendorName: 'Medico',
      billDate: '2026-12-01',
      billNumber: 'P-1',
      lines: [{ ...line, productId: item }, line],
    })
    const { lines } = purchaseBills(shop).get(bought)
    // The second line was bought without a product. It is tied to one here, before the goods are
    // received, and the purchase register is then expected to list both lines with licence and
    // schedule.
    await send(`POST /purchases/bills/${bought}/item`, { lineId: lines[1]?.id, productId: item })
    await send(`POST /purchases/bills/${bought}/receive`, { serials: [] })
    const sold = await sell(clinic, item)
    return {
      clock,
      // Both registers are read as one answer, so each change is checked against the two of them,
      // whichever it concerns.
      read: async () => [
        await read(`/pharmacy/schedule-register?${DECEMBER}`),
        await read(`/pharmacy/purchase-register?${DECEMBER}`),
      ],
      says: [
        { items: [{ buyerLicenceNo: 'C-1', schedule: 'H1' }] },
        { items: [1, 2].map(() => ({ supplierLicenceNo: 'M-1', schedule: 'H1' })) },
      ],
      changes: [
        () => send(`PATCH /contacts/${medico}`, { tradeFields: { drugLicenceNo: 'M-2' } }),
        () => send(`PATCH /contacts/${clinic}`, { tradeFields: {} }),
        () => send(`PATCH /invoices/${sold}`, { notes: 'Collected' }),
        () => send(`PATCH /products/${item}`, { drugSchedule: 'X' }),
      ],
    }
  },

  'the rate on a return of the market fee': async () => {
    const { clock, shop, read } = await open()
    const fee = marketFeeOf(shop)
    await fee(50)()
    return {
      clock,
      read: () => read('/mandi/forms/market-fee-return?month=2026-12'),
      says: { feeBps: 50 },
      changes: [fee(1_000), fee(100)],
    }
  },

  'a month in which the market fee was lifted': async () => {
    const { clock, shop, read } = await open()
    const fee = marketFeeOf(shop)
    await fee(50)()
    // 31 days lead from 1 December to 1 January, so the fee of 0 falls in the month that is read.
    // The loop adds 40 more, which puts the fee of 100 in February.
    clock.now += 31 * DAY
    await fee(0)()
    return {
      clock,
      read: () => read('/mandi/forms/market-fee-return?month=2027-01'),
      says: { feeBps: null },
      changes: [fee(100)],
    }
  },

  'a commission by category': async () => {
    const { clock, shop, join, send, add, sell, read } = await open()
    const [kurtas, sarees] = ['Kurtas', 'Sarees'].map((name) => addCategory(shop, name, null).id)
    const [kurta, saree] = [
      await add('/products', { name: 'Kurta', categoryId: kurtas, ...MEDICINE }),
      await add('/products', { name: 'Saree', categoryId: sarees, ...MEDICINE }),
    ]
    // One piece of each is sold at 100_00: 500 basis points give 5_00 and 100 give 1_00. The 6_00
    // settled below therefore leave nothing due.
    await send('PUT /garments/commission-rates', { categoryId: kurtas, rateBps: 500 })
    await send('PUT /garments/commission-rates', { categoryId: sarees, rateBps: 100 })
    const { id: userId } = join(shop, 'sales', 'Ravi')
    const customer = await add('/contacts', { displayName: 'Asha' })
    for (const item of [kurta, saree]) await sell(customer, item, { salespersonUserId: userId })
    await send('POST /garments/commission/settle', {
      userId,
      amountPaise: 6_00,
      paymentSource: 'CASH',
    })
    // Worked out anew after the merge, both sales would count as sarees and give 2_00 instead of
    // 6_00, with more paid than earned. Taking the category away would then leave no rate to go
    // by.
    return {
      clock,
      read: () => read(`/garments/commission?${DECEMBER}`),
      says: { totalCommissionPaise: 6_00, totalDuePaise: 0 },
      changes: [
        () => send('POST /merge', { kind: 'item', keepId: saree, removeId: kurta }),
        () => send(`PATCH /products/${saree}`, { categoryId: null }),
      ],
    }
  },
}

test.each(Object.entries(PASTS))('%s stays as it was reported and paid', async (_, prepare) => {
  const { clock, read, says, changes } = await prepare()
  // From the first days of December, 40 days lead into January, so that the changes fall after the
  // month that was reported.
  clock.now += 40 * DAY
  const before = await read()
  expect(before).toMatchObject(says)
  for (const change of changes) {
    clock.now += 60_000
    // The changes add up, each made on top of the one before, but the answer is always held
    // against the first reading.
    await change()
    expect(await read()).toEqual(before)
  }
})
