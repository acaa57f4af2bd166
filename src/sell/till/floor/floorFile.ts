import { isRecord } from '#/net/isRecord'
import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import type { QueuedBasket } from '../rules/baskets'
import type { QueuedLabel } from '../rules/labels'

/** What waits on a floor phone for one shop. */
export interface FloorQueue {
  labels: QueuedLabel[]
  baskets: QueuedBasket[]
}

interface ShopQueue extends FloorQueue {
  shop: unknown
}

const FILE = 'floor-queue.json'

/** The floor tools and their sending change one file: each change sees the one before. */
const turn = inTurn()

const listIn = <One>(value: unknown): One[] => (Array.isArray(value) ? (value as One[]) : [])

const queueIn = (value: Readonly<Record<string, unknown>>): ShopQueue => ({
  shop: value['shop'],
  labels: listIn(value['labels']),
  baskets: listIn(value['baskets']),
})

/**
 * The queues of all shops that the phone has worked in. Fails when the file is there and cannot be read: it must
 * not be written over then.
 */
async function readAll(): Promise<ShopQueue[]> {
  const text = await documents.readText(FILE)
  try {
    const value: unknown = JSON.parse(text || 'null')
    const others = isRecord(value) ? listIn(value['others']) : []
    return [value, ...others].filter(isRecord).map(queueIn)
  } catch {
    // Nothing in it can be saved; the next write makes it whole again.
    return []
  }
}

function ofShop(all: readonly ShopQueue[], shop: string): FloorQueue {
  const { labels = [], baskets = [] } = all.find((queue) => queue.shop === shop) ?? {}
  return { labels, baskets }
}

export const readFloor = (shop: string): Promise<FloorQueue> =>
  turn(async () => ofShop(await readAll().catch(() => []), shop))

/** Changes the queue as it is at that moment; false when the phone could not keep it. */
export const changeFloor = (
  shop: string,
  change: (queue: FloorQueue) => FloorQueue,
): Promise<boolean> =>
  turn(async () => {
    try {
      const all = await readAll()
      const { labels, baskets } = change(ofShop(all, shop))
      // What another shop's counter still waits for goes when the phone is back there.
      const others = all.filter(
        (queue) => queue.shop !== shop && queue.labels.length + queue.baskets.length > 0,
      )
      const text = JSON.stringify({
        shop,
        labels,
        baskets,
        ...(others.length > 0 && { others }),
      })
      await documents.write(FILE, text)
      return (await documents.readText(FILE)) === text
    } catch {
      return false
    }
  })

let made = 0

/** An id for something that is queued now; the server knows it again by this. */
export function queuedId(kind: 'lbl' | 'bsk'): string {
  made += 1
  const random = Math.random().toString(36).slice(2, 8)
  return `${kind}-${Date.now().toString(36)}-${made}-${random}`
}
