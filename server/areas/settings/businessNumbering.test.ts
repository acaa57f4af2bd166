/*
 * Runs the numbering routes and the giving of numbers against a demo shop whose clock stands on 23
 * December 2026. A setting goes in through `change`, which boils the answer down to a refusal code
 * or a status, and its effect is read from the next number that `give` returns or from the card
 * that `seen` fetches. Each test opens a shop of its own, so counting starts at 1.
 */
import { expect, test } from 'vitest'
import type { NumberingOverview } from '#/settings/business/rules/numbering'
import { giveNumber } from '../../core/documents/numbers'
import { testShop } from '../../demo/testShop'

const YEAR = { documentType: 'invoice', fiscalYear: '2026-27' }

function open() {
  const server = testShop('kirana', '2026-12-23T06:00:00Z')
  let made = 0
  return {
    ...server,
    // Each call brings a new document id, so it asks for a new number.
    give: (date: string, series?: string) =>
      giveNumber(server.shop, { documentType: 'invoice', id: String(++made), date }, series),
    change: async (body: object) => {
      const { status, details } = await server.send('PUT /numbering-series', { ...YEAR, ...body })
      return details?.code ?? status
    },
    seen: async () => (await server.send<NumberingOverview>('GET /numbering-series')).data,
  }
}

test('a format and a next number hold from the next bill on, and begin anew in April', async () => {
  const { change, give, seen } = open()
  give('2026-12-23')
  expect(await change({ numberFormat: 'TX-{N:4}', nextNumber: 208 })).toBe(200)
  // 1 April 2027 lies in 2027-28, which counts from 1. 31 March is asked for afterwards and still
  // goes on at 209 in 2026-27.
  expect([give('2026-12-23'), give('2027-04-01'), give('2027-03-31')]).toEqual([
    'TX-0208',
    'TX-0001',
    'TX-0209',
  ])
  expect((await seen()).documents[0]).toMatchObject({ nextNumber: 210, highWaterMark: 209 })
})

test.each([
  [{ nextNumber: 1 }, 'NUMBER_USED'],
  [{ numberFormat: 'INVM1/{YY}/{N:4}' }, 'SERIES_RESERVED'],
  [{ series: 'INVD2', nextNumber: 5 }, 'SERIES_RESERVED'],
  [{ numberFormat: 'TX-{FY}' }, 'BAD_FORMAT'],
  [{ fiscalYear: '2025-26', nextNumber: 900 }, 'YEAR_OVER'],
  [{ fiscalYear: '2028-29', nextNumber: 900 }, 'YEAR_FAR'],
])('a change that would stop the till is refused: %o', async (body, code) => {
  const { change, give } = open()
  // This takes number 1, which is why a next number of 1 is refused as used.
  give('2026-12-23')
  expect(await change(body)).toBe(code)
  expect(give('2026-12-23')).toBe('INV/26-27/0002')
})

test('a series is renamed until it has given a number; a device keeps its own to itself', async () => {
  const { change, give, seen, shop } = open()
  await change({ series: 'B', nextNumber: 50 })
  expect(await change({ series: 'C', renamed: 'B' })).toBe(200)
  expect(give('2026-12-23', 'C')).toBe('C/26-27/0050')
  expect(await change({ series: 'D', renamed: 'C' })).toBe('SERIES_IN_USE')
  shop.run(
    `INSERT INTO document_numbers (business_id, document_type, series, fiscal_year, sequence, number, document_id)
     VALUES (:business, 'invoice', 'INVM1', '2026-27', 1, 'INVM1/26/0001', 'x')`,
  )
  // INV has neither a given number nor a kept record, and INVM1 is a device's, so C alone is left.
  expect((await seen()).series.map(({ series }) => series)).toEqual(['C'])
})

test('numbers that the tax office has a list of run on, and change in April', async () => {
  const { change, give, seen, shop } = open()
  give('2026-12-23')
  // The period is November and the bill is of December: one filed return locks the whole fiscal
  // year.
  const filing = { returnType: 'GSTR1', period: '112026', status: 'FILED' }
  shop.records<typeof filing>('gstFiling').add(filing)
  expect(await change({ numberFormat: 'TX-{N:4}' })).toBe('NUMBERS_REPORTED')
  expect((await seen()).documents[0]).toMatchObject({
    locked: true,
    next: 'INV/26-27/0002',
    nextYear: { fiscalYear: '2027-28', nextNumber: 1 },
  })
  // No number of 2027-28 is given yet, so that year is still open to change.
  expect(await change({ fiscalYear: '2027-28', numberFormat: 'TX-{N:4}' })).toBe(200)
  expect([give('2026-12-23'), give('2027-04-01')]).toEqual(['INV/26-27/0002', 'TX-0001'])
})
