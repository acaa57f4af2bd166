/*
 * Builds a shop with data in its older forms and checks what renewData makes of it. The same shop
 * is then built again for each point in STEPS at which a folder may have stopped, and must end
 * with the same rows.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import type { Business } from '../business/business'
import { STEPS, renewData } from './steps'

/**
 * A salon of the first version: it claimed credit, paid a helper for the past, kept a PIN in the open, forgot what
 * one of two clients who became one was allergic to, noted for her what was sent after that, had the code of
 * crispbread for its pav, the transfers of a day's recharges as one, and one voucher for all that it paid a lorry.
 */
function olderShop() {
  const { shop, database } = testShop('services', '2026-12-10T10:00:00+05:30')
  // The older rule gave credit to every trade but restaurants and some transporters, so it answers
  // WITH_ITC here. Where today's rule differs, the business gets an entry in formerSchemes.
  shop.records<Business>('business').change(shop.id, { tradeSections: ['general', 'salon'] })
  shop
    .records('product')
    .add({ name: 'Pav', hsnCode: '190510', defaultGstRateBps: 0, sellingUnits: [] }, 'pav')
  shop.records('posStaff').add({ name: 'Kiran', pin: { hash: 'open', salt: 'open' } }, 'kiran')
  const steps = [{ since: '2026-11-01', rateBps: 1_000 }]
  // A rate without a person matches a payout to anybody. The payout of 1 December is later than
  // the rate's start on 1 November, so the rate is marked as having paid the past.
  shop.records('staffRate').add({ personId: null, steps }, 'rate')
  shop.records('staffPayout').add({ personId: 'Meena', paidAt: '2026-12-01' }, 'payout')
  for (const [id, allergy] of Object.entries({ asha: 'Henna', twin: 'Ammonia, henna' })) {
    shop.records('contact').add({ displayName: 'Asha', tradeFields: { allergy } }, id)
  }
  shop.records('merged').add({ keptId: 'asha' }, 'twin')
  shop.records('expense').add({ farmerId: 'twin', farmerPays: 'ADVANCE' }, 'advance')
  shop
    .records('toldChange')
    .add({ title: 'Meena Used Cars changed bill 7', byUserId: 'meena' }, 'told')
  const job = { onDate: '2026-12-01', status: 'DONE', payMode: 'ONLINE', facePaise: 399_00 }
  // Both jobs were paid from the wallet, so none counts as money sent out. The step falls back to
  // the online ones and uses their plain ids, without the PAID suffix.
  for (const id of ['one', 'two']) shop.records('rechargeJob').add({ ...job, useWallet: true }, id)
  const matched = [{ kind: 'recharge', id: 'recharge 2026-12-01' }]
  shop.records('bankStatementLine').add({ matched }, 'line')
  // The voucher covers payments made up to and including its day, which is the day on the shop's
  // clock.
  const paymentVoucher = { number: 'PV/26-27/0001', day: '2026-12-10' }
  shop.records('reverseChargePapers').add({ selfInvoice: null, paymentVoucher }, 'freight')
  shop.records('supplierPayment').add({ billId: 'freight', voidedAt: null }, 'paid')
  shop.records('contactConsent').add({ status: 'opted_out' }, 'twin:sms')
  // Sealed texts are cut to one word, so that shops sealed separately can be compared. The order
  // by rowid lets rows be matched by position.
  const rows = () =>
    database
      .rows<{ kind: string; data: string }>('SELECT kind, data FROM records ORDER BY rowid')
      .map(({ kind, data }) => [kind, data.replace(/sealed:[^"]+/g, 'sealed')])
  return { database, shop, rows }
}

test('a folder of any version takes the steps that it lacks, once', () => {
  const first = olderShop()
  const { shop } = first
  const before = first.rows()
  renewData(first.database)
  const renewed = first.rows()
  // Henna is named by both clients in different case and stays once, in the kept client's
  // spelling, before what only the twin had.
  expect(shop.records('contact').get('asha')).toMatchObject({
    tradeFields: { allergy: 'Henna, Ammonia' },
  })
  expect(shop.records('expense').get('advance')).toMatchObject({ farmerId: 'asha' })
  expect(shop.records('contactConsent').find('asha:sms')).toMatchObject({ status: 'opted_out' })
  const { did, ...told } = shop.records<{ did: string }>('toldChange').get('told')
  expect(did).toBe('changed bill 7')
  expect(told).not.toHaveProperty('title')
  expect(shop.records('product').get('pav')).toMatchObject({ hsnCode: '19059090' })
  expect(shop.records('bankStatementLine').get('line')).toMatchObject({
    matched: [{ id: 'one' }, { id: 'two' }],
  })
  expect(shop.records('supplierPayment').get('paid')).toMatchObject({
    voucher: { number: 'PV/26-27/0001', day: '2026-12-10' },
  })
  // A row counts as changed if its data differs from the row that stood at the same place. Ids are
  // not in the rows, so the consent that moved from twin to asha does not show here.
  const changed = renewed.flatMap(([kind, data], at) => (data === before[at]?.[1] ? [] : [kind]))
  expect(new Set(changed)).toEqual(
    new Set([
      'bankStatementLine',
      'business',
      'contact',
      'expense',
      'posStaff',
      'product',
      'staffRate',
      'supplierPayment',
      'toldChange',
    ]),
  )

  // Each round needs a shop of its own, as the steps change the data. Version 0 runs one step by
  // hand and sets user_version to 1; the last round runs them all and leaves renewData nothing to
  // do.
  for (const version of STEPS.keys()) {
    const { database, rows } = olderShop()
    for (const step of STEPS.slice(0, version + 1)) step(database)
    database.script(`PRAGMA user_version = ${version + 1}`)
    // The second start shows that a renewed folder stays as it is.
    for (const _start of ['first', 'second']) {
      renewData(database)
      expect(rows(), `version ${version + 1}`).toEqual(renewed)
    }
  }
})
