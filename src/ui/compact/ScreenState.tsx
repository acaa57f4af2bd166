import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { EmptyState, type EmptyStateProps } from './EmptyState'
import { ErrorState } from './ErrorState'
import { LoadingRows } from './LoadingRows'
import { Note } from './Note'
import { SwitchedOff } from './SwitchedOff'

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
  // Trying again changes nothing for whoever may not see it, and nothing went wrong.
  if (isModuleOff(error)) return <SwitchedOff />
  if (is403(error)) return <Note>{tr('Your account cannot see this. Ask the owner.')}</Note>
  if (error) return <ErrorState onRetry={onRetry} />
  if (isEmpty && empty) return <EmptyState {...empty} />
  return children
}
