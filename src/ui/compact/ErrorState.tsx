import { tr } from '#/i18n/tr'
import { PushButton } from '../PushButton'
import { soft, useTheme } from '../theme/theme'
import { StatePanel } from './StatePanel'

interface ErrorStateProps {
  title?: string | undefined
  body?: string | undefined
  onRetry?: (() => void) | undefined
}

export function ErrorState({ title, body, onRetry }: ErrorStateProps) {
  const t = useTheme()
  const retry = onRetry && (
    <PushButton
      label={tr('Try again')}
      onPress={onRetry}
      ink={t.textPrimary}
      faded={1}
      style={(pressed) => [
        {
          height: 42,
          paddingHorizontal: 18,
          borderRadius: 8,
          borderWidth: 1,
          borderColor: t.cardBorder,
          backgroundColor: t.chipBg,
        },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    />
  )
  return (
    <StatePanel
      title={title ?? tr("That didn't load")}
      body={body ?? tr('Something went wrong on our side. Your data is safe.')}
      action={retry}
    />
  )
}
