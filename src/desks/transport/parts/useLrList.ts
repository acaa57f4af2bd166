import { useState } from 'react'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { listLorryReceipts } from '../client'
import { type LrFilters, lrFiltersOn } from '../rules/lrList'

export type LrChip =
  | 'unbilled'
  | 'BOOKED'
  | 'IN_TRANSIT'
  | 'overdue'
  | 'DELIVERED'
  | 'CANCELLED'
  | 'all'

interface Typed {
  search: string
  filters: LrFilters
}

const NOTHING: Typed = { search: '', filters: {} }

/** The receipts that the desk shows, and what they are looked for by. */
export function useLrList() {
  const [chip, setChip] = useState<LrChip>('unbilled')
  const [search, setSearch] = useState('')
  const [filters, setFilters] = useState<LrFilters>({})
  const isTyped = search.trim() !== '' || lrFiltersOn(filters)
  // Nobody waits for a list that he is still typing for.
  const paused = usePaused(isTyped ? JSON.stringify({ search, filters } satisfies Typed) : '')
  const asked = paused ? (JSON.parse(paused) as Typed) : NOTHING

  const query = {
    ...(chip !== 'all' && chip !== 'overdue' && { status: chip }),
    search: asked.search,
    filters: { ...asked.filters, ...(chip === 'overdue' && { overdue: true }) },
  }
  const read = () => listLorryReceipts(query)
  const list = useLoad(read, [chip, paused])
  // What the rows on the screen were asked by.
  const question = `${chip} ${paused}`
  return { chip, setChip, search, setSearch, filters, setFilters, isTyped, question, read, list }
}

export type LrListState = ReturnType<typeof useLrList>
