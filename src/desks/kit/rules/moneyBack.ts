/*
 * Holds the two boxes for giving an advance back: an amount above zero, kept in paise ("500.50" is
 * 50050), and a way that begins as cash.
 */
import { ADVANCE_SOURCES, type AdvanceSource } from '#/billing/advanceSources'
import { trk } from '#/i18n/tr'
import { aboveZero, asking, choice, money } from './fields'

export interface MoneyBack {
  /** All that is held, without one. */
  amountPaise?: number | undefined
  source: AdvanceSource
}

export const MONEY_BACK = {
  amountPaise: asking(
    trk('Write a rupee amount like 500 or 500.50.'),
    aboveZero(money(trk('Amount to give back (₹)'))),
  ),
  source: choice(trk('Given back by'), ADVANCE_SOURCES, 'CASH'),
}
