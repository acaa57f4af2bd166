import { contentKey } from '#/net/requestPolicy'
import { database, invoices } from '../database'
import { billSent } from './issuing'
import { inError } from './marks'
import { noteAnswered } from './unanswered'

const goneKey = (billId: string): string => `sync_gone_draft_v1:${billId}`

/**
 * Somebody cancelled the bill's draft in the books, or it is there no more: the bill could never be
 * issued from it, nor any later one with a number on paper. Sent once more, it gets a new draft.
 * Without a reason the bill only waits.
 */
export async function forgetDraft(
  billId: string,
  serverId: string,
  reason: string | null,
): Promise<void> {
  await database.write(async (block) => {
    await noteAnswered(block, billSent(billId))
    await block.kv.set(goneKey(billId), serverId)
    const bill = await invoices.find(billId)
    bill.update({ server_id: null, ...(reason === null ? {} : inError(reason)) })
  })
}

/** Names the draft that is gone, if there is one: by the usual key the server would give that one again. */
export async function draftKey(billId: string, body: object): Promise<string> {
  const gone = await database.kv.get(goneKey(billId))
  return contentKey('inv-create', gone ? `${billId}:${gone}` : billId, body)
}
