import { keptCopy } from '#/store/keptCopy'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { getRateBoard } from './client'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'

/** The day's rates, and when this phone read them. */
export interface KeptBoard {
  board: RateBoard
  at: number
}

const isBoard = (value: unknown): value is RateBoard =>
  isValueObject(value) && Array.isArray(value['items'])

const readNow = async (ask: () => Promise<RateBoard>): Promise<KeptBoard> => ({
  board: await ask(),
  at: Date.now(),
})

const boards = keptCopy<KeptBoard>({
  key: 'metal_board_v1',
  ask: () => readNow(getRateBoard),
  // A till stays open all day, and the board moves at eleven. Several parts of its screen ask together.
  everyMs: 30_000,
  freshMs: 5000,
  clean(value) {
    const { board, at } = isValueObject(value) ? value : {}
    return isBoard(board) && typeof at === 'number' ? { board, at } : null
  },
})

export const keptBoard = boards.kept
export const refreshBoard = boards.refresh
/** Today's board as the server answers it to a change of the rates. */
export const takeBoard = (change: () => Promise<RateBoard>): Promise<KeptBoard> =>
  boards.take(() => readNow(change))
/** The kept board at once and the server's when it comes; undefined until the phone has looked. */
export const useRateBoard = boards.useCopy

/** The board for a screen that shows prices of ornaments; null while there is none, or none is wanted. */
export const useMetalBoard = (isWanted: boolean): RateBoard | null =>
  useRateBoard(isWanted)?.board ?? null
