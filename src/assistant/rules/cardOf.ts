import type { PreparedAction, PreparedOf, ValueCheck } from './preparedAction'

const among =
  <Name extends PreparedAction['action']>(...names: readonly Name[]) =>
  (prepared: PreparedAction): prepared is PreparedOf<Name> =>
    names.some((name) => name === prepared.action)

/** A new or changed party or item. */
export const isDraftAction = among('customer', 'supplier', 'item', 'edit_party', 'edit_item')
export type DraftAction = PreparedOf<'customer' | 'supplier' | 'item' | 'edit_party' | 'edit_item'>

const isMoney = among('sale', 'quotation', 'purchase', 'payment', 'pay_supplier', 'expense')
export type MoneyAction = PreparedOf<
  'sale' | 'quotation' | 'purchase' | 'payment' | 'pay_supplier' | 'expense' | 'credit_note'
>

/** Goods that come back are booked on the money card once it is known from which bill. */
export const isMoneyAction = (prepared: PreparedAction): prepared is MoneyAction =>
  prepared.action === 'credit_note'
    ? Boolean(prepared.invoice) &&
      prepared.need.length === 0 &&
      prepared.lines.some(({ match }) => match)
    : isMoney(prepared)

const isDocument = among('edit_doc', 'cancel_doc', 'stock', 'credit_note')
export type DocAction = PreparedOf<'edit_doc' | 'cancel_doc' | 'stock' | 'credit_note'>

export const isDocAction = (prepared: PreparedAction): prepared is DocAction =>
  isDocument(prepared) && !isMoneyAction(prepared)

/** What is saved only after the PIN. */
export const isRiskAction = among('delete_record', 'edit_business', 'edit_numbering', 'staff')
export type RiskAction = PreparedOf<'delete_record' | 'edit_business' | 'edit_numbering' | 'staff'>

export const isTradeAction = among('trade_task')

/** Whether a card takes the rest of the work. */
export const hasCard = (prepared: PreparedAction): boolean =>
  [isDraftAction, isDocAction, isMoneyAction, isRiskAction, isTradeAction].some((takes) =>
    takes(prepared),
  )

/** Of the values that were looked at, those to ask about. */
export const unusual = (checks: readonly ValueCheck[] | null | undefined): ValueCheck[] =>
  (checks ?? []).filter((check) => check.unusual)
