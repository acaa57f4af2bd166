import type { ReactNode } from 'react'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Card } from '#/ui/page/Card'
import type { LoadState } from '#/ui/page/useLoad'

interface LoadedCardProps<T> {
  load: LoadState<T>
  rows: number
  children: (data: T) => ReactNode
}

/** A card with data of its own: one that fails leaves the others as they are. */
export function LoadedCard<T>({ load, rows, children }: LoadedCardProps<T>) {
  const { data, error, loading, reload } = load
  return (
    <Card>
      <ScreenState
        loading={loading && data === undefined}
        error={error}
        onRetry={() => void reload()}
        skeletonRows={rows}
      >
        {data === undefined ? null : children(data)}
      </ScreenState>
    </Card>
  )
}
