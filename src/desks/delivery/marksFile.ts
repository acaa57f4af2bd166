import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { serverAheadMs } from '#/net/serverTime'
import { signedInShop } from '#/net/session'
import { saveDeliveryMarks } from './client'
import { keptFile } from './keptFile'
import { keepLists } from './listsFile'
import { layOver } from './rules/deliveryLists'
import {
  DELIVERY_FILE,
  type DeliveryMark,
  emptyStore,
  forSend,
  nextBatch,
  readStore,
  settleBatch,
} from './rules/deliveryMarks'

export const marksFile = keptFile({
  name: DELIVERY_FILE,
  read: readStore,
  empty: emptyStore,
  aside: 'delivery-marks-damaged.json',
})

/** The signed-in shop, or null. */
export const deliveryShop = (): Promise<string | null> => signedInShop().catch(() => null)

const BATCHES_AT_ONCE = 10

async function send(marks: readonly DeliveryMark[]) {
  const sentOn = indiaDay()
  const aheadMs = serverAheadMs() ?? 0
  return saveDeliveryMarks(
    marks.map((one) =>
      forSend(one, {
        madeOn: indiaDay(one.at),
        sentOn,
        madeAt: new Date(one.at + aheadMs).toISOString(),
      }),
    ),
    Math.min(...marks.map(({ at }) => at)),
  )
}

async function run(): Promise<number> {
  const shop = await deliveryShop()
  if (!shop) return 0
  for (let sent = 0; sent < BATCHES_AT_ONCE; sent++) {
    const batch = nextBatch(await marksFile.load(), shop)
    if (batch.length === 0) return 0
    const answer = await send(batch)
    const isApplied = ({ subscriptionId, day }: DeliveryMark) =>
      answer.applied.some((one) => one.subscriptionId === subscriptionId && one.day === day)
    // First the sheets: between the two a household would stand there as not marked.
    await keepLists((lists) => layOver(lists, shop, batch.filter(isApplied)))
    await marksFile.change((store) => settleBatch(store, shop, batch, answer))
    if (answer.applied.length + answer.rejected.length === 0) break
  }
  return nextBatch(await marksFile.load(), shop).length
}

let running: Promise<number> | null = null

/** Sends what was marked on this phone, and gives how much of it still waits. */
export function pushDeliveryMarks(): Promise<number> {
  running ??= run().finally(() => {
    running = null
  })
  return running
}

/** Before the bills of a month are made or issued: what is not on the server would be on none of them. */
export async function sendAllMarks(): Promise<void> {
  // One that runs already may have begun before the last mark.
  await running?.catch(() => undefined)
  let before = Infinity
  for (;;) {
    const left = await pushDeliveryMarks()
    if (left === 0) return
    const waiting =
      (await marksFile.load()).shops[(await deliveryShop()) ?? '']?.pending.length ?? 0
    if (waiting >= before)
      throw new Error(tr('Not all marks of this phone could be sent. Try again.'))
    before = waiting
  }
}
