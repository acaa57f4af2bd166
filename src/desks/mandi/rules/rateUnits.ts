import { trk } from '#/i18n/tr'

/** What an auction rate is for: the lot's own unit, a kilogram, 20 kg, a quintal or a bag. */
export const RATE_UNITS = ['LOT', 'KG', 'KG20', 'QTL', 'BAG'] as const
export type RateUnit = (typeof RATE_UNITS)[number]

const WEIGHED_UNITS: ReadonlySet<string> = new Set(['KGS', 'KG', 'QTL', 'TON', 'MTS'])

export const rateUnitsFor = (unit: string): readonly RateUnit[] =>
  WEIGHED_UNITS.has(unit.trim().toUpperCase()) ? RATE_UNITS : ['LOT', 'BAG']

type Translate = (text: string) => string

export function rateUnitWord(rateUnit: string, unit: string, tr: Translate): string {
  switch (rateUnit) {
    case 'LOT':
      return tr(trk('Per {0}')).replace('{0}', unit)
    case 'KG':
      return tr(trk('Per kg'))
    case 'KG20':
      return tr(trk('Per 20 kg (mann)'))
    case 'QTL':
      return tr(trk('Per quintal (100 kg)'))
    default:
      return tr(trk('Per bag'))
  }
}

interface RatedSale {
  rateUnit?: string | null | undefined
  rateTypedPaise?: number | null | undefined
  ratePaise: number
  unit: string
}

/** The rate as it was called, and what it comes to for the lot's own unit. */
export function rateLine(
  { rateUnit, rateTypedPaise, ratePaise, unit }: RatedSale,
  money: (paise: number) => string,
  tr: Translate,
): { main: string; sub: string | null } {
  if (!rateUnit || rateUnit === 'LOT' || !rateTypedPaise) {
    return { main: money(ratePaise), sub: null }
  }
  return {
    main: `${money(rateTypedPaise)} ${rateUnitWord(rateUnit, unit, tr).toLowerCase()}`,
    sub: `${money(ratePaise)} / ${unit}`,
  }
}
