import { renderNumber } from '#/settings/business/rules/seriesFormat'
import { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { businessOf } from '../business/business'
import type { Device } from '../devices/devices'
import {
  fiscalYearOf,
  formatOf,
  NUMBERED,
  type NumberedKind,
  type NumberSeries,
  REPORTED,
  seriesOf,
} from './numbers'

export const GSTIN_INDEX = `
  CREATE INDEX IF NOT EXISTS businesses_by_gstin ON records (data ->> 'gstin')
    WHERE kind = 'business';
`

/** By what the numbers of a shop are known from those of others under its GSTIN. */
export interface Numbering {
  /** The first of this financial year in each series, also as they were written before. */
  firstNumbers: string[]
  /** All that its devices have, or have had. */
  deviceTags: string[]
}

const firstOf = (kind: (typeof REPORTED)[number], format: string, fiscalYear: string): string =>
  renderNumber(format, fiscalYear, 1, NUMBERED[kind])

export function numberingOf(shop: Shop): Numbering {
  const fiscalYear = fiscalYearOf(shop.db.now())
  const formatIn = (kind: NumberedKind) =>
    seriesOf(shop, kind, NUMBERED[kind], fiscalYear).numberFormat
  const given = shop.rows<{ number: string }>(
    `SELECT number FROM document_numbers WHERE business_id = :business
       AND document_type IN (SELECT value FROM json_each(:kinds))
       AND fiscal_year = :fiscalYear AND sequence = 1`,
    { kinds: JSON.stringify(REPORTED), fiscalYear },
  )
  return {
    firstNumbers: [
      ...REPORTED.map((kind) => firstOf(kind, formatIn(kind), fiscalYear)),
      ...given.map(({ number }) => number),
    ],
    deviceTags: shop
      .records<Device>('device')
      .list()
      .flatMap(({ offlineTag, formerTags = [] }) => [offlineTag, ...formerTags]),
  }
}

/** Of shops that were deleted this year: what they printed counts on. */
function ofDeleted({ db }: Shop, gstin: string): Numbering[] {
  const fiscalYear = fiscalYearOf(db.now())
  const usual = REPORTED.map((kind) => firstOf(kind, formatOf(kind), fiscalYear))
  return db
    .rows<{ deletedAt: string; numbering: string | null }>(
      `SELECT head ->> 'deletedAt' AS deletedAt, head ->> 'numbering' AS numbering FROM archives
       WHERE head ->> 'gstin' = :gstin`,
      { gstin },
    )
    .filter(({ deletedAt }) => fiscalYearOf(deletedAt) === fiscalYear)
    .map(({ numbering }) =>
      numbering ? fromJson<Numbering>(numbering) : { firstNumbers: usual, deviceTags: [] },
    )
}

/** The other shops of the same registration, such as a second one in the same state. */
export function shopsUnderGstin(shop: Shop): Shop[] {
  const { db, id } = shop
  const { gstin } = businessOf(shop)
  if (!gstin) return []
  return db
    .rows<{ id: string }>(
      `SELECT id FROM records WHERE kind = 'business' AND data ->> 'gstin' = :gstin AND id <> :id`,
      { gstin, id },
    )
    .map((other) => new Shop(db, other.id))
}

function othersUnder(shop: Shop): Numbering[] {
  const { gstin } = businessOf(shop)
  return gstin ? [...shopsUnderGstin(shop).map(numberingOf), ...ofDeleted(shop, gstin)] : []
}

/** Each shop of one registration has numbers of its own: "INV2/26-27/0001". What the owner has chosen stays. */
export function numberApart(shop: Shop): void {
  const others = othersUnder(shop)
  const taken = new Set(others.flatMap(({ firstNumbers }) => firstNumbers))
  const fiscalYear = fiscalYearOf(shop.db.now())
  const kept = shop.records<NumberSeries>('numberSeries')
  for (const documentType of REPORTED) {
    const series = NUMBERED[documentType]
    const isTaken = (format: string) => taken.has(firstOf(documentType, format, fiscalYear))
    const present = seriesOf(shop, documentType, series, fiscalYear)
    let numberFormat = present.numberFormat
    if (numberFormat !== formatOf(documentType) || !isTaken(numberFormat)) continue
    for (let shopNumber = 2; isTaken(numberFormat); shopNumber++) {
      numberFormat = present.numberFormat.replace('{SERIES}', `${series}${shopNumber}`)
    }
    const own = kept.first({ documentType, series, fiscalYear })
    if (own) kept.change(own.id, { numberFormat })
    else kept.add({ ...present, numberFormat })
  }
  tagDevicesApart(shop, others)
}

/** Devices that have their tag from before the shops came under one GSTIN would go on printing equal numbers. */
export function tagDevicesApart(shop: Shop, others = othersUnder(shop)): void {
  const taken = new Set(others.flatMap(({ deviceTags }) => deviceTags))
  const devices = shop.records<Device>('device')
  for (const { id, offlineTag, formerTags = [] } of devices.list()) {
    if (!taken.has(offlineTag)) continue
    devices.change(id, {
      offlineTag: nextOfflineTag(shop, others),
      formerTags: [...formerTags, offlineTag],
    })
  }
}

/** By which a device's own bill numbers differ from those of every other one under the GSTIN. */
export function nextOfflineTag(shop: Shop, others = othersUnder(shop)): string {
  const tags = [numberingOf(shop), ...others].flatMap(({ deviceTags }) => deviceTags)
  const highest = tags.reduce((most, tag) => Math.max(most, Number(/\d+$/.exec(tag)?.[0] ?? 0)), 0)
  return `M${highest + 1}`
}
