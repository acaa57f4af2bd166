import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { PickPieces } from '#/documents/sales/challans/parts/PickPieces'
import { vehiclesOn, withChassis, withVehicle } from '#/sell/bill/draft/vehicles'
import { useTradeView } from '#/trade/useTradeView'
import { type DocLineRow, rowKeyOf } from '../rules/docLine'

interface PieceNumbersProps {
  rows: readonly DocLineRow[]
  /** Given all rows after every change. */
  onChange: (rows: readonly DocLineRow[]) => void
  disabled: boolean
}

const NO_BATCHES: ReadonlySet<string> = new Set()

type Numbered = Parameters<typeof withVehicle>[0]

/** Registers and papers know a vehicle by what its line says, too: its chassis, its engine and its key. */
function changed(row: DocLineRow, change: (line: Numbered) => Numbered): DocLineRow {
  const { serials = [], tradeFields = null } = row
  const { vehicles = vehiclesOn({ serials, tradeFields }) } = row
  const line = { serials, tradeFields, vehicles }
  const next = change(line)
  return next === line ? row : { ...row, ...next, tradeFields: next.tradeFields ?? undefined }
}

/** The serial numbers of the pieces on a bill: its customer has a warranty by them. */
export function PieceNumbers({ rows, onChange, disabled }: PieceNumbersProps) {
  const { serial } = useTrackedItems()
  const { trade, sections } = useTradeView()
  const vehicles = trade === 'automobile' && (sections ?? []).includes('vehicles')
  const change = (key: string, next: (row: DocLineRow) => DocLineRow) => {
    const after = rows.map((row) => (rowKeyOf(row) === key ? next(row) : row))
    if (after.some((row, at) => row !== rows[at])) onChange(after)
  }
  return (
    <PickPieces
      rows={rows}
      tracked={{ serial, batch: NO_BATCHES }}
      picked={Object.fromEntries(
        rows.map((row) => [rowKeyOf(row), { batchId: '', serials: row.serials ?? [] }]),
      )}
      onPick={(key, { serials }) =>
        change(key, (row) =>
          vehicles ? changed(row, (line) => withChassis(line, serials)) : { ...row, serials },
        )
      }
      {...(vehicles && {
        onPickUnit: (key, unit) =>
          change(key, (row) => changed(row, (line) => withVehicle(line, unit))),
      })}
      chassis={vehicles}
      disabled={disabled}
    />
  )
}
