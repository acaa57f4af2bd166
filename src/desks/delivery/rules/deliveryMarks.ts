import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { MarksAnswer, SentMark, SheetRow } from '../types/round'
import { markReasonProblem, type MarkStatus } from './days'

export const DELIVERY_FILE = 'delivery-marks.json'
/** So many marks are sent at once. */
export const SEND_MAX = 500

/** What was delivered to a household on a day, until the server has it. */
export interface DeliveryMark {
  subscriptionId: string
  day: string
  status: MarkStatus
  /** Where it was another one than usual. */
  quantity?: string
  cansReturned?: number
  backdateReason?: string
  /** Made with the whole round, for a door of which nobody had said anything here. */
  fillsIn?: boolean
  /** When it was made, by this phone's clock. */
  at: number
  /** For whoever reads later that the server would not take it. */
  customerName?: string | null
}

export interface RefusedMark {
  mark: DeliveryMark
  /** The server's sentence. */
  reason: string
}

interface OfShop {
  pending: readonly DeliveryMark[]
  /** The newest first. Each stays until somebody has seen it: a delivery that is on no bill is never paid. */
  refused?: readonly RefusedMark[]
}

/** The marks of every shop that has worked on this phone, as far as they are not on the server. */
export interface DeliveryMarksStore {
  v: 1
  shops: Readonly<Record<string, OfShop>>
}

export const emptyStore = (): DeliveryMarksStore => ({ v: 1, shops: {} })

/** Null for a file that is damaged, or of a later version. */
export function readStore(text: string): DeliveryMarksStore | null {
  try {
    const { v, shops } = JSON.parse(text) as Partial<DeliveryMarksStore>
    if (v === 1 && isValueObject(shops)) return { v, shops }
  } catch {
    // Not a store.
  }
  return null
}

export const parseStore = (text: string | null): DeliveryMarksStore =>
  readStore(text ?? '') ?? emptyStore()

/** Always the same, so that nothing is drawn again for it. */
const NONE: readonly never[] = []

export const pendingFor = ({ shops }: DeliveryMarksStore, shop: string): readonly DeliveryMark[] =>
  shops[shop]?.pending ?? NONE

export const refusedFor = ({ shops }: DeliveryMarksStore, shop: string): readonly RefusedMark[] =>
  shops[shop]?.refused ?? NONE

export const pendingCount = ({ shops }: DeliveryMarksStore): number =>
  Object.values(shops).reduce((sum, { pending }) => sum + pending.length, 0)

type OfDay = Pick<DeliveryMark, 'subscriptionId' | 'day'>

const isOf =
  (one: OfDay) =>
  ({ subscriptionId, day }: OfDay): boolean =>
    subscriptionId === one.subscriptionId && day === one.day

const withShop = (
  store: DeliveryMarksStore,
  shop: string,
  changes: Partial<OfShop>,
): DeliveryMarksStore => ({
  ...store,
  shops: {
    ...store.shops,
    [shop]: { pending: pendingFor(store, shop), refused: refusedFor(store, shop), ...changes },
  },
})

/** The later mark of a day takes the place of the one that waits, but not of the cans that were counted with it. */
export function queueMark(
  store: DeliveryMarksStore,
  shop: string,
  mark: DeliveryMark,
): DeliveryMarksStore {
  const isSame = isOf(mark)
  const pending = pendingFor(store, shop)
  const cansReturned = mark.cansReturned ?? pending.find(isSame)?.cansReturned
  return withShop(store, shop, {
    pending: [
      ...pending.filter((one) => !isSame(one)),
      { ...mark, ...(cansReturned !== undefined && { cansReturned }) },
    ],
    refused: refusedFor(store, shop).filter((one) => !isSame(one.mark)),
  })
}

export const forgetRefused = (
  store: DeliveryMarksStore,
  shop: string,
  { mark }: RefusedMark,
): DeliveryMarksStore =>
  withShop(store, shop, {
    refused: refusedFor(store, shop).filter((one) => !isOf(mark)(one.mark)),
  })

export const nextBatch = (store: DeliveryMarksStore, shop: string): readonly DeliveryMark[] =>
  [...pendingFor(store, shop)].sort((a, b) => a.at - b.at).slice(0, SEND_MAX)

const SENT_LATE = 'Marked on time, sent late'

interface Sending {
  /** The day on which the mark was made, and that on which it is sent. */
  madeOn: string
  sentOn: string
  /** When it was made, by the server's clock. */
  madeAt: string
}

/** A mark as it is sent. One that was made in time needs nobody to say why it comes now. */
export function forSend(
  { at: _at, customerName: _name, ...mark }: DeliveryMark,
  { madeOn, sentOn, madeAt }: Sending,
): SentMark {
  const reason = mark.backdateReason
  const isLateOnlyNow =
    markReasonProblem(mark.day, sentOn, reason) !== null &&
    markReasonProblem(mark.day, madeOn, reason) === null
  return { ...mark, ...(isLateOnlyNow && { backdateReason: SENT_LATE }), madeAt }
}

/** Once the server has answered a batch. A mark that was made again meanwhile still has to go out. */
export function settleBatch(
  store: DeliveryMarksStore,
  shop: string,
  batch: readonly DeliveryMark[],
  { applied, rejected }: MarksAnswer,
): DeliveryMarksStore {
  const refused = rejected.flatMap(({ reason, ...of }): RefusedMark[] => {
    const mark = batch.find(isOf(of))
    return mark ? [{ mark, reason }] : []
  })
  const answered = [...applied, ...rejected]
  const isSettled = (mark: DeliveryMark): boolean =>
    batch.some((sent) => isOf(mark)(sent) && sent.at >= mark.at) && answered.some(isOf(mark))
  const pending = pendingFor(store, shop).filter((mark) => !isSettled(mark))
  const known = refused.filter(({ mark }) => !pending.some(isOf(mark)))
  return withShop(store, shop, {
    pending,
    refused: [
      ...known,
      ...refusedFor(store, shop).filter(({ mark }) => !known.some((one) => isOf(mark)(one.mark))),
    ],
  })
}

export interface ShownMark {
  status: MarkStatus
  quantity: string
  cansReturned: number
  /** The one that waits on this phone. */
  waiting: DeliveryMark | null
}

/** What a household's row shows of the day: what waits here is newer than what the server has. */
export function shownMark(
  { subscriptionId, mark }: Pick<SheetRow, 'subscriptionId' | 'mark'>,
  day: string,
  pending: readonly DeliveryMark[],
  usualQuantity: string,
): ShownMark | null {
  const waiting = pending.find(isOf({ subscriptionId, day }))
  if (!waiting) return mark && { ...mark, cansReturned: 0, waiting: null }
  const { status, quantity = usualQuantity, cansReturned = 0 } = waiting
  return { status, quantity: status === 'SKIPPED' ? '0' : quantity, cansReturned, waiting }
}
