/*
 * Decides which prepared actions and setting changes can be offered, by checking which cards are
 * really built. A card counts as absent when its import is the very same value as the notBuilt
 * placeholder. The kinds tied to absent cards are gathered into a set, and that set is subtracted
 * from the full list of what the guide can do. Setting changes hang on a single card, so they are
 * offered all together or not at all. All of this is computed once, when the module loads.
 */
import { notBuilt } from '#/shell/areaRoutes'
import { GUIDE_CAN, GUIDE_CHANGES, type GuideSetting } from '../rules/guideCan'
import type { PreparedAction } from '../rules/preparedAction'
import { MoneyCard } from './money/MoneyCard'
import { DocCard } from './records/DocCard'
import { DraftCard } from './records/DraftCard'
import { RiskCard } from './records/RiskCard'
import { ChangeCard } from './settings/ChangeCard'
import { TradeCard } from './trade/TradeCard'

/**
 * Taken from the action field of PreparedAction, so a misspelled kind in the table below fails to
 * compile. A kind left out of the table gives no such error.
 */
type Kind = PreparedAction['action']

/**
 * Ties each card to the kinds that depend on it. The card is typed unknown because it is only
 * compared by identity here, never rendered. A kind may stand in more than one row: credit_note is
 * under both DocCard and MoneyCard. When a new kind is added, list it here too, since a kind in no
 * row can't be held back by the filter below.
 */
const KINDS: readonly (readonly [card: unknown, kinds: readonly Kind[]])[] = [
  [DraftCard, ['customer', 'supplier', 'item', 'edit_party', 'edit_item']],
  [DocCard, ['edit_doc', 'cancel_doc', 'stock', 'credit_note']],
  [
    MoneyCard,
    ['sale', 'quotation', 'purchase', 'payment', 'pay_supplier', 'expense', 'credit_note'],
  ],
  [RiskCard, ['delete_record', 'edit_business', 'edit_numbering', 'staff']],
  [TradeCard, ['trade_task']],
]

/**
 * A kind lands here as soon as one of its rows has an absent card, even if another row's card is
 * built. With MoneyCard absent, for example, all seven of its kinds go in, credit_note among them,
 * although DocCard lists that one too. With every card built the set is empty and canNow equals
 * the whole of GUIDE_CAN, in the same order.
 */
const missing = new Set(KINDS.flatMap(([card, kinds]) => (card === notBuilt ? kinds : [])))

/** What the server may prepare: nothing that no card could show. */
export const canNow: readonly Kind[] = GUIDE_CAN.filter((kind) => !missing.has(kind))

/**
 * All or nothing: one card handles every setting, so without it the list is empty and no setting
 * change is offered.
 */
export const changesNow: readonly GuideSetting[] = ChangeCard === notBuilt ? [] : GUIDE_CHANGES
