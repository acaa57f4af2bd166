import { trf } from '../../../i18n/tr'
import { expiryState, formatExpiry } from '../rules/batchExpiry'
import type { LineProps } from './LineProps'
import { Words } from './Words'

/** Tells the batch that the line sells from by itself. */
export function BatchBlock({ view, setting }: LineProps) {
  const { batch } = view
  if (!batch) return null
  const expiry = formatExpiry(batch.exp)
  // The batch may still be sold on its last day, which the moment of its expiry would deny.
  if (batch.expired) {
    return (
      <Words tone="danger" alert>
        {trf(
          'Only EXPIRED stock left — batch {0}, {1}. Do not sell it.',
          batch.batchNo,
          expiry ?? '—',
        )}
      </Words>
    )
  }
  const isNear = expiryState(batch.exp, setting.now) !== 'ok' && expiry !== null
  return (
    <Words tone={isNear ? 'accent' : 'quiet'}>
      {expiry
        ? trf('Sells from batch {0} · expires {1}', batch.batchNo, expiry)
        : trf('Sells from lot {0}', batch.batchNo)}
    </Words>
  )
}
