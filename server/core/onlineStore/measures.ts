import { unitFromSpoken } from '#/masters/items/form/rules/units'

/** What may be ordered in parts, as customers call it: nobody sells half a piece or half a packet. */
const MEASURES: Readonly<Record<string, string>> = {
  DOZ: 'dozen',
  KGS: 'kg',
  GMS: 'gram',
  QTL: 'quintal',
  TON: 'tonne',
  LTR: 'litre',
  MLT: 'ml',
  MTR: 'metre',
  CMS: 'cm',
  FEET: 'foot',
  INCH: 'inch',
  SQF: 'sq ft',
  SQM: 'sq m',
  CUM: 'cubic metre',
  RMT: 'running m',
}

/** Null for what is sold whole. */
export const measureOf = (unit: string | null | undefined): string | null =>
  MEASURES[unitFromSpoken(unit) ?? ''] ?? null
