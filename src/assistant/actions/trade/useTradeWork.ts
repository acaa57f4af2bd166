/*
 * Works out for a trade card whether its task may be saved, what is still missing and what a press
 * of Save does. Each render goes from the user's rights, the open order and the typed answers to
 * notice, missing and canSave. A press hands send to useCardSave, and send calls the save of the
 * task's own entry in GUIDE_TASKS. formOf and standingOf serve the card around this, with the
 * route to a form and the words after a save.
 */
import type { TradeTaskAction } from '#/assistant/rules/preparedAction'
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { GuideTask } from '#/assistant/rules/guideTask'
import type { TradeTaskKey } from '#/assistant/rules/tradeTask'
import { GUIDE_TASKS } from '#/assistant/tasks'
import { liveOrders } from '#/desks/restaurant/orders/liveOrders'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { canDo } from '#/settings/team/rules/canDo'
import type { Route } from '#/shell/areas'
import { eq } from '#/store/clauses'
import { restOrders } from '#/store/database'
import { roleOf } from '#/store/roleOf'
import { useQuery } from '#/store/useQuery'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useLoad } from '#/ui/page/useLoad'
import type { TradeCardProps } from '../parts/cardProps'
import { useCardSave } from '../parts/useCardSave'
import { useKept } from '../parts/useKept'

/** A task as the card calls it: its work is only known to be that of the task. */
interface AnyTask {
  /**
   * The rest is either the context alone or the card's answers followed by the context, as send
   * decides. The compiler cannot check this through the cast in taskOf, so a change to a task's
   * save has to be matched in asked.
   */
  save: (prepared: TradeTaskAction, ...rest: unknown[]) => Promise<SaveResult>
  screen: (prepared: TradeTaskAction) => Route
  form?: (prepared: TradeTaskAction, now: FormNow) => Route | null
}

/**
 * Taken from the form of table_order, so the type follows when that signature changes.
 */
type FormNow = Parameters<NonNullable<GuideTask<'table_order'>['form']>>[1]

const taskOf = (task: TradeTaskKey): AnyTask => GUIDE_TASKS[task] as unknown as AnyTask

/** The task's own form, filled with what was said, or else its desk. */
export function formOf(p: TradeTaskAction, now: FormNow): Route {
  const task = taskOf(p.task)
  // A task may have no form, or one that returns null for this case; both lead to its screen.
  return task.form?.(p, now) ?? task.screen(p)
}

/**
 * Parts that do not apply are false and an absent name is empty, and the filter drops them before
 * joining, so no double spaces are left.
 */
export function standingOf(task: TradeTaskKey, { name, queued }: SaveResult): string {
  return [
    tr('Saved.'),
    name,
    queued && tr('It is kept on this phone and sent when the internet is back.'),
    task === 'table_order' && tr('Nothing went to the kitchen. Press KOT on the table to send it.'),
  ]
    .filter(Boolean)
    .join(' ')
}

/** Anybody may take an order; the day's rate is the owner's. */
function useMayDo(task: TradeTaskKey): boolean {
  const access = useMyBoxes()
  // Counts as 'owner' until the role has loaded, so a metal rate is not refused during the wait.
  // The hooks run for every task, ahead of the returns that need only some of them.
  const role = useLoad(async () => roleOf(await getToken())).data ?? 'owner'
  if (task === 'table_order') return true
  if (task === 'metal_rate') return role === 'owner' || role === 'admin'
  return canDo(access, 'billing.write')
}

/** The order that is open on the table; nothing while that is looked up. */
function useOpenOrder(p: TradeTaskAction): string | null | undefined {
  // Tasks without a table query with an empty id, as a hook cannot be skipped; the check below
  // then returns null whatever the query gave.
  const tableId = p.task === 'table_order' ? String(p.values.tableId ?? '') : ''
  const orders = useQuery(
    () => restOrders.query(eq('table_id', tableId), liveOrders),
    [tableId],
    ['status', 'table_id'],
  )
  if (tableId === '') return null
  // Undefined means still looking, null means no open order, and otherwise it is the first order's
  // id. canSave relies on the difference.
  return orders && (orders[0]?.id ?? null)
}

export type TradeWork = ReturnType<typeof useTradeWork>

export function useTradeWork({ p, open, online, saved, declined, onSaved }: TradeCardProps) {
  const { busy, isOpen, problem, setProblem, save } = useCardSave()
  const mayDo = useMayDo(p.task)
  const order = useOpenOrder(p)
  const facts = useShopFacts()
  // Starts empty even when a name was said, because booking needs the id that comes with a pick.
  // The goods below are plain text and can start from what was said.
  const [consignee, setConsignee] = useKept<{ id: string; name: string } | null>(
    'consignee',
    () => null,
  )
  const [goods, setGoods] = useKept('goods', () =>
    p.task === 'lr_new' && typeof p.values.goods === 'string' ? p.values.goods : '',
  )
  const [proof, setProof] = useKept<string | null>('proof', () => null)
  const [last4, setLast4] = useKept('last4', () => '')
  const task = taskOf(p.task)

  // An open need or a lacking right keeps notice null, since the card has its own words for those.
  // A table order depends on an open order and not on the internet; the other tasks need to be
  // online.
  const isReady = p.need.length === 0 && mayDo
  const isOrder = p.task === 'table_order'
  const notice = !isReady
    ? null
    : isOrder
      ? order === null
        ? tr('No order is open on this table. Seat it on Tables, then ask again.')
        : null
      : online
        ? null
        : tr('This needs the internet. Nothing was saved.')
  const missing = missingOf(p.task, { consignee, goods, proof, last4 })

  // Tasks whose save takes an argument before the context. send tests for the key and not the
  // value, because the entry of table_order may be null and must still be passed.
  const asked: Partial<Record<TradeTaskKey, unknown>> = {
    lr_new: { consignee, goods },
    room_checkin: { type: proof, last4 },
    table_order: order ?? null,
  }
  const send = (context: SaveContext): Promise<SaveResult> => {
    // The question on the card may be older than the last look at the shop.
    if (missing !== null) throw new GuideSaveError(missing)
    // Facts that have not loaded give false here, never undefined.
    const told = { ...context, forwardCharge: facts?.gtaForwardCharge === true }
    return p.task in asked ? task.save(p, asked[p.task], told) : task.save(p, told)
  }
  // A press that is running or unsettled keeps the card live even after open turns false, so that
  // it can be made again.
  const live = (open || busy || isOpen) && !saved && !declined
  const { values, lines = [], party, target } = p
  // The default covers only undefined, so null lines still need the question mark. An unmatched
  // line stays in with no product id.
  const said = [values, lines?.map(({ match, quantity }) => [match?.productId, quantity])]
  const who = party?.contactId ?? target?.id ?? ''
  // The same task, party or target, day, values and lines give the same text, so a repeated press
  // can be told from new work. Twelve bags at '612.5' end in [{"bags":12},[[product id,"612.5"]]];
  // another weight or another day gives a different text.
  const form = ['guide', p.task, who, todayIso(), JSON.stringify(said)].join(' ')
  return {
    mayDo,
    notice,
    missing,
    busy,
    /** Nobody knows yet what became of the last press: it can only be made again. */
    isOpen,
    problem,
    setProblem,
    orderId: order ?? null,
    live,
    /** It takes input: what was sent stays as it was sent. */
    canType: live && !busy && !isOpen,
    canSave: isReady && notice === null && order !== undefined,
    save: () => void save(send, onSaved, 'save', { form }),
    consignee,
    setConsignee,
    goods,
    setGoods,
    proof,
    setProof,
    last4,
    setLast4,
  }
}

interface Typed {
  consignee: object | null
  goods: string
  proof: string | null
  last4: string
}

/** What nobody says to a guide, and the desk cannot do without. */
function missingOf(task: TradeTaskKey, { consignee, goods, proof, last4 }: Typed): string | null {
  // Asks one thing at a time, the consignee first. Goods made up only of spaces count as not
  // typed.
  if (task === 'lr_new') {
    if (!consignee) return tr('Pick the consignee.')
    return goods.trim() ? null : tr('Type what goods go.')
  }
  // The pattern is tied to both ends, so '412' fails and '412a' passes.
  return task === 'room_checkin' && (!proof || !/^[0-9A-Z]{4}$/i.test(last4))
    ? tr('Choose the ID proof and type its last 4 characters.')
    : null
}
