import { expect, test } from 'vitest'
import type { Gstr3b } from '#/tax/returns/client'
import type { Business } from '../../core/business/business'
import { renewData } from '../../core/older/steps'
import { testShop } from '../../demo/testShop'
import { transporter } from '../../demo/testTransporter'
import type { Client } from '../../frame/testServer'

type Server = Pick<ReturnType<typeof testShop>, 'shop' | 'join'>

/** A session ends within the days that pass here. */
const ask = <Data>({ shop, join }: Server, ...request: Parameters<Client['send']>) =>
  join(shop).send<Data>(...request)

/** With 18 % GST on it. */
const buy = async (server: Server, rupees: number, more = {}) => {
  const line = {
    description: 'Bought',
    quantity: '1',
    unitCostPaise: rupees * 100,
    gstRateBps: 1800,
  }
  const { data } = await ask<{ id: string }>(server, 'POST /purchases/bills', {
    vendorName: 'Tyre House',
    vendorGstin: '24AAACC1206D1ZM',
    billDate: '2026-12-10',
    lines: [line],
    ...more,
  })
  return data
}

const toPay = async (server: Server) => {
  const december = 'from=2026-12-01&to=2026-12-31'
  const { data } = await ask<Gstr3b>(server, `GET /billing-reports/gstr-3b?${december}`)
  const { cgstPaise, sgstPaise, igstPaise } = data.netPayable
  return (cgstPaise + sgstPaise + igstPaise) / 100
}

test('a gym gets no GST back on its machines, but on what it sells', async () => {
  const gym = testShop('services', '2026-12-10T10:00:00+05:30')
  await gym.send(`PATCH /businesses/${gym.shop.id}`, { tradeSections: ['general', 'gym'] })
  const { id: contactId } = await gym.make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const fee = {
    name: 'Fee',
    hsnCode: '999723',
    sellingPricePaise: 84_000_00,
    defaultGstRateBps: 500,
  }
  const { id: productId } = await gym.make('/products', fee)
  const { id } = await gym.make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
  await gym.make(`/invoices/${id}/issue`, {})
  await buy(gym, 65_000)
  expect(await toPay(gym)).toBe(4200)
  await buy(gym, 5_000, { itcDecision: 'ALLOW' })
  expect(await toPay(gym)).toBe(3300)
})

test.each([
  ['never chose', {}, 4500, 'NO_ITC'],
  ['chose 18 %', { itcScheme: 'WITH_ITC' }, 10_440, 'WITH_ITC'],
] as const)(
  'a transporter who %s is billed, credited and shown alike',
  async (_, chosen, owed, scheme) => {
    const road = await transporter()
    const { send, make, shop, write, party, clock } = road
    await send(`PATCH /businesses/${shop.id}`, { gtaForwardCharge: true, ...chosen })
    const { id: consignorContactId } = await party('Steel', { gstin: '24AAACC1206D1ZM' })
    const freight = {
      freightPaise: 90_000_00,
      consignorContactId,
      gstPaidBy: 'TRANSPORTER',
    } as const
    const { data: lr } = await write(freight)
    const { invoiceId } = (
      await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', { ids: [lr.id] })
    ).data
    await make(`/invoices/${invoiceId}/issue`, {})
    await buy(road, 32_000)
    expect(await toPay(road)).toBe(owed)
    const inForce = async () =>
      (await ask<{ itcSchemeEffective: string }>(road, `GET /businesses/${shop.id}`)).data
        .itcSchemeEffective
    expect(await inForce()).toBe(scheme)

    // Another rate of the service counts from its day on: what was bought stays as it was claimed.
    clock.now += 2 * 86_400_000
    await ask(road, 'POST /service-items', {
      name: 'Freight',
      sacCode: '996511',
      defaultGstRateBps: 1800,
    })
    expect([await inForce(), await toPay(road)]).toEqual(['WITH_ITC', owed])
  },
)

test('what was claimed before the rule stays claimed, once and for all', async () => {
  const salon = testShop('services', '2026-12-10T10:00:00+05:30')
  const { shop, database, clock } = salon
  shop.records<Business>('business').change(shop.id, { tradeSections: ['general', 'salon'] })
  const bill = await buy(salon, 10_000)
  const credit = async (id: string) =>
    (await ask<{ itcBlockedClause: string | null }>(salon, `GET /purchases/bills/${id}`)).data
      .itcBlockedClause
  expect(await credit(bill.id)).toBe('scheme')
  for (const _start of ['first', 'second']) {
    renewData(database)
    clock.now += 86_400_000
  }
  const later = await buy(salon, 10_000, { billDate: '2026-12-11' })
  expect([await credit(bill.id), await credit(later.id)]).toEqual([null, 'scheme'])
})
