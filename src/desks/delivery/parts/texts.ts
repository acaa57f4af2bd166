/*
 * Turns statuses, quantities and day counts of a delivery into words for the screen. The status
 * table is built once and holds text keys, which tagOf translates at the moment of showing.
 */
import { tr, trf, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { DeliveryStatus } from '../rules/days'
import { ALL_DAYS } from '../rules/rhythm'

export const DELIVERY_STATUS_WORDS: Readonly<Record<DeliveryStatus, DocTag>> = {
  ACTIVE: { label: trk('Active'), tone: 'done' },
  PAUSED: { label: trk('Paused'), tone: 'wait' },
  STOPPED: { label: trk('Stopped'), tone: 'off' },
  ENDED: { label: trk('Ended'), tone: 'off' },
}

export const tagOf = ({ label, tone }: DocTag): DocTag => ({ label: tr(label), tone })

export const withUnit = (quantity: string, unit: string | null): string =>
  [quantity, unit].filter(Boolean).join(' ')

interface Usual {
  usualQuantity: string
  unit: string | null
  days: readonly number[]
  monthDay: number | null
}

/**
 * A monthDay wins over the list of days, so a monthly delivery reads "each time" even where days
 * is full.
 */
export const quantityText = ({ usualQuantity, unit, days, monthDay }: Usual): string =>
  trf(
    !monthDay && days.length === ALL_DAYS.length ? trk('{0} a day') : trk('{0} each time'),
    withUnit(usualQuantity, unit),
  )

export const daysText = (count: number): string =>
  trf(count === 1 ? trk('{0} day') : trk('{0} days'), count)
