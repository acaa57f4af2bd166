import { renderNumber } from '#/settings/business/rules/seriesFormat'
import { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import type { Device } from '../devices/devices'
import { fiscalYearOf, formatOf, NUMBERED, type NumberSeries, REPORTED, seriesOf } from './numbers'

export const GSTIN_INDEX = `
  CREATE INDEX IF NOT EXISTS businesses_by_gstin ON records (data ->> 'gstin')
    WHERE kind = 'business';
`

/** The other shops of the same registration, such as a second one in the same state. */
function othersUnder({ db, id }: Shop, gstin: string | null): Shop[] {
  if (!gstin) return []
  return db
    .rows<{ id: string }>(
      `SELECT id FROM records WHERE kind = 'business' AND data ->> 'gstin' = :gstin AND id <> :id`,
      { gstin, id },
    )
    .map((other) => new Shop(db, other.id))
}

/** Each shop of one registration has numbers of its own: "INV2/26-27/0001". What the owner has chosen stays. */
export function numberApart(shop: Shop): void {
  const others = othersUnder(shop, businessOf(shop).gstin)
  const fiscalYear = fiscalYearOf(shop.db.now())
  const kept = shop.records<NumberSeries>('numberSeries')
  for (const documentType of REPORTED) {
    const series = NUMBERED[documentType]
    const firstNumber = (format: string) => renderNumber(format, fiscalYear, 1, series)
    const taken = new Set(
      others.map((one) =>
        firstNumber(seriesOf(one, documentType, series, fiscalYear).numberFormat),
      ),
    )
    const present = seriesOf(shop, documentType, series, fiscalYear)
    let numberFormat = present.numberFormat
    if (numberFormat !== formatOf(documentType) || !taken.has(firstNumber(numberFormat))) continue
    for (let shopNumber = 2; taken.has(firstNumber(numberFormat)); shopNumber++) {
      numberFormat = present.numberFormat.replace('{SERIES}', `${series}${shopNumber}`)
    }
    const own = kept.first({ documentType, series, fiscalYear })
    if (own) kept.change(own.id, { numberFormat })
    else kept.add({ ...present, numberFormat })
  }
}

/** By which a device's own bill numbers differ from those of every other one under the GSTIN. */
export function nextOfflineTag(shop: Shop): string {
  const shops = [shop, ...othersUnder(shop, businessOf(shop).gstin)]
  const known = shops.reduce((sum, one) => sum + one.records<Device>('device').count(), 0)
  return `M${known + 1}`
}
