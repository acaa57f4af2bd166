import { newIdempotencyKey } from '#/net/requestHeaders'
import { ApiError, HeldUp } from '#/net/errors'
import { pastTheFront } from '#/net/pastTheFront'
import { eq } from '../clauses'
import { database, products } from '../database'
import { isLeftWaiting, isRefusal } from './failures'
import { deliver } from './unanswered'
import { messageOf, warn } from './warn'

const PICTURES_A_PASS = 5

/** Sends a few pictures, and which were removed; the others wait for the next passes. */
export async function pushProductImages(): Promise<void> {
  const pending = await products
    .query(eq('deleted_at', null), eq('image_pending', true))
    .fetchSaved()
  let sent = 0
  for (const { id, serverId, imageUrl, raw } of pending) {
    if (sent === PICTURES_A_PASS) return
    if (!serverId) continue
    const picture = {
      method: 'PUT',
      path: `/products/${serverId}/image`,
      key: await newIdempotencyKey(),
      body: { imageDataUrl: imageUrl },
      recordedAt: raw.updated_at,
    } as const
    let isSettled = true
    try {
      await pastTheFront(() => deliver(picture))
      sent++
    } catch (error) {
      const isHeldUp = error instanceof HeldUp
      if (!isHeldUp && !isRefusal(error) && !isLeftWaiting(error)) throw error
      warn(`picture of item ${id} not sent: ${messageOf(error)}`)
      if (isHeldUp) continue
      // This person may send none: with each pass the phone would upload them all for nothing.
      if (error.status === 403) return
      // Not a picture that the server can use: it would be refused for ever.
      isSettled = error instanceof ApiError && (error.status === 400 || error.status === 422)
    }
    if (!isSettled) continue
    await database.write(async () => {
      const item = await products.find(id)
      // Another picture was chosen meanwhile: it still has to go.
      if (item.imageUrl === imageUrl) item.update({ image_pending: false })
    })
  }
}
