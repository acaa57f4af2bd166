/*
 * Converts a rate card between typed rows in rupees and stored seasons in paise. One bad row makes
 * the whole card unreadable, whereas an empty list is a valid value of its own.
 */
import { own } from '#/desks/kit/rules/fields'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { RentalSeason } from './booking'

export interface SeasonRow {
  label: string
  from: string
  to: string
  rate: string
}

/**
 * Days are compared as text, which works when they are written year first. A season of a single
 * day is allowed; a rate of zero is not.
 */
export const isBadSeason = ({ label, from, to, rate }: SeasonRow): boolean =>
  !label.trim() || !from || !to || to < from || !rupeesToPaise(rate)

/** Seasons that are all removed are none, which has to be sent. */
export const SEASONS = {
  seasons: own<readonly RentalSeason[], readonly SeasonRow[]>(
    trk('Season rate card'),
    trk('Each season needs a name, two days and a rate'),
    [],
    (rows) =>
      rows.some(isBadSeason)
        ? undefined
        : rows.map(({ label, from, to, rate }) => ({
            label: label.trim(),
            from,
            to,
            ratePaise: rupeesToPaise(rate) ?? 0,
          })),
    (seasons) =>
      seasons.map(({ label, from, to, ratePaise }) => ({
        label,
        from,
        to,
        rate: paiseToInput(ratePaise),
      })),
  ),
}
