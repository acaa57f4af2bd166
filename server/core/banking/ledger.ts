import type { CashSheet } from '#/books/accounting/client'
import { MOVEMENT_WORDS } from '#/books/banking/rules/movementWords'
import type { Shop } from '../../frame/shop'
import { addDays } from '#/billing/lawDays'
import { type Days, FIRST_DAY, LAST_DAY, type VoucherType } from '../books/voucher'
import { countedOn, moneyAccounts } from './accounts'
import { dayOfNewest, heldAt, isInDrawer, type Movement, movementsOf } from './places'

const OF_CUSTOMERS: readonly VoucherType[] = ['payment', 'refund', 'girvi']

/** An account is the whole shop's; of whom its money came is not for a member who sees only their own. */
export function rowOf({ voucher, day, paise, isUncleared }: Movement, isLimited = false) {
  const { id, type: kind, partyName, narration, number } = voucher
  const title = kind === 'journal' ? narration : partyName
  const isHidden = isLimited && OF_CUSTOMERS.includes(kind)
  return {
    id,
    kind,
    date: day,
    description: (!isHidden && title) || (MOVEMENT_WORDS[kind] ?? kind),
    reference: number ?? (kind === 'journal' || isHidden ? null : narration),
    inPaise: Math.max(paise, 0),
    outPaise: Math.max(-paise, 0),
    cleared: !isUncleared,
  }
}

/**
 * What moved in an account. What it was counted with holds all that went before; only a cheque of then may have been
 * paid since.
 */
function movementsIn(shop: Shop, accountId: string, days: Days): Movement[] {
  const counted = countedOn(moneyAccounts(shop).get(accountId))
  const isCounted = ({ day, mode }: Movement): boolean =>
    counted <= days.to && day < counted && mode !== 'CHEQUE'
  return movementsOf(shop, days).filter(
    (movement) => movement.accountId === accountId && !isCounted(movement),
  )
}

/** An account's newest movements, the oldest of them first. */
export function newestOf(shop: Shop, accountId: string, count: number) {
  const { openingPaise } = moneyAccounts(shop).get(accountId)
  const days = { from: dayOfNewest(shop, accountId, count), to: LAST_DAY }
  return {
    openingBalancePaise: openingPaise,
    closingBalancePaise: heldAt(shop).get(accountId)?.paise ?? 0,
    rows: movementsIn(shop, accountId, days)
      .slice(-count)
      .map((movement) => rowOf(movement, shop.isLimited)),
  }
}

/** What came and went over some days, the oldest first. */
export function statementOf(shop: Shop, accountId: string, days: Days) {
  const rows = movementsIn(shop, accountId, days)
    .filter(({ isUncleared }) => !isUncleared)
    .map((movement) => rowOf(movement, shop.isLimited))
  return {
    inPaise: rows.reduce((sum, { inPaise }) => sum + inPaise, 0),
    outPaise: rows.reduce((sum, { outPaise }) => sum + outPaise, 0),
    closingBalancePaise:
      heldAt(shop, days.to).get(moneyAccounts(shop).get(accountId).id)?.paise ?? 0,
    rows,
  }
}

/**
 * Money that counts with a cash box though it never lay in one: of a shop without a bank account. What came before
 * the box was counted is no part of it.
 */
function elsewhere(shop: Shop, day: string): (boxId: string | null) => number {
  const heldOn = (end: string) =>
    heldAt(shop, end, {
      counts: ({ bankAccountId, mode }) => !isInDrawer(Boolean(bankAccountId), mode),
    })
  const now = heldOn(day)
  return (boxId) => {
    const paise = now.get(boxId)?.paise ?? 0
    const counted = boxId ? countedOn(moneyAccounts(shop).get(boxId)) : FIRST_DAY
    if (paise === 0 || counted === FIRST_DAY || counted > day) return paise
    return paise - (heldOn(addDays(counted, -1) ?? counted).get(boxId)?.paise ?? 0)
  }
}

/** What came into the shop's cash boxes on a day, and went out. */
export function cashSheet(shop: Shop, day: string): CashSheet {
  const accounts = moneyAccounts(shop).list({ where: { type: 'CASH' } })
  const boxes = new Set<string | null>(accounts.map(({ id }) => id))
  // Cash that has no account yet lies in the drawer all the same.
  boxes.add(null)
  const rows = movementsOf(shop, { from: day, to: day })
    .filter(
      ({ accountId, isUncleared, isNamed, mode }) =>
        boxes.has(accountId) && !isUncleared && isInDrawer(isNamed, mode),
    )
    .map((movement) => {
      const { kind, description, reference, inPaise, outPaise } = rowOf(movement, shop.isLimited)
      return { at: movement.voucher.at ?? null, kind, description, reference, inPaise, outPaise }
    })
  const inPaise = rows.reduce((sum, row) => sum + row.inPaise, 0)
  const outPaise = rows.reduce((sum, row) => sum + row.outPaise, 0)
  const paiseElsewhere = elsewhere(shop, day)
  let closingPaise = 0
  for (const [id, { paise }] of heldAt(shop, day)) {
    if (boxes.has(id)) closingPaise += paise - paiseElsewhere(id)
  }
  // What was counted when the account was opened was there when that day began.
  const openingPaise = closingPaise - inPaise + outPaise
  const hasCashAccount = accounts.length > 0
  return { openingPaise, closingPaise, inPaise, outPaise, rows, hasCashAccount }
}
