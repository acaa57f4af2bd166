import type { ReactNode } from 'react'
import { EmptyState, type EmptyStateProps } from './EmptyState'
import { ErrorState } from './ErrorState'
import { LoadingRows } from './LoadingRows'

interface ScreenStateProps {
  /** Usually: a load is under way and no data has come yet, so that a reload keeps the content. */
  loading?: boolean | undefined
  error?: unknown
  isEmpty?: boolean | undefined
  empty?: EmptyStateProps | undefined
  onRetry?: (() => void) | undefined
  skeletonRows?: number | undefined
  children?: ReactNode
}

/** A screen's body: loading rows, an error with a retry, an empty note, or the content. */
export function ScreenState({
  loading,
  error,
  isEmpty,
  empty,
  onRetry,
  skeletonRows,
  children,
}: ScreenStateProps) {
  if (loading) return <LoadingRows rows={skeletonRows} />
  if (error) return <ErrorState error={error} onRetry={onRetry} />
  if (isEmpty && empty) return <EmptyState {...empty} />
  return children
}
