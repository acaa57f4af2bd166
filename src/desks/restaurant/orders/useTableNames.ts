import { useMemo } from 'react'
import { restAreas, restTables } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { tableNames } from '../rules/floorOrder'

const allAreas = () => restAreas.query()
const allTables = () => restTables.query()

/** Of removed ones too: their guests may still sit there. "?" for a table that is not on this phone. */
export function useTableNames(): (tableId: string | null) => string {
  const areas = useQuery(allAreas, [], ['name'])
  const tables = useQuery(allTables, [], ['name', 'area_id', 'deleted_at'])
  return useMemo(() => {
    const names = tableNames(tables ?? [], areas ?? [])
    return (tableId) => names.get(tableId ?? '') ?? '?'
  }, [tables, areas])
}
