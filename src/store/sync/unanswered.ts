import { parseJson } from '../catalogue'
import { isRecord } from '#/net/isRecord'
import { request } from '#/net/request'
import { idempotencyKey, recordedAt } from '#/net/requestHeaders'
import type { Values } from '../content'
import { database } from '../database'
import type { Block, KeyValues } from '../engine/Database'
import { checkShopIsHere, passOwner } from './passShop'

/**
 * A change on its way to the server. It is written down before it goes out and repeated exactly, with
 * its key, until an answer comes: the server then does it once, however often it arrives and however
 * late. What changed on the phone meanwhile goes out after it, as a change of its own.
 */
export interface SentRequest {
  op: string
  method: 'POST' | 'PATCH' | 'DELETE' | 'PUT'
  path: string
  key: string
  body?: unknown
  /** The record as it was sent, see `contentOf`. */
  content: string
  /** What a party or item said then, by column: what the server knows of it from its answer on. */
  values?: Values
  /** When somebody entered it here: what they might do then counts. */
  recordedAt?: number
}

const isSent = (value: unknown): value is SentRequest =>
  isRecord(value) &&
  ['op', 'method', 'path', 'key', 'content'].every((field) => typeof value[field] === 'string')

export const sentKey = (what: string, id: string): string => `sync_unanswered_v1:${what}:${id}`

/** The request for this record whose answer never came. */
export const unanswered = async (
  sent: string,
  kv: KeyValues = database.kv,
): Promise<SentRequest | null> => parseJson<SentRequest | null>(await kv.get(sent), isSent, null)

export async function noteSent(block: Block, sent: string, request: SentRequest): Promise<void> {
  await checkShopIsHere(block)
  await block.kv.set(sent, JSON.stringify(request))
}

/** Called in the write block that keeps what the answer said. */
export const noteAnswered = (block: Block, sent: string): Promise<void> => block.kv.remove(sent)

/** Always the server's own answer, never a kept copy. */
export async function deliver<Answer>(
  sent: Omit<SentRequest, 'op' | 'content' | 'key'> & { key?: string },
): Promise<Answer> {
  const { method, path, body, key, recordedAt: at } = sent
  const init = {
    method,
    ...(body === undefined ? {} : { body: JSON.stringify(body) }),
    headers: { ...(key && idempotencyKey(key)), ...(at !== undefined && recordedAt(at)) },
  }
  return request(path, init, { owner: passOwner() }) as Promise<Answer>
}

export const ask = <Answer>(path: string): Promise<Answer> =>
  request(path, { method: 'GET' }, { owner: passOwner() }) as Promise<Answer>

/** The id that the server gave a new record. Without one, what is sent next would wait for it for ever. */
export function givenId(answer: { id?: unknown } | undefined, path: string): string {
  const id = answer?.id
  if (typeof id !== 'string' || id === '') throw new Error(`${path} gave no id`)
  return id
}
