/*
 * Puts the picture and PDF buttons for a drawing in a row, followed by other ways to share and any
 * error message. The work itself is done by share from useShareDrawing.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Words } from '#/ui/Words'
import type { useShareDrawing } from './useShareDrawing'

interface ShareButtonsProps {
  drawing: ReturnType<typeof useShareDrawing>
  /** What people mostly want of it stands first. */
  first: 'png' | 'pdf'
  disabled?: boolean
  /** Other ways to share it. */
  children?: ReactNode
}

export function ShareButtons({ drawing, first, disabled = false, children }: ShareButtonsProps) {
  const { busy, message, share } = drawing
  // The preferred kind comes first and, below, is also the one drawn as primary.
  const kinds = first === 'png' ? (['png', 'pdf'] as const) : (['pdf', 'png'] as const)
  // busy holds the kind being made, or null. While a PDF is under way, only its button shows as
  // busy, but both are disabled, so a second share can't be started from here before the first
  // ends.
  return (
    <>
      <BtnRow>
        {kinds.map((kind) => (
          <Btn
            key={kind}
            flex={1}
            kind={kind === first ? 'primary' : 'ghost'}
            label={kind === 'png' ? tr('Share picture') : tr('Share PDF')}
            busy={busy === kind}
            disabled={busy !== null || disabled}
            onPress={() => share(kind)}
          />
        ))}
      </BtnRow>
      {children}
      {message ? <Words tone="danger">{message}</Words> : null}
    </>
  )
}
