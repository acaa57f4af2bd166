import { signedInShop } from '../../net/session'
import { database } from '../../store/database'
import { isValueObject } from '../../trade/rules/cleanTradeFields'
import { getRateBoard } from './client'
import type { RateBoard } from './rules/jewelLine'

const KEY = 'metal_board_v1'

/** The day's rates, and when this phone read them. */
export interface KeptBoard {
  board: RateBoard
  at: number
}

const isBoard = (value: unknown): value is RateBoard =>
  isValueObject(value) && Array.isArray(value['items'])

export async function keptBoard(): Promise<KeptBoard | null> {
  try {
    const kept: unknown = JSON.parse((await database.kv.get(KEY)) || 'null')
    if (!isValueObject(kept)) return null
    const { shop, board, at } = kept
    const isOurs = typeof shop === 'string' && shop === (await signedInShop())
    return isOurs && typeof at === 'number' && isBoard(board) ? { board, at } : null
  } catch {
    return null
  }
}

/** Today's board as the server gives it, kept for when there is no connection. */
export async function takeBoard(ask: () => Promise<RateBoard>): Promise<KeptBoard> {
  const shop = await signedInShop()
  const board = await ask()
  const at = Date.now()
  // Read for one shop, it must not price the ornaments of the next.
  if (shop && shop === (await signedInShop())) {
    await database.kv.set(KEY, JSON.stringify({ shop, board, at })).catch(() => undefined)
  }
  return { board, at }
}

export async function refreshBoard(): Promise<KeptBoard | null> {
  try {
    return await takeBoard(getRateBoard)
  } catch {
    return keptBoard()
  }
}
