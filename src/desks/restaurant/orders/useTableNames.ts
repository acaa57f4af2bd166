import { useMemo } from 'react'
import { restTables } from '#/store/database'
import { useQuery } from '#/store/useQuery'

const allTables = () => restTables.query()

/** Of removed ones too: their guests may still sit there. "?" for a table that is not on this phone. */
export function useTableNames(): (tableId: string | null) => string {
  const tables = useQuery(allTables, [], ['name'])
  return useMemo(() => {
    const names = new Map(tables?.map(({ id, name }) => [id, name]))
    return (tableId) => names.get(tableId ?? '') ?? '?'
  }, [tables])
}
