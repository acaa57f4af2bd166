import type { ReactNode } from 'react'
import { PushButton } from '../PushButton'
import { EmptySpot } from '../surfaces/EmptySpot'
import { soft, useTheme } from '../theme/theme'
import { StatePanel } from './StatePanel'

export interface EmptyStateProps {
  title: string
  body?: string | undefined
  actionLabel?: string | undefined
  onAction?: (() => void) | undefined
  icon?: ReactNode
}

export function EmptyState({ title, body, actionLabel, onAction, icon }: EmptyStateProps) {
  const t = useTheme()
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
  return <StatePanel picture={icon ?? <EmptySpot />} title={title} body={body} action={action} />
}
