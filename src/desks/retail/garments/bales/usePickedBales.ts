import { useState } from 'react'
import { usePicks } from '#/desks/kit/usePicks'
import { useLoad } from '#/ui/page/useLoad'
import { listBales } from '../client'
import type { Bale, BaleStatus } from '../types'

export type BaleFilter = BaleStatus | 'OPEN'

const canSend = ({ status }: Bale): boolean => status === 'PACKED'

/** The register by one status, and what is picked of it to be sent: that outlives a look at the LR book. */
export function usePickedBales() {
  const [filter, setFilter] = useState<BaleFilter>('OPEN')
  const load = useLoad(() => listBales({ status: filter }), [filter])
  const { picked, toggle, clear } = usePicks<Bale>(load.data?.items, filter, canSend)
  return {
    filter,
    setFilter: (next: BaleFilter) => {
      clear()
      setFilter(next)
    },
    load,
    picked,
    toggle,
    clear,
  }
}
