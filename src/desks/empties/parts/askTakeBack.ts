import { tr, trf } from '#/i18n/tr'
import { confirm } from '#/ui/doc/confirm'

/**
 * Without a signal the server refuses what was never given, once its deposit is paid out. Another phone may have given
 * more than this one knows: it only asks.
 */
export function askTakeBack(name: string, held: number | null, qty: number, go: () => void): void {
  if (held === null || qty <= held) return go()
  confirm(
    tr('Take back'),
    trf('{0} holds {1}. Take back {2}?', name, held, qty),
    tr('Take back'),
    go,
  )
}
