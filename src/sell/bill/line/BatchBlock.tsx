import { trf } from '#/i18n/tr'
import { BatchPicker } from '../pickers/batches/BatchPicker'
import { expiryState, formatExpiry } from '../rules/batchExpiry'
import type { LineProps } from './LineProps'
import { Words } from '#/ui/Words'

/** The batch that the line sells from, and the others in a pharmacy or where a pack's code has named one. */
export function BatchBlock({ row, view, setting, batches, pickedBatch, change }: LineProps) {
  const { batch } = view
  const { product } = row
  if (product?.tracksBatches && (setting.modes.pharmacy || pickedBatch) && batches) {
    return (
      <BatchPicker
        batches={batches}
        picked={pickedBatch?.batchId ?? null}
        auto={batch}
        onPick={(batchId) => change({ do: 'batch', productId: product.id, batchId })}
      />
    )
  }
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
