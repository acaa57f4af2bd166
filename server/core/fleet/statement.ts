/*
 * Brings a toll or fuel statement, pasted as CSV, into the upkeep records. The heading row is
 * found by the patterns in NAMES, and each row below it becomes either an upkeep entry or a
 * skipped line with its reason. What is stored already is counted beforehand, so a statement that
 * overlaps an earlier one adds just its new lines. All rows are read before the first entry is
 * stored, so a trial run gives the same figures as the real one.
 */
import { bareNumber } from '#/billing/bareNumber'
import { qtyToMillis } from '#/billing/units'
import type { UpkeepImportResult } from '#/desks/transport/fleet/records'
import { STATEMENT_FAULTS } from '#/desks/transport/fleet/rules/statementFaults'
import { parseCsv, separatorOf } from '#/settings/data/bring-in/rules/parseCsv'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { dayIn, moneyIn } from '../banking/statementFile'
import { columnsIn } from '../sheets/columnsIn'
import { type Upkeep, upkeep } from './upkeep'
import { vehicles } from './vehicles'

/** What tag and card issuers call their columns, the surest name first. */
const NAMES = {
  date: [/^(transaction|txn|trans\w*) ?date/, /^date/, /date|time/],
  vehicle: [/vehicle|registration|licen[cs]e plate|truck|lorry/, /^(v|reg)\w*\.? ?no/],
  amount: [/debit|^amount|txn amount|transaction amount/, /amount|amt|charge|toll fare|value/],
  litres: [/lit(re|er)s?|\bltrs?\b|volume/, /quantity|qty/],
  way: [/^(dr|debit)\W+(cr|credit)/, /^(cr|credit)\W+(dr|debit)/, /type$/],
  title: [/plaza|station|outlet|merchant|pump/, /description|particulars|remarks|location/],
  reference: [/(transaction|txn|ref\w*|invoice|receipt|slip) ?\.?(id|no|number)/, /^ref/],
} as const

type Column = keyof typeof NAMES

/**
 * The headings are looked for in this many rows from the top; lines that gave no row are not
 * counted.
 */
const FURTHEST_HEADER = 20

interface Statement {
  kind: 'TOLL' | 'FUEL'
  csv: string
  /**
   * False for a trial: everything is read and counted, but nothing is stored.
   */
  commit: boolean
}

/** A line twice on one day is two tolls; the same line of a statement that comes again is one. */
const nameOf = ({ vehicleId, onDate, amountPaise, refNo, fuelMl, title }: Upkeep): string =>
  JSON.stringify([vehicleId, onDate, amountPaise, refNo ?? null, fuelMl ?? null, title])

/** Counted by the lines of the text, as people look for them. */
function rowsOf(csv: string) {
  const separator = separatorOf(csv)
  return csv.split('\n').flatMap((line, at) => {
    // Parsed one line at a time to keep its number. A line without cells gives no row but still
    // counts, so later numbers match the text.
    const [cells] = parseCsv(line, separator)
    return cells ? [{ line: at + 1, cells }] : []
  })
}

export function importStatement(shop: Shop, { kind, csv, commit }: Statement): UpkeepImportResult {
  const rows = rowsOf(csv)
  const heads = rows.slice(0, FURTHEST_HEADER).map(({ cells }) => columnsIn(NAMES, cells))
  const wanted: Column[] = [
    'date',
    'vehicle',
    'amount',
    ...(kind === 'FUEL' ? ['litres' as const] : []),
  ]
  // The first row that names all wanted columns is the heading. If there is none, the index is -1,
  // heads[-1] is undefined, and the refusal below follows.
  const headerAt = heads.findIndex((head) => wanted.every((column) => head[column] !== undefined))
  const columns = heads[headerAt]
  if (!columns) {
    return refuse(
      422,
      'NO_COLUMNS',
      kind === 'FUEL'
        ? 'No line names the columns date, vehicle, amount and litres. Paste the statement with its headings.'
        : 'No line names the columns date, vehicle and amount. Paste the statement with its headings.',
    )
  }

  const byNo = new Map(
    vehicles(shop)
      .list()
      .map(({ id, vehicleNo }) => [bareNumber(vehicleNo), id]),
  )
  // Counts, not a set: with two equal tolls stored and three in the statement, two are skipped and
  // the third comes in. Entries of this kind count whatever their source.
  const known = new Map<string, number>()
  for (const entry of upkeep(shop).list({ where: { kind } })) {
    known.set(nameOf(entry), (known.get(nameOf(entry)) ?? 0) + 1)
  }

  const read = (cells: readonly string[]): Upkeep | string => {
    // A column that the statement lacks gets the index -1, which no row has, so it reads as empty,
    // just like a cell missing from a short row.
    const cell = (column: Column): string => cells[columns[column] ?? -1]?.trim() ?? ''
    const onDate = dayIn(cell('date'))
    if (!onDate) return STATEMENT_FAULTS.date
    const vehicleId = byNo.get(bareNumber(cell('vehicle')))
    if (!vehicleId) return STATEMENT_FAULTS.vehicle
    // A recharge stands between the tolls.
    if (/^cr(edit)?\b/i.test(cell('way'))) return STATEMENT_FAULTS.credit
    // The sign is dropped, so a debit printed with a minus counts the same. An amount that cannot
    // be read becomes 0 and is refused like a real 0.
    const amountPaise = Math.abs(moneyIn(cell('amount')) ?? 0)
    if (amountPaise === 0) return STATEMENT_FAULTS.amount
    const fuelMl = kind === 'FUEL' ? qtyToMillis(cell('litres')) : null
    if (kind === 'FUEL' && !fuelMl) return STATEMENT_FAULTS.litres
    // nameOf builds its key from these fields. Other default titles, or cuts other than 80 and 40
    // characters, would make lines that are stored already look new.
    return {
      kind,
      vehicleId,
      onDate,
      amountPaise,
      fuelMl,
      source: 'IMPORT',
      title: cell('title').slice(0, 80) || (kind === 'FUEL' ? 'Fuel' : 'Toll'),
      refNo: cell('reference').slice(0, 40) || null,
    }
  }

  const coming: Upkeep[] = []
  const skipped: { line: number; reason: string }[] = []
  for (const { line, cells } of rows.slice(headerAt + 1)) {
    const entry = read(cells)
    if (typeof entry === 'string') {
      skipped.push({ line, reason: entry })
      continue
    }
    const before = known.get(nameOf(entry)) ?? 0
    if (before > 0) {
      // One stored entry answers for one line only. New entries are not added to known, so equal
      // lines within one statement all come in.
      known.set(nameOf(entry), before - 1)
      skipped.push({ line, reason: STATEMENT_FAULTS.known })
    } else coming.push(entry)
  }
  if (commit) for (const entry of coming) upkeep(shop).add(entry)
  return {
    comingIn: coming.length,
    totalPaise: coming.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
    skipped,
    committed: commit,
  }
}
