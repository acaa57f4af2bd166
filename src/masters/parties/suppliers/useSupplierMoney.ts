import { useEffect, useMemo, useRef } from 'react'
import {
  getPayablesAging,
  getPayablesBySupplier,
  type PayablesAging,
  type SupplierPayable,
} from '#/documents/purchases/suppliers/client'
import { is403 } from '#/net/refusals'
import { onSyncBusyChange } from '#/store/sync/busy'
import type { LoadState } from '#/ui/page/useLoad'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { payableIndex } from './rules/payableIndex'

/** What the server says of money, or why it says nothing. */
export type Told<T> =
  | { is: 'ok'; data: T }
  | { is: 'denied'; why: string }
  | { is: 'loading' | 'failed' | 'offline' }

function told<T>({ online, data, error }: LoadState<T> & { online: boolean }): Told<T> {
  if (!online) return { is: 'offline' }
  if (data !== undefined) return { is: 'ok', data }
  if (is403(error)) return { is: 'denied', why: error instanceof Error ? error.message : '' }
  return { is: error === undefined ? 'loading' : 'failed' }
}

const NONE: readonly SupplierPayable[] = []

/** What the shop owes its suppliers; read again when a sync pass may have brought one along. */
export function useSupplierMoney() {
  const aging = useLoadOnline(getPayablesAging, [])
  const bySupplier = useLoadOnline(getPayablesBySupplier, [])
  const reload = () => {
    void aging.reload()
    void bySupplier.reload()
  }
  const latest = useRef(reload)
  useEffect(() => {
    latest.current = reload
  })
  useEffect(() => onSyncBusyChange((busy) => !busy && latest.current()), [])

  // Without a connection too, an open supplier is still the one whose statement is shown.
  const items = bySupplier.data?.items ?? NONE
  const owedTo = useMemo(() => payableIndex(items), [items])
  return { aging: told<PayablesAging>(aging), payables: told(bySupplier).is, items, owedTo }
}

export type SupplierMoney = ReturnType<typeof useSupplierMoney>
