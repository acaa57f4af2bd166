import { COUNTS_FILE } from '#/masters/stock/rules/countSheets'
import { isRecord } from '#/net/isRecord'
import { documents } from '#/platform/files'
import { decodeDraft, DRAFT_FILE } from '#/sell/bill/rules/invoiceDraft'
import { HELD_FILE, readHeld } from '#/sell/till/rules/heldBills'
import { cartKey, readCart } from '#/sell/till/rules/readCart'
import { database } from '../database'
import { thisDevicesOwner } from './thisDevice'

/** Work that no server has before its person finishes it, and that counts as nothing unsent. */
export interface StartedWork {
  /** Begun or put aside, at the till or in the bill editor. */
  bills: boolean
  /** Counted stock. */
  counts: boolean
}

async function hasCart(): Promise<boolean> {
  const owner = await thisDevicesOwner()
  const text = await database.kv.get(cartKey(owner?.businessId ?? null))
  return (readCart(JSON.parse(text ?? 'null'))?.lines.length ?? 0) > 0
}

/** Whether somebody counted what the server has not taken yet. */
function hasPendingCounts(text: string | null): boolean {
  const kept: unknown = JSON.parse(text || 'null')
  const pending = isRecord(kept) ? kept['pending'] : null
  return (
    isRecord(pending) &&
    Object.values(pending).some((lines) => isRecord(lines) && Object.keys(lines).length > 0)
  )
}

const isIn = async (file: string, found: (text: string | null) => boolean): Promise<boolean> =>
  found(await documents.readText(file))

const any = async (questions: readonly Promise<boolean>[]): Promise<boolean> =>
  // What cannot be read cannot be gone on with.
  (await Promise.all(questions.map((question) => question.catch(() => false)))).includes(true)

export async function startedWork(): Promise<StartedWork> {
  const [bills, counts] = await Promise.all([
    any([
      hasCart(),
      isIn(HELD_FILE, (text) => readHeld(text).length > 0),
      isIn(DRAFT_FILE, (text) => decodeDraft(text, Date.now()) !== null),
    ]),
    any([isIn(COUNTS_FILE, hasPendingCounts)]),
  ])
  return { bills, counts }
}

export async function hasStartedWork(): Promise<boolean> {
  const { bills, counts } = await startedWork()
  return bills || counts
}
