import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { PickPieces } from '#/documents/sales/challans/parts/PickPieces'
import { withChassis } from '#/sell/bill/draft/vehicles'
import { useTradeView } from '#/trade/useTradeView'
import { type DocLineRow, rowKeyOf } from '../rules/docLine'

interface PieceNumbersProps {
  rows: readonly DocLineRow[]
  /** Given all rows after every change. */
  onChange: (rows: readonly DocLineRow[]) => void
  disabled: boolean
}

const NO_BATCHES: ReadonlySet<string> = new Set()

/** Registers and papers know a vehicle by what its line says, too. */
function withVehicle(row: DocLineRow, serials: readonly string[]): DocLineRow {
  const { serials: before = [], tradeFields = null } = row
  const line = withChassis({ serials: before, tradeFields, vehicles: [] }, serials)
  return { ...row, serials, tradeFields: line.tradeFields ?? undefined }
}

/** The serial numbers of the pieces on a bill: its customer has a warranty by them. */
export function PieceNumbers({ rows, onChange, disabled }: PieceNumbersProps) {
  const { serial } = useTrackedItems()
  const { trade, sections } = useTradeView()
  const vehicles = trade === 'automobile' && (sections ?? []).includes('vehicles')
  const withNumbers = (row: DocLineRow, serials: readonly string[]): DocLineRow =>
    vehicles ? withVehicle(row, serials) : { ...row, serials }
  return (
    <PickPieces
      rows={rows}
      tracked={{ serial, batch: NO_BATCHES }}
      picked={Object.fromEntries(
        rows.map((row) => [rowKeyOf(row), { batchId: '', serials: row.serials ?? [] }]),
      )}
      onPick={(key, { serials }) =>
        onChange(rows.map((row) => (rowKeyOf(row) === key ? withNumbers(row, serials) : row)))
      }
      chassis={vehicles}
      disabled={disabled}
    />
  )
}
