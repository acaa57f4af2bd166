/*
 * Fills the place of a list without rows: a picture, a title and, where given, a body and one
 * button. StatePanel lays them out, as it does for ErrorState.
 */
import type { ReactNode } from 'react'
import { PushButton } from '../PushButton'
import { EmptySpot } from '../surfaces/EmptySpot'
import type { PictureName } from '../surfaces/pictures'
import { soft, useTheme } from '../theme/theme'
import { StatePanel } from './StatePanel'

export interface EmptyStateProps {
  title: string
  body?: string | undefined
  actionLabel?: string | undefined
  onAction?: (() => void) | undefined
  /**
   * Goes before the picture named by "of"; null or undefined lets that picture stand.
   */
  icon?: ReactNode
  /** What the list would hold: its picture. */
  of?: PictureName | undefined
}

export function EmptyState({ title, body, actionLabel, onAction, icon, of }: EmptyStateProps) {
  const t = useTheme()
  // The button needs both its label and its handler; with only one of them none is drawn.
  const action = actionLabel && onAction && (
    <PushButton
      label={actionLabel}
      onPress={onAction}
      ink={t.accentText}
      faded={1}
      style={(pressed) => [
        { height: 44, paddingHorizontal: 18, borderRadius: 8, backgroundColor: t.accent },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    />
  )
  return (
    <StatePanel picture={icon ?? <EmptySpot of={of} />} title={title} body={body} action={action} />
  )
}
