import { isRecord } from '#/net/isRecord'
import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import type { QueuedBasket } from '../rules/baskets'
import type { QueuedLabel } from '../rules/labels'

/** What waits on a floor phone; another shop's reads as empty. */
export interface FloorQueue {
  labels: QueuedLabel[]
  baskets: QueuedBasket[]
}

const FILE = 'floor-queue.json'

/** The floor tools and their sending change one file: each change sees the one before. */
const turn = inTurn()

const listIn = <One>(value: unknown): One[] => (Array.isArray(value) ? (value as One[]) : [])

/** Fails when the file is there and cannot be read: it must not be written over then. */
async function read(shop: string): Promise<FloorQueue> {
  const text = await documents.readText(FILE)
  let value: unknown = null
  try {
    value = JSON.parse(text || 'null')
  } catch {
    // Nothing in it can be saved; the next write makes it whole again.
  }
  const own = isRecord(value) && value['shop'] === shop ? value : {}
  return { labels: listIn(own['labels']), baskets: listIn(own['baskets']) }
}

export const readFloor = (shop: string): Promise<FloorQueue> =>
  turn(() => read(shop).catch(() => ({ labels: [], baskets: [] })))

/** Changes the queue as it is at that moment; false when the phone could not keep it. */
export const changeFloor = (
  shop: string,
  change: (queue: FloorQueue) => FloorQueue,
): Promise<boolean> =>
  turn(async () => {
    try {
      const { labels, baskets } = change(await read(shop))
      const text = JSON.stringify({ shop, labels, baskets })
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
