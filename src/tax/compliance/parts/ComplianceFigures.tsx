import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import type { LoadState } from '#/ui/page/useLoad'

interface ComplianceFiguresProps<T> {
  load: LoadState<T>
  rows: number
  /** Whether the key above names a period yet. */
  hasPeriod?: boolean
  children: (answer: T) => ReactNode
}

/** What the server has worked out for a tab of the desk. */
export function ComplianceFigures<T>({
  load,
  rows,
  hasPeriod = true,
  children,
}: ComplianceFiguresProps<T>) {
  if (!hasPeriod) return <Foot>{tr('Type the period as in the example.')}</Foot>
  return (
    <LoadedTab load={load} rows={rows} refused={tr('Your account cannot see this. Ask the owner.')}>
      {children}
    </LoadedTab>
  )
}
