/*
 * Turns load kinds, statuses and totals into the words that the load screens share, so that a list
 * row, a truck card and the load page read alike.
 */
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import type { LoadKind, LoadTotals, MfgLoad } from '../client'

export const kindWord = (kind: LoadKind): string =>
  kind === 'TILES' ? tr('Tile loads') : tr('Chemical loads')

export function loadTag(status: MfgLoad['status']): DocTag {
  if (status === 'OPEN') return { label: tr('Not dispatched'), tone: 'wait' }
  return status === 'DISPATCHED'
    ? { label: tr('Dispatched'), tone: 'done' }
    : { label: tr('Cancelled'), tone: 'off' }
}

/** "12 cartons · 2 pallets · Value ₹1,200.00", with what there is of it. */
export function totalsText(totals: LoadTotals, kind: LoadKind): string {
  // Missing counts become 0 and are skipped, but valuePaise gets no default, because null means
  // that some rate is missing.
  const { cartons = 0, pallets = 0, drums = 0, bags = 0, boxes = 0, valuePaise } = totals
  const counted =
    kind === 'TILES'
      ? [cartons > 0 && trf('{0} cartons', cartons), pallets > 0 && trf('{0} pallets', pallets)]
      : [
          drums > 0 && trf('{0} drums', drums),
          bags > 0 && trf('{0} bags', bags),
          boxes > 0 && trf('{0} boxes', boxes),
        ]
  const value = valuePaise === null ? null : `${trc('load', 'Value')} ${formatPaise(valuePaise)}`
  // With 12 cartons, no pallets and a null value, only '12 cartons' remains.
  return dotted([...counted, value]) || '—'
}
