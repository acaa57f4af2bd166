import type { SaveResult } from '#/trade/rules/guide/guideSave'
import type { GuideChange } from '#/assistant/rules/guideReply'
import type { DraftAction, MoneyAction } from '#/assistant/rules/cardOf'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import type { Route } from '#/shell/areas'

/** What every card gets that proposes work. Its own typing it keeps with `useKept`. */
export interface CardProps<Action extends PreparedAction, Result extends SaveResult = SaveResult> {
  p: Action
  /** What the first save gave back; the guide keeps it. */
  saved: Result | undefined
  declined: boolean
  onSaved: (result: Result) => void
  onDecline: () => void
}

/** Of the cards whose work a further question may change. */
export interface OpenCardProps<
  Action extends PreparedAction,
  Result extends SaveResult = SaveResult,
> extends CardProps<Action, Result> {
  /** What the guide said with it. */
  say: string
  /** Whether it is the card of the newest question: only that one has buttons. */
  open: boolean
}

export interface DraftCardProps extends OpenCardProps<DraftAction> {
  /** The form takes the card as it stands. */
  onOpenForm: (asItStands: DraftAction) => void
  /** The price that was probably meant, taken with one press. */
  onSuggest: (paise: number) => void
  /** What was typed on the card; the next question knows it. */
  onEdit: (prepared: DraftAction) => void
}

/** A card that leads on to a screen; the guide closes itself first. */
export interface LeadingCardProps<
  Action extends PreparedAction,
  Result extends SaveResult = SaveResult,
> extends OpenCardProps<Action, Result> {
  onOpen: (route: Route) => void
}

export interface TradeCardProps extends LeadingCardProps<
  Extract<PreparedAction, { action: 'trade_task' }>
> {
  /** Whether this shop has the desk. */
  has: boolean
  online: boolean
}

/** What the money card has made on the server. */
export interface MadeDoc {
  kind: 'sale' | 'quotation' | 'purchase' | 'credit_note' | 'payment'
  id: string
  number: string | null
  totalPaise: number | null
  /** A bill or credit note that has no number yet. */
  draft: boolean
}

export interface MoneyCardProps extends CardProps<MoneyAction> {
  /** A later card holds what was put right in it: this one is not saved beside it. */
  replaced?: boolean
  /** The form takes the card as it stands, with what was put right on it. */
  onOpenForm: (asItStands: MoneyAction) => void
  onOpenDoc: (made: MadeDoc) => void
}

/** Of the card that changes a setting by a numbered choice. */
export interface ChangeCardProps {
  change: GuideChange
  /** A number that was typed or said; with another nonce it counts again. */
  pick: { readonly n: number; readonly nonce: number } | undefined
  onCount: (count: number) => void
  onDone: () => void
  /** Something has to be filled in first: a screen of the guide's rows, and an anchor on it. */
  onShow: (screenId: string, anchor: string) => void
}

/** An invitation goes out as a link, too. */
export interface StaffResult extends SaveResult {
  link?: string
  emailed?: boolean
}
