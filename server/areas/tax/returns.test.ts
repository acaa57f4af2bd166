import { expect, test } from 'vitest'
import type { CalendarEntry, LateFeeAnswer } from '../../../src/tax/compliance/client'
import type { ClosePeriodPreview, Gstr1, Gstr3b, GstFiling } from '../../../src/tax/returns/client'
import { keepInBooks, soldLines } from '../../core/books/books'
import type { Bought, Sold } from '../../core/books/voucher'
import { testShop } from '../../demo/testShop'

const none = { CGST: 0, SGST: 0, UTGST: 0, IGST: 0, CESS: 0 }

/** In rupees. */
const purchase = (documentId: string, taxable: number, half: number, reverseCharge: boolean) =>
  ({
    ...{
      type: 'purchase',
      documentId,
      number: documentId,
      day: '2026-05-12',
      contactId: 'supplier',
    },
    ...{ partyName: 'Mill', gstin: '24AAACC1206D1ZM', unclaimed: null, reverseCharge },
    ...{ taxablePaise: taxable * 100, taxes: { ...none, CGST: half * 100, SGST: half * 100 } },
  }) satisfies Bought

test('the returns of May 2026 by hand, what filing them late costs, and that they are filed once', async () => {
  const { shop, clock, join } = testShop('kirana', '2026-06-05T06:00:00Z')
  let { send } = join(shop)
  const make = async (path: string, body: object) =>
    (await send<{ id: string }>(`POST ${path}`, body)).data.id
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  const item = (name: string, gst: number) =>
    make('/products', {
      ...{ name, hsnCode: '3924', sellingPricePaise: 1000_00, defaultGstRateBps: gst * 100 },
    })
  const [at18, at5] = [await item('Bucket', 18), await item('Broom', 5)]
  const party = (displayName: string, stateCode: string, gstin?: string) =>
    make('/contacts', { displayName, stateCode, gstin })
  const sell = async (contactId: string, productId: string, thousands: number, at: string) => {
    const lines = [{ productId, quantity: String(thousands) }]
    const id = await make('/invoices', { contactId, invoiceDate: at, lines })
    const issued = await send(`POST /invoices/${id}/issue`, {})
    expect(issued.error).toBeUndefined()
    return id
  }
  const noon = '2026-05-10T06:30:00Z'
  const [asha, kiran] = [await party('Asha', '24', '24AAACC4175D1Z4'), await party('Kiran', '24')]
  const first = await sell(asha, at18, 24, noon)
  // In India it is 1 May, 01:10, and the other one is sold on 1 June, 00:40.
  await sell(kiran, at5, 6, '2026-04-30T19:40:00Z')
  await sell(kiran, at5, 7, '2026-05-31T19:10:00Z')
  await sell(await party('Meera', '08', '08AAACC4175D1ZY'), at18, 40, noon)
  const rohan = await party('Rohan', '08')
  await sell(rohan, at18, 90, noon)
  await sell(rohan, at5, 5, noon)

  const may = { from: '2026-05-01', to: '2026-05-31' }
  const [sold] = [...soldLines(shop, may)].filter((line) => line.documentId === first)
  const back: Sold = {
    ...{ ...sold!, type: 'credit-note', documentId: 'note', number: 'CN/26-27/0001' },
    ...{ netPaise: -3000_00, taxablePaise: -3000_00, millis: -3000 },
    taxes: { ...none, CGST: -270_00, SGST: -270_00 },
  }
  keepInBooks(
    {
      type: 'credit-note',
      vouchers: () => [],
      sold: (_, { from }) => (from <= back.day ? [back] : []),
    },
    {
      ...{ type: 'purchase', vouchers: () => [] },
      bought: () => [purchase('P1', 8000, 720, false), purchase('P2', 4000, 100, true)],
    },
  )

  const ask = async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data
  const days = 'from=2026-05-01T00:00:00.000Z&to=2026-05-31T23:59:59.999Z'
  const gstr1 = await ask<Gstr1>(`/billing-reports/gstr-1?${days}`)
  const counts = Object.entries(gstr1).map(([name, rows]) => [name, rows.length])
  expect(Object.fromEntries(counts)).toMatchObject({
    ...{ b2b: 2, b2cl: 1, b2cs: 2, exp: 0, cdnr: 1, cdnur: 0, hsn: 2, docs: 1 },
  })
  const gstr3b = await ask<Gstr3b>(`/billing-reports/gstr-3b?${days}`)
  expect(gstr3b).toMatchObject({
    outwardTaxableSupplies: {
      ...{ taxableAmountPaise: 1_62_000_00, igstPaise: 23_650_00 },
      ...{ cgstPaise: 2_040_00, sgstPaise: 2_040_00 },
    },
    inwardReverseCharge: { taxableAmountPaise: 4_000_00 },
    eligibleItc: { igstPaise: 0, cgstPaise: 820_00, sgstPaise: 820_00 },
    netPayable: { igstPaise: 23_650_00, cgstPaise: 1_220_00, sgstPaise: 1_220_00 },
    rcmCashPayablePaise: 200_00,
  })
  const file = await ask<{ b2b: object[]; b2cs: object[]; cdnr: object[]; fp: string }>(
    '/billing-reports/gstr-1-export?period=052026',
  )
  expect(file).toMatchObject({
    ...{ gstin: '24AAACC1206D1ZM', fp: '052026' },
    b2b: [
      {
        ctin: '24AAACC4175D1Z4',
        inv: [{ idt: '10-05-2026', val: 28_320, itms: [{ itm_det: { txval: 24_000, rt: 18 } }] }],
      },
      { inv: [{ pos: '08', itms: [{ itm_det: { iamt: 7200 } }] }] },
    ],
    b2cl: [{ pos: '08', inv: [{ val: 1_06_200 }] }],
    cdnr: [{ nt: [{ ntty: 'C', val: 3540, itms: [{ itm_det: { txval: 3000, camt: 270 } }] }] }],
  })

  const late = await ask<LateFeeAnswer>(
    '/gst-compliance/late-fee?returnType=GSTR3B&period=052026&filedOn=2026-06-27',
  )
  expect(late).toMatchObject({
    ...{ dueDate: '2026-06-20', alreadyFiled: false, totalPaise: 440_75 },
    lateFee: { daysLate: 7, totalPaise: 350_00 },
    interest: { cashTaxPaise: 26_290_00, interestPaise: 90_75 },
  })

  // Prepared, a return keeps its figures; a bill that comes later is named.
  const filings = async () => (await ask<{ filings: GstFiling[] }>('/gst-returns')).filings
  expect((await filings()).map(({ id, status }) => `${id} ${status}`)).toEqual([
    ...['GSTR1-052026 DRAFT', 'GSTR3B-052026 DRAFT'],
  ])
  const prepare = (period: string) =>
    send<GstFiling>('POST /gst-returns/prepare', { returnType: 'GSTR1', period })
  expect((await prepare('052026')).data.netPayablePaise).toBe(26_290_00)
  clock.now = Date.parse('2026-06-06T06:00:00Z')
  send = join(shop).send
  await sell(kiran, at5, 1, noon)
  const check = await ask<ClosePeriodPreview>(`/billing-reports/close-period-preview?${days}`)
  expect(check).toMatchObject({ exportReady: true, rowCounts: { b2b: 2, creditNotes: 1 } })
  expect(check.warnings[0]).toMatch(/^Came after this return was prepared: INV/)
  const file1 = (arn: string, id = 'GSTR1-052026') =>
    send(`POST /gst-returns/${id}/mark-filed`, { arn })
  await prepare('062026')
  expect((await file1('AA2406260012345', 'GSTR1-062026')).status).toBe(409)
  expect((await file1('AA-24')).status).toBe(400)
  expect((await file1(' aa2406260012345 ')).data).toMatchObject({ arn: 'AA2406260012345' })
  expect((await file1('BB2406260012345')).status).toBe(409)
  const { items } = await ask<{ items: CalendarEntry[] }>(
    '/gst-compliance/calendar?from=2026-06-06&to=2026-09-01',
  )
  expect(items.map(({ key, dueDate, filed }) => `${key} ${dueDate} ${filed}`).slice(0, 3)).toEqual([
    ...['GSTR1-052026 2026-06-11 true', 'GSTR3B-052026 2026-06-20 false'],
    'GSTR1-062026 2026-07-11 false',
  ])
})
