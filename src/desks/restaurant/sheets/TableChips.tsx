import { useMemo } from 'react'
import { restAreas, restTables } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { sortTables, tableWithArea } from '../rules/floorOrder'

interface TableChipsProps {
  /** By its id: whether it is no choice. */
  isLeftOut: (tableId: string) => boolean
  busy: boolean
  onPick: (tableId: string) => void
  /** In place of the chips where there is no table. */
  none?: React.ReactNode
}

const areasThere = () => restAreas.query(notDeleted)
const tablesThere = () => restTables.query(notDeleted)

/** The tables to choose from, as one walks through the restaurant. */
export function TableChips({ isLeftOut, busy, onPick, none = null }: TableChipsProps) {
  const areas = useQuery(areasThere, [], ['name', 'sort_order'])
  const tables = useQuery(tablesThere, [], ['name', 'sort_order', 'area_id'])
  const sorted = useMemo(() => sortTables(tables ?? [], areas ?? []), [tables, areas])
  if (!areas || !tables) return null
  const offered = sorted.filter(({ id }) => !isLeftOut(id))
  if (offered.length === 0) return none
  return (
    <Chips>
      {offered.map((table) => (
        <Chip
          key={table.id}
          label={tableWithArea(table, areas)}
          disabled={busy}
          onPress={() => onPick(table.id)}
        />
      ))}
    </Chips>
  )
}
