/*
 * Chooses what to say when something failed to load. A module that is switched off comes first,
 * then a refusal, and only what is left gets the panel with its retry button; the order decides
 * for an error that fits more than one.
 */
import { tr } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { PushButton } from '../PushButton'
import { soft, useTheme } from '../theme/theme'
import { Note } from './Note'
import { StatePanel } from './StatePanel'
import { SwitchedOff } from './SwitchedOff'

interface ErrorStateProps {
  /** What went wrong: trying again changes nothing for whoever may not see it. */
  error?: unknown
  title?: string | undefined
  body?: string | undefined
  onRetry?: (() => void) | undefined
}

export function ErrorState({ error, title, body, onRetry }: ErrorStateProps) {
  const t = useTheme()
  if (isModuleOff(error)) return <SwitchedOff />
  // A refusal drops title and onRetry even when they are given; only body can replace the standard
  // sentence.
  if (is403(error)) {
    return <Note whole>{body ?? tr('Your account cannot see this. Ask the owner.')}</Note>
  }
  // Without onRetry this is undefined, and the panel stands without a button.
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
