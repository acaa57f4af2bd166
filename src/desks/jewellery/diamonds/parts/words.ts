/*
 * Puts weights, kinds and charges into words for the lists and cards of the diamond desk.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { caratText, percentOfBps } from '#/trade/rules/typedUnits'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import type { ByCarat } from '../client'

/**
 * Takes points, hundredths of a carat: 625 points are 6.25 carats.
 */
export const ct = (points: number): string => `${caratText(points)} ct`

/**
 * Only the exact code ROUGH reads as rough; whatever else comes in is shown as polished.
 */
export const kindWord = (kind: string): string => (kind === 'ROUGH' ? tr('Rough') : tr('Polished'))

/** When, at what price, and who brought it. */
export const chargeText = (
  { ratePerCaratPaise, brokerName, brokerBps = 0 }: ByCarat,
  on: string,
  ...more: readonly string[]
): string =>
  dotted([
    fmtDay(on),
    ...more,
    `${formatPaise(ratePerCaratPaise)} ${tr('Per carat')}`,
    brokerName && `${brokerName} ${percentOfBps(brokerBps)}%`,
  ])
