/*
 * Checks the legal limits at their edges: cash, turnover, filing days and registration. Most cases
 * come in pairs, one on the limit and one just beside it, since some limits include their own
 * value and others do not. Days are passed in as text, so these results do not depend on the
 * clock. Where wording is tested, the formatter and translator are handed in, and often only a
 * telling phrase is compared.
 */
import { describe, expect, it } from 'vitest'
import { tr, trf } from '../i18n/tr'
import {
  cashLoanReached,
  cashPaymentOver,
  cashReceiptReached,
  cashShareBps,
  cashWarningLine,
  cashWarningOf,
  cashWithinFivePercent,
} from './cashLimits'
import { irpWindow } from './irpWindow'
import {
  addDays,
  annualReturnYears,
  creditNoteDeadline,
  creditNotePastDeadline,
  daysBetween,
  filedDayFor,
} from './lawDays'
import {
  compositionBlock,
  isExcludedMaker,
  lapseLine,
  makerLabel,
  registerNowReason,
  showsOddPaisaNote,
} from './registrationWords'
import { compositionLimitPaise, itc04Cadence, registrationLimitPaise } from './turnoverLimits'
import { formatPaise } from './units'

/**
 * One lakh rupees in paise: 100,000 × 100.
 */
const LAKH = 10_000_000

/**
 * The flag is true then false for registration, but false then true for composition; the expected
 * lists below follow that order.
 */
const limits = (state: string) => [
  registrationLimitPaise(state, true) / LAKH,
  registrationLimitPaise(state, false) / LAKH,
  compositionLimitPaise(state, false) / LAKH,
  compositionLimitPaise(state, true) / LAKH,
]

/**
 * The default turnover of 10 is exactly the limit, which already counts as reached.
 */
const on = (today: string, crore: number | null = 10) => irpWindow('2025-05-01', today, crore)

it('draws each cash limit on its own side', () => {
  // A receipt counts from the limit itself: 1 + 19,999,998 is one paisa short of two lakh rupees.
  expect([cashReceiptReached(0, 2 * LAKH), cashReceiptReached(1, 2 * LAKH - 2)]).toEqual([
    true,
    false,
  ])
  // A payment counts only above its limit, so exactly Rs 10,000 passes and one paisa more does
  // not.
  expect([cashPaymentOver(0, 1_000_000), cashPaymentOver(1, 1_000_000)]).toEqual([false, true])
  expect(cashPaymentOver(0, 3_500_000, true)).toBe(false)
  expect([cashLoanReached(1_999_999), cashLoanReached(2_000_000)]).toEqual([false, true])
  // Negative cash counts as no share, and a total of zero has no share to tell, hence null.
  expect([cashShareBps(1, 3), cashShareBps(-5, 3), cashShareBps(500, 0)]).toEqual([3333, 0, null])
  expect([5, 6, -1].map((cash) => cashWithinFivePercent(cash, 100))).toEqual([true, false, true])
})

it('words the warning that came with a payment', () => {
  const cashWarning = { code: 'CASH_PAYMENT_LINE', todayPaise: 1_200_000, limitPaise: 1_000_000 }
  expect(cashWarningLine(cashWarningOf({ cashWarning }), formatPaise, trf)).toBe(
    'Cash paid to this supplier today is now ₹12,000.00. Above ₹10,000.00 in a day, the expense can be disallowed (Income-tax s.40A(3)).',
  )
  // A code without known wording gives no line, and a warning without its limit is not taken as a
  // warning.
  expect(cashWarningLine({ ...cashWarning, code: 'NEW' }, formatPaise, trf)).toBeNull()
  expect(cashWarningOf({ cashWarning: { ...cashWarning, limitPaise: null } })).toBeNull()
})

it('knows the turnover limits of each state', () => {
  expect(limits(' 13 ')).toEqual([20, 10, 75, 50])
  expect(limits('27')).toEqual([40, 20, 150, 50])
  expect(limits('36')).toEqual([20, 20, 150, 50])
  // Exactly 5 is still yearly, and so is a turnover that is not known.
  expect([5, 5.01, null].map(itc04Cadence)).toEqual(['YEARLY', 'HALF_YEARLY', 'YEARLY'])
})

describe('days', () => {
  it('are counted without the calendar', () => {
    // A day that the month lacks rolls over: 30 February 2025 is two days after the 28th.
    expect(addDays('2025-02-30', 0)).toBe('2025-03-02')
    expect(addDays('2025-03-01T10:00:00Z', -1)).toBe('2025-02-28')
    // 2024 has a 29 February, so the distance is two days, negative because the end lies before
    // the start.
    expect(daysBetween('2024-03-01', '2024-02-28')).toBe(-2)
    expect(daysBetween('1/3/2024', '2024-02-28')).toBeNull()
  })

  it('belong to a year that begins in April', () => {
    // 31 March 2025 still belongs to 2024-25, so the newest earlier year is 2023-24; one day later
    // the list moves on.
    expect(annualReturnYears('2025-03-31')).toEqual(['2023-24', '2022-23', '2021-22'])
    expect(annualReturnYears('2025-04-01')).toEqual(['2024-25', '2023-24', '2022-23'])
    // The second half of the name is padded, or 1999 would give "1999-0".
    expect(annualReturnYears('2001-01-01')[0]).toBe('1999-00')
    expect(filedDayFor({ '2024-25': '2025-10-01' }, '2025-03-31')).toBe('2025-10-01')
    expect(filedDayFor(null, '2025-03-31')).toBeNull()
  })

  it('end the time for a credit note', () => {
    expect(creditNoteDeadline('2025-03-15', null)).toBe('2025-11-30')
    expect(creditNoteDeadline('2025-04-01', null)).toBe('2026-11-30')
    // An earlier filing brings the deadline forward, while a later one cannot push it past 30
    // November. The time of day is cut off before the comparison.
    expect(creditNoteDeadline('2025-03-15', '2025-10-01T09:00:00Z')).toBe('2025-10-01')
    expect(creditNoteDeadline('2025-03-15', '2025-12-20')).toBe('2025-11-30')
    expect(creditNotePastDeadline('2025-03-15', '2025-11-30', null)).toBe(false)
    expect(creditNotePastDeadline('2025-03-15', '2025-12-01', null)).toBe(true)
  })

  it('count down to the last day for an e-invoice', () => {
    // The invoice's own day is day 1, so 25 May is day 25 and starts the warning, 30 May is day 30
    // and still in time, and 31 May is late.
    expect(
      ['2025-05-24', '2025-05-25', '2025-05-30', '2025-05-31'].map((d) => on(d).state),
    ).toEqual(['ok', 'warn', 'warn', 'late'])
    expect(on('2025-05-30')).toMatchObject({ lastDay: '2025-05-30', daysLeft: 0, daysOld: 29 })
    // Below the limit the age is still given, although the window does not apply.
    expect(on('2025-05-31', 9.99)).toMatchObject({ applies: false, state: 'na', daysOld: 30 })
    expect(on('2025-05-31', null).applies).toBe(false)
    expect(irpWindow(null, '2025-05-31', 50).daysOld).toBeNull()
  })
})

describe('registration', () => {
  it('is due from the first rupee through an app or to another state', () => {
    const shop = {
      registrationType: ' Unregistered',
      hasGoods: true,
      viaApp: true,
      interState: true,
    }
    // Both reasons hold for this shop, and the app is the one named; the other state shows only
    // once the app is gone.
    expect(registerNowReason(shop)).toContain('delivery app')
    expect(registerNowReason({ ...shop, viaApp: false })).toContain('another state')
    expect(registerNowReason({ ...shop, hasGoods: false })).toBeNull()
    expect(registerNowReason({ ...shop, registrationType: 'regular' })).toBeNull()
  })

  it('under composition keeps a shop within its state', () => {
    const sale = { registrationType: 'composition', viaApp: false, sellerState: '24' }
    expect(compositionBlock({ ...sale, placeOfSupply: '27' })).toContain('another state')
    expect(compositionBlock({ ...sale, placeOfSupply: ' 24 ' })).toBeNull()
    // A place of supply that is not known does not block the sale, but selling through an app does
    // so even without one.
    expect(compositionBlock({ ...sale, placeOfSupply: null })).toBeNull()
    expect(compositionBlock({ ...sale, viaApp: true, placeOfSupply: null })).toContain(
      'online shop',
    )
    expect([isExcludedMaker(' tobacco '), isExcludedMaker(null)]).toEqual([true, false])
    expect([makerLabel('PAN_MASALA', tr), makerLabel('X', tr)]).toEqual([
      'Pan masala',
      'None of these',
    ])
  })

  it('tells of a lapse until its financial year is over', () => {
    // The lapse fell on the last day of 2024-25, so it is gone the next morning; one on 1 April is
    // told until 31 March.
    expect(lapseLine('2025-03-31', '2025-04-01', trf, String)).toBeNull()
    expect(lapseLine('2025-04-01', '2026-03-31', trf, String)).toContain('limit on 2025-04-01.')
    expect(lapseLine(null, null, trf, String)).toBeNull()
  })
})

it('explains the odd paisa only where two heads are kept equal', () => {
  expect([
    showsOddPaisaNote(1, 1, 1),
    showsOddPaisaNote(1, 0, 1),
    showsOddPaisaNote(1, 1, 0),
  ]).toEqual([true, false, false])
})
