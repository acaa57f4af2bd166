/*
 * Checks how giveNumber counts through series, years and formats, in one shop whose numbers build
 * up from step to step, so the order of the calls matters.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { giveNumber, isNumberedKind, NUMBERED, type NumberedKind } from './numbers'

test('a number is given once in its kind and year, in the format that the shop chose', async () => {
  const { shop, send } = testShop()
  let made = 0
  const give = (documentType: NumberedKind, date: string, series?: string) =>
    giveNumber(shop, { documentType, id: String(++made), date }, series)
  // In India these are 23:59 on 31 March and 00:01 on 1 April, on either side of the fiscal year.
  const [march, april] = ['2027-03-31T18:29:00Z', '2027-03-31T18:31:00Z']

  expect(
    new Set(
      Object.keys(NUMBERED)
        .filter(isNumberedKind)
        .map((kind) => give(kind, march)),
    ).size,
  ).toBe(Object.keys(NUMBERED).length)
  expect(give('consignment-note', march, 'LR-SUR')).toBe('LR-SUR/26-27/00001')

  const format = { documentType: 'invoice', fiscalYear: '2026-27', numberFormat: 'TX-{N:4}' }
  await send('PUT /numbering-series', { ...format, nextNumber: 208 })
  await send('PUT /numbering-series', { ...format, series: 'B', nextNumber: 207 })
  // B starts at 207, but its 208 would read TX-0208, which the first series has already, so it
  // goes on to 209.
  expect([
    give('invoice', march),
    give('invoice', march, 'B'),
    give('invoice', march, 'B'),
  ]).toEqual(['TX-0208', 'TX-0207', 'TX-0209'])
  // A new year begins at 1, also with a format that does not name the year.
  expect([give('invoice', april), give('invoice', march)]).toEqual(['TX-0001', 'TX-0210'])
  expect(() => give('invoice', march, 'INVM1')).toThrow('belongs to a device')
})
