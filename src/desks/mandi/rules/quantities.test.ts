/*
 * Tests how quantities are read, written and compared, and the messages of saleProblem that build
 * on them. Reading is strict, while showing and comparing hand back text they cannot parse.
 */
import { expect, it } from 'vitest'
import { canon, milliText, plainNumber, qtlFromKg, qtyMilli, qtyShown } from './quantities'
import { saleProblem } from './lotRules'

// The last row is the largest that fits: 8 digits before the point and 3 after.
it.each([
  ['12.5', 12_500],
  ['0.5', 500],
  ['99999999.999', 99_999_999_999],
])('reads the quantity %s', (text, milli) => expect(qtyMilli(text)).toBe(milli))

it.each(['12.', '.5', ' 12', '1,200', '-3', '1.2345', '123456789'])(
  'takes %o for no quantity',
  (text) => expect(qtyMilli(text)).toBeNull(),
)

it.each([
  [1005, '1.005'],
  [12_000, '12'],
  [0, '0'],
  [-250, '-0.25'],
])('writes %i thousandths', (milli, text) => expect(milliText(milli)).toBe(text))

// "12,34" fits neither way of grouping, so its comma stays and qtyMilli later refuses it.
it.each([
  [' 1,23,456.50 ', '123456.50'],
  ['123,456', '123456'],
  ['12,34', '12,34'],
])('takes only commas between thousands out of %o', (typed, plain) =>
  expect(plainNumber(typed)).toBe(plain),
)

// Extra decimals are cut, not rounded: "12.34567" ends in 345.
it.each([
  [' 7 ', '7'],
  ['1.5', '1.500'],
  ['2.000', '2'],
  ['012.25', '12.250'],
  ['12.34567', '12.345'],
  ['2000000', '20,00,000'],
  ['some', 'some'],
])('shows %o', (text, shown) => expect(qtyShown(text)).toBe(shown))

it.each([
  ['012.500', '12.5'],
  ['10.000', '10'],
  ['00', '0'],
  ['1.', '1.'],
])('compares %o by its plain form', (text, plain) => expect(canon(text)).toBe(plain))

// Short numbers are padded first: "5" becomes "005", then "0.05".
it.each([
  ['250.5', '2.505'],
  ['1250', '12.5'],
  ['5', '0.05'],
  ['12.340', '0.1234'],
])('writes %s kg in quintals', (kg, quintals) => expect(qtlFromKg(kg)).toBe(quintals))

// 1212.5 and 4 bags are left in each row. "1,213" is read as 1,213,000 thousandths, 500 too many,
// and the weight is judged before the bags.
it.each([
  ['', 0, 'Type the quantity sold'],
  ['-3', 0, 'The quantity sold must be more than 0'],
  ['0', 0, 'The quantity sold must be more than 0'],
  ['12.', 0, 'Type the quantity sold as a number, like 12.5'],
  ['a lot', 0, 'Type the quantity sold as a number, like 12.5'],
  ['1.2345', 0, 'Use up to 3 places after the point'],
  ['123456789', 0, 'The quantity sold can have at most 8 digits before the point'],
  ['1,213', 0, 'Only 1212.5 of this lot is left to sell'],
  ['1,212.5', 0, null],
  ['10', 1.5, 'Bags must be a whole number'],
  ['10', 5, 'Only 4 bags of this lot are left'],
])('says what is wrong with selling %o in %o bags', (typed, bags, problem) =>
  expect(saleProblem(typed, 1_212_500, bags, 4)).toBe(problem),
)
