import { useMemo } from 'react'
import { searchText } from '#/billing/searchText'
import { notEq, oneOf } from '#/store/clauses'
import { customers } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { usePaused } from '#/ui/page/usePaused'
import { listSuppliers, type Supplier } from './client'

const PAUSE_MS = 350
const MOST = 6

export type FoundSupplier = Pick<Supplier, 'id' | 'displayName' | 'gstin' | 'paymentTermsDays'>

interface Suppliers {
  found: readonly FoundSupplier[]
  /** The server has not said yet whether it knows more of them. */
  isLooking: boolean
  /** Only then is it a new one: who is entered twice has the debt on two pages. */
  isNew: boolean
}

/** The suppliers on this phone whose name is typed; none are read before. */
function useSuppliersHere(isTyped: boolean): readonly FoundSupplier[] {
  const parties = useQuery(
    () =>
      isTyped
        ? customers.query(notDeleted, oneOf('type', ['VENDOR', 'BOTH']), notEq('server_id', null))
        : customers.query(oneOf('id', [])),
    [isTyped],
    ['name', 'gstin', 'payment_terms_days'],
  )
  return useMemo(
    () =>
      (parties ?? []).map(({ serverId, name, gstin, paymentTermsDays }) => ({
        id: serverId ?? '',
        displayName: name,
        gstin,
        paymentTermsDays,
      })),
    [parties],
  )
}

/** The suppliers that a typed name may mean: those on this phone at once, and the server's when it has answered. */
export function useSuppliers(typed: string, isPicked: boolean): Suppliers {
  const name = isPicked ? '' : searchText(typed.trim())
  const asked = usePaused(name, PAUSE_MS)
  const here = useSuppliersHere(name !== '')
  const { data: first } = useLoadOnline(() => listSuppliers(), [])
  const { data: sought, loading } = useLoadOnline(asked ? () => listSuppliers(asked) : null, [
    asked,
  ])
  const found = useMemo(() => {
    if (!name) return []
    const all = [...here, ...(first ?? []), ...(sought ?? [])]
    return [...new Map(all.map((one) => [one.id, one])).values()]
      .filter(({ displayName }) => searchText(displayName).includes(name))
      .sort((a, b) => a.displayName.localeCompare(b.displayName))
      .slice(0, MOST)
  }, [here, first, sought, name])
  const isAsked = asked === name
  return {
    found,
    isLooking: name !== '' && (!isAsked || loading),
    isNew: isAsked && sought !== undefined && found.length === 0,
  }
}
