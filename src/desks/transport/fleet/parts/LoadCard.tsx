/*
 * Sums up what is loaded on a trip: weight against capacity, a line for each consignor, and a
 * loading sheet to share. LoadCard draws the card from the load, and sheetOf turns the same load
 * into the table for TableShare, so both show the same figures. Nothing is added up here: totals,
 * shares and the sign of overloading all arrive in the load.
 */
import { TableShare } from '#/books/reports/parts/TableShare'
import { tradeReportTable } from '#/books/reports/rules/tradeReportTable'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { TripLoad } from '../records'
import { percentOfBp } from '../rules/percentOfBp'
import { Small } from './Small'

/**
 * The keys must match those of the rows built in sheetOf. The const assertion keeps each key and
 * kind as its exact word instead of a plain string.
 */
const COLUMNS = [
  { key: 'consignor', label: trk('Consignor'), kind: 'text' },
  { key: 'lrs', label: trk('LRs'), kind: 'int' },
  { key: 'packages', label: trk('Packages'), kind: 'int' },
  { key: 'weightKg', label: trk('Weight (kg)'), kind: 'qty' },
  { key: 'share', label: trk('Share of the load'), kind: 'text' },
  { key: 'freightPaise', label: trk('Freight and charges'), kind: 'paise' },
] as const

/**
 * The share is made into text here because its column is of kind text; an unknown share or name
 * becomes an empty cell. The totals are the load's own, not a sum of the rows.
 */
const sheetOf = ({ parties, lrs, packages, freightPaise }: TripLoad, tripNo: string) =>
  tradeReportTable(
    {
      title: trk('Loading sheet'),
      columns: COLUMNS,
      rows: parties.map((party) => ({
        consignor: party.consignorName ?? '',
        lrs: party.lrs,
        packages: party.packages,
        weightKg: party.weightKg,
        freightPaise: party.freightPaise,
        share: party.shareBp == null ? '' : percentOfBp(party.shareBp),
      })),
      totals: { lrs, packages, freightPaise },
    },
    tripNo,
    tr,
  )

/** How full the truck is, and whose goods fill it. */
export function LoadCard({ load, tripNo }: { load: TripLoad; tripNo: string }) {
  // A trip with no LRs gets neither the card nor the sheet.
  if (load.lrs === 0) return null
  // Capacity and fullness are tested against null, so a value of 0 still counts as known and is
  // shown. The test weightUnknown > 0 gives false rather than a bare 0, which React Native would
  // refuse to draw outside a text. A count of 1 has a sentence of its own; 3 gives "3 LRs have no
  // weight typed".
  const { capacityKg, loadBp, weightUnknown } = load
  return (
    <>
      <Section>
        {(load.partLoad
          ? trf('Part load: {0} consignors on this truck', load.consignors)
          : tr('One consignor on this truck')
        ).toUpperCase()}
      </Section>
      <Card gap={4}>
        <Small strong>
          {dotted([
            trf('{0} kg · {1} packages', load.weightKg, load.packages),
            capacityKg != null && trf('capacity {0} kg', capacityKg),
            loadBp != null && trf('{0} full', percentOfBp(loadBp)),
          ])}
        </Small>
        {load.overCapacity && (
          <Small strong bad>
            {tr('The goods on this truck weigh more than its capacity.')}
          </Small>
        )}
        {weightUnknown > 0 && (
          <Small>
            {weightUnknown === 1
              ? tr('1 LR has no weight typed, so the weight above may be short.')
              : trf(
                  '{0} LRs have no weight typed, so the weight above may be short.',
                  weightUnknown,
                )}
          </Small>
        )}
        {load.parties.map((party) => (
          <Small key={party.consignorId}>
            {dotted([
              party.consignorName,
              party.lrs === 1 ? tr('1 LR') : trf('{0} LRs', party.lrs),
              `${party.weightKg} kg`,
              party.shareBp != null && percentOfBp(party.shareBp),
              formatPaise(party.freightPaise),
            ])}
          </Small>
        ))}
      </Card>
      <TableShare table={sheetOf(load, tripNo)} />
    </>
  )
}
