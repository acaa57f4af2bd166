import type { Route } from '#/shell/areas'
import type { SaveContext, SaveResult } from '#/trade/rules/guide/guideSave'
import type { PreparedTask } from './preparedAction'
import type { TradeTaskKey } from './tradeTask'

/** What the card asks for itself, since nobody says it to a guide. */
interface Asked {
  lr_new: { consignee: { id: string; name: string } | null; goods: string }
  room_checkin: { type: string | null; last4: string }
  /** The order that is open on the table, if one is. */
  table_order: string | null
}

/** What only some tasks need to know of the shop. */
interface Contexts {
  lr_new: { forwardCharge: boolean }
}

type ContextOf<Task> = SaveContext & (Task extends keyof Contexts ? Contexts[Task] : unknown)

/** Checks all that can be checked before it writes. Refuses with a `GuideSaveError`. */
export type SaveTask<Task extends TradeTaskKey> = Task extends keyof Asked
  ? (
      prepared: PreparedTask<Task>,
      asked: Asked[Task],
      context: ContextOf<Task>,
    ) => Promise<SaveResult>
  : (prepared: PreparedTask<Task>, context: ContextOf<Task>) => Promise<SaveResult>

export interface GuideTask<Task extends TradeTaskKey> {
  save: SaveTask<Task>
  /** The desk's screen, for whoever goes on there. */
  screen: (prepared: PreparedTask<Task>) => Route
  /** Its form, filled with what was said; left out where it takes no values, null where it cannot open. */
  form?: (
    prepared: PreparedTask<Task>,
    now: { orderId: string | null; today: string },
  ) => Route | null
}

/** What the guide may do at a desk: `export const roomsTasks: GuideTasks<'room_checkin'> = { … }`. */
export type GuideTasks<Task extends TradeTaskKey> = {
  readonly [Name in Task]: GuideTask<Name>
}
