/*
 * Wraps a return's screen in the document frame, with title and subtitle worded by the trade's
 * template. While offline it puts OfflineWords above the children, which are still passed on, so
 * the form is not taken away when the connection drops.
 */
import type { ReactNode } from 'react'
import { returnFormTitle } from '#/desks/restaurant/rules/returnWords'
import { tr } from '#/i18n/tr'
import { useTemplate } from '#/trade/useTemplate'
import { DocFrame } from '#/ui/doc/DocFrame'
import { OfflineWords } from './OfflineWords'

interface CreditFrameProps {
  onBack: () => void
  online: boolean
  children: ReactNode
}

/** Around one return, while it is written and afterwards. */
export function CreditFrame({ onBack, online, children }: CreditFrameProps) {
  const { key, words } = useTemplate()
  return (
    <DocFrame
      title={tr(returnFormTitle(key, words.returnForm))}
      sub={tr(words.returnsAbout)}
      onBack={onBack}
      online={online}
    >
      {!online && <OfflineWords />}
      {children}
    </DocFrame>
  )
}
