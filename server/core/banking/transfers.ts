import { indiaDay } from '#/billing/indiaDay'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import type { Source } from '../books/voucher'
import { paidOutHere } from '../till/shiftRecords'
import { checkTakesMoney, moneyAccounts } from './accounts'

export interface Transfer {
  fromId: string
  toId: string
  amountPaise: number
  day: string
  reference: string | null
}

export const transfers = (shop: Shop): Records<Transfer> =>
  shop.records<Transfer>('moneyTransfer', 'Transfer')

export function checkDayIsPast(shop: Shop, day: string): void {
  if (day > indiaDay(shop.db.now())) {
    refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
  }
}

/** Two people may write down one deposit, and no transfer can be taken back. */
export function checkNotMoved(shop: Shop, transfer: Transfer): void {
  if (transfers(shop).first(transfer)) {
    refuse(
      409,
      'MOVED_ALREADY',
      'This move is recorded already. If there was a second one that day, write a reference of its own.',
    )
  }
}

export function moveMoney(shop: Shop, transfer: Transfer): Saved<Transfer> {
  const { fromId, toId, day } = transfer
  if (fromId === toId) {
    refuse(422, 'SAME_ACCOUNT', 'Money moves between two accounts: choose another one.')
  }
  for (const id of [fromId, toId]) checkTakesMoney(shop, id, day)
  checkDayIsPast(shop, day)
  checkYearOpen(shop, day)
  return transfers(shop).add(transfer)
}

/**
 * Somebody at a till takes cash to the bank, or brings some. Between two cash boxes nobody knows whether the till's own
 * drawer is one of them.
 */
export function moveMoneyHere(shop: Shop, transfer: Transfer): Saved<Transfer> {
  const moved = moveMoney(shop, transfer)
  const isCash = (id: string) => moneyAccounts(shop).get(id).type === 'CASH'
  const [leaves, comes] = [isCash(transfer.fromId), isCash(transfer.toId)]
  if (leaves !== comes) {
    paidOutHere(shop, leaves ? transfer.amountPaise : -transfer.amountPaise, transfer.day)
  }
  return moved
}

/** It changes two accounts, and is neither earned nor spent. */
export const transferSource: Source = {
  type: 'transfer',
  vouchers: (shop) => {
    const names = new Map(
      moneyAccounts(shop)
        .list()
        .map(({ id, name }) => [id, name]),
    )
    return transfers(shop)
      .list()
      .map(({ id, fromId, toId, amountPaise, day, reference, createdAt }) => ({
        type: 'transfer',
        id,
        number: null,
        day,
        contactId: null,
        amountPaise,
        ...(indiaDay(createdAt) === day && { at: createdAt }),
        partyName: `${names.get(fromId)} → ${names.get(toId)}`,
        narration: reference,
        postings: [
          { account: 'money', paise: amountPaise, bankAccountId: toId, day, contactId: null },
          { account: 'money', paise: -amountPaise, bankAccountId: fromId, day, contactId: null },
        ],
      }))
  },
}
