import type { ImsAction, ImsMonth, ImsRow } from '#/tax/compliance/client'
import type { Gstr3b } from '#/tax/returns/client'
import { refuse } from '../../frame/refusal'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { portalIsOpen } from '../portal/portal'
import { isFiled } from './filings'
import { bills2b, claimedOf, creditOf, type PortalBill } from './gstr2b'

type Named = Pick<ImsRow, 'supplierGstin' | 'invoiceNumber'>

interface Choice {
  action: ImsAction
  pushedAt: string | null
}

/** What the shop says of the bills of a month. It outlives a new file of that month. */
interface Choices {
  byBill: Record<string, Choice>
}

const choices = (shop: Shop): Records<Choices> => shop.records<Choices>('imsChoices')

const nameOf = ({ supplierGstin, invoiceNumber }: Named): string =>
  `${supplierGstin}|${invoiceNumber}`

const EFFECT = { ACCEPTED: 'counted', REJECTED: 'lost', PENDING: 'deferred' } as const

const rowOf = (bill: PortalBill, choice: Choice | undefined): ImsRow => {
  const { supplierGstin, supplierName, invoiceNumber } = bill
  return {
    supplierGstin,
    supplierName,
    invoiceNumber,
    itcPaise: creditOf(bill),
    action: choice?.action ?? null,
    pushedAt: choice?.pushedAt ?? null,
    // Whoever does nothing has accepted it once the month's return is filed.
    itcEffect: EFFECT[choice?.action ?? 'ACCEPTED'],
  }
}

/** The bills that suppliers told the portal of, and what the shop answers to each. */
export function supplierBills(shop: Shop, month: string): ImsMonth {
  const bills = bills2b(shop, month)
  const byBill = choices(shop).find(month)?.byBill ?? {}
  const rows = (bills ?? []).map((bill) => rowOf(bill, byBill[nameOf(bill)]))
  const credit = (effect: ImsRow['itcEffect']): number =>
    rows.reduce((sum, row) => sum + (row.itcEffect === effect ? row.itcPaise : 0), 0)
  return {
    imported: bills !== null,
    locked: isFiled(shop, 'GSTR3B', month),
    gspConnected: portalIsOpen(shop),
    rows,
    totals: {
      itcCountedPaise: credit('counted'),
      itcRejectedPaise: credit('lost'),
      itcDeferredPaise: credit('deferred'),
    },
  }
}

/**
 * Supplier bills whose credit the returns of some days claim, though the shop rejected them or keeps them waiting: the
 * portal gives it none, and asks for it back with interest.
 */
export function claimedUnaccepted(shop: Shop, days: Days): NonNullable<Gstr3b['notAccepted']> {
  const months = new Map(
    choices(shop)
      .list()
      .filter(({ byBill }) => Object.values(byBill).some(({ action }) => action !== 'ACCEPTED'))
      .map(({ id, byBill }) => [id, byBill]),
  )
  if (months.size === 0) return []
  return claimedOf(shop, days, (bill, month) => {
    const choice = months.get(month)?.[nameOf(bill)]
    return choice !== undefined && choice.action !== 'ACCEPTED'
  })
}

function keep(shop: Shop, month: string, byBill: Choices['byBill']): void {
  choices(shop).put(month, { byBill }, { byBill: {} })
}

export function answerBills(
  shop: Shop,
  month: string,
  action: ImsAction,
  items: readonly Named[],
): ImsMonth {
  const { locked, rows } = supplierBills(shop, month)
  if (locked) {
    refuse(409, 'RETURN_FILED', 'GSTR-3B of this month is filed, so these choices are final.')
  }
  const known = new Set(rows.map(nameOf))
  const byBill = { ...choices(shop).find(month)?.byBill }
  for (const item of items) {
    const name = nameOf(item)
    if (!known.has(name)) refuse(404, 'NOT_FOUND', 'Supplier bill not found')
    if (byBill[name]?.action !== action) byBill[name] = { action, pushedAt: null }
  }
  keep(shop, month, byBill)
  return supplierBills(shop, month)
}

/** Tells the portal whatever it has not heard yet. */
export function pushAnswers(shop: Shop, month: string): number {
  const byBill = { ...choices(shop).find(month)?.byBill }
  const waiting = Object.entries(byBill).filter(([, { pushedAt }]) => !pushedAt)
  const pushedAt = shop.db.stamp()
  for (const [name, choice] of waiting) byBill[name] = { ...choice, pushedAt }
  keep(shop, month, byBill)
  return waiting.length
}
