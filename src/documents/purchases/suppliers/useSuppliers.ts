import { useMemo } from 'react'
import { searchText } from '#/billing/searchText'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { usePaused } from '#/ui/page/usePaused'
import { listSuppliers, type Supplier } from './client'

const PAUSE_MS = 350
const MOST = 6

/** The suppliers that a typed name may mean. Those beyond the first page are asked for by name. */
export function useSuppliers(typed: string, isPicked: boolean): Supplier[] {
  const name = searchText(typed.trim())
  const asked = usePaused(isPicked ? '' : name, PAUSE_MS)
  const { data: first } = useLoadOnline(() => listSuppliers(), [])
  const { data: sought } = useLoadOnline(asked ? () => listSuppliers(asked) : null, [asked])
  return useMemo(() => {
    if (isPicked || !name) return []
    const byId = new Map([...(first ?? []), ...(sought ?? [])].map((one) => [one.id, one]))
    return [...byId.values()]
      .filter(({ displayName }) => searchText(displayName).includes(name))
      .sort((a, b) => a.displayName.localeCompare(b.displayName))
      .slice(0, MOST)
  }, [first, sought, name, isPicked])
}
