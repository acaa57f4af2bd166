/*
 * Checks two small rules of a deal: how kit rows are cleaned before sending, and how a customer's
 * name becomes a file name.
 */
import { expect, test } from 'vitest'
import { ACCESSORIES, sentKit } from './kit'
import { paperName } from './paperName'

// Four rows go in and three come out: read drops the blank one, and sentKit turns both the empty
// quantity and 0 into 1.
test('rows of the kit that nobody filled in are not sent, and an empty number is one', () => {
  const row = { ...ACCESSORIES.blank, name: ' Helmet ' }
  const rows = [
    ACCESSORIES.blank,
    { ...row, qty: '' },
    { ...row, qty: '0' },
    { ...row, priceRs: '900 ' },
  ]
  const helmet = { name: 'Helmet', qty: 1, priceRs: '0', fitted: false }
  expect(sentKit(ACCESSORIES.read(rows) ?? [])).toEqual([
    helmet,
    helmet,
    { ...helmet, priceRs: '900' },
  ])
})

// A run of other characters becomes a single dash, so '../../' shrinks to '-' and a name with no
// Latin letters leaves just the dash.
test.each([
  ['Jignesh Rana', 'booking-slip-Jignesh-Rana.pdf'],
  ['हिना', 'booking-slip--.pdf'],
  ['../../etc', 'booking-slip--etc.pdf'],
])('the paper of %s is the file %s', (customer, file) => {
  expect(paperName('booking-slip', customer)).toBe(file)
})
