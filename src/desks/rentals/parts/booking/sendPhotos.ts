import { tr, trf } from '#/i18n/tr'
import { isFinalRefusal } from '#/net/refusals'
import { idempotencyKey } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { errText } from '#/ui/doc/errText'
import { addRentalPhoto } from '../../client'
import type { DamagePhoto } from '../../rules/returned'

/**
 * The proof for what is kept of a deposit. Without a signal each waits on the phone. After a lost answer the
 * return is pressed again, and none is kept twice. Only what the server will never take is given up, and said.
 */
export async function sendPhotos(rentalId: string, photos: readonly DamagePhoto[]): Promise<void> {
  const refusals: unknown[] = []
  for (const { key, dataUrl } of photos) {
    try {
      await addRentalPhoto(rentalId, dataUrl, '', { headers: idempotencyKey(key) })
    } catch (error) {
      if (!isFinalRefusal(error)) throw error
      refusals.push(error)
    }
  }
  if (refusals.length === 0) return
  alert(
    trf('{0} photos were not saved', refusals.length),
    `${errText(refusals[0])} ${tr('The return itself is saved.')}`,
  )
}
