import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { PickPieces } from '#/documents/sales/challans/parts/PickPieces'
import { type DocLineRow, rowKeyOf } from '../rules/docLine'

interface PieceNumbersProps {
  rows: readonly DocLineRow[]
  /** Given all rows after every change. */
  onChange: (rows: readonly DocLineRow[]) => void
  disabled: boolean
}

const NO_BATCHES: ReadonlySet<string> = new Set()

/** The serial numbers of the pieces on a bill: its customer has a warranty by them. */
export function PieceNumbers({ rows, onChange, disabled }: PieceNumbersProps) {
  const { serial } = useTrackedItems()
  return (
    <PickPieces
      rows={rows}
      tracked={{ serial, batch: NO_BATCHES }}
      picked={Object.fromEntries(
        rows.map((row) => [rowKeyOf(row), { batchId: '', serials: row.serials ?? [] }]),
      )}
      onPick={(key, { serials }) =>
        onChange(rows.map((row) => (rowKeyOf(row) === key ? { ...row, serials } : row)))
      }
      chassis={false}
      disabled={disabled}
    />
  )
}
