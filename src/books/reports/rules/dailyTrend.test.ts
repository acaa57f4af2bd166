/*
 * Checks that moments are grouped by Indian calendar day, that days without sales stay at zero,
 * and that sales outside the window are dropped.
 */
import { expect, it } from 'vitest'
import { dailyTrend } from './dailyTrend'

const at = (time: string) => Date.parse(`${time}+05:30`)
const sold = (time: string, rupees: number) => [at(time), { total_paise: rupees * 100 }] as const

it('puts each sale on its day in India, whatever day it is in London', () => {
  // The first sale is one second too early and the last a day too late; 300 and 4000 rupees share
  // 31 March.
  const sales = [
    sold('2027-03-28T23:59:59', 1),
    sold('2027-03-29T00:00:00', 20),
    sold('2027-03-31T23:20:00', 300),
    sold('2027-03-31T01:00:00', 4000),
    sold('2027-04-01T00:15:00', 50_000),
    sold('2027-04-02T00:00:00', 600_000),
  ]
  expect(dailyTrend(sales, '2027-04-01', 4)).toEqual([
    { day: '2027-03-29', salesPaise: 20_00 },
    { day: '2027-03-30', salesPaise: 0 },
    { day: '2027-03-31', salesPaise: 4300_00 },
    { day: '2027-04-01', salesPaise: 50_000_00 },
  ])
})
