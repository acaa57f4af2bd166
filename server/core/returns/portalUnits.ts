import { unitFromSpoken } from '#/masters/items/form/rules/units'

const OTHER = 'OTH'

const KNOWN = new Set(
  'BAG BAL BDL BKL BOU BOX BTL BUN CAN CBM CCM CMS CTN DOZ DRM GGK GMS GRS GYD KGS KLR KME LTR MLT MTR MTS NOS PAC PCS PRS QTL ROL SET SQF SQM SQY TBS TGM THD TON TUB UGS UNT YDS'.split(
    ' ',
  ),
)

/** What the shop calls otherwise than the portal. */
const NAMES: Readonly<Record<string, string>> = {
  PAIR: 'PRS',
  PKT: 'PAC',
  TUBE: 'TUB',
  ROLL: 'ROL',
  CUM: 'CBM',
  RMT: 'MTR',
}

/** The portal refuses a whole return for one unit that it does not know. */
export function portalUnit(unit: string): string {
  const code = unitFromSpoken(unit) ?? unit.trim().toUpperCase()
  const name = NAMES[code] ?? code
  return KNOWN.has(name) ? name : OTHER
}
