import { z } from 'zod'
import type { BankAccount } from '#/books/banking/client'
import { indiaDay } from '#/billing/indiaDay'
import { isAccountNumber, isIfsc } from '#/billing/typedFields'
import { keepInBooks } from '../../core/books/books'
import { type MoneyAccount, moneyAccounts } from '../../core/banking/accounts'
import { waitingByHand } from '../../core/banking/cheques'
import { cashSheet, newestOf } from '../../core/banking/ledger'
import { openingMoneySource, openWith } from '../../core/banking/openings'
import { type Held, heldAt } from '../../core/banking/places'
import { statementCounts } from '../../core/banking/statementLines'
import {
  checkNotMoved,
  moveMoneyHere,
  transfers,
  transferSource,
} from '../../core/banking/transfers'
import { MOST_PAISE } from '#/billing/mostPaise'
import { seedBanking } from '../../demo/seedBanking'
import { unbilledMoney } from '../../core/transport/unbilledMoney'
import { area } from '../../frame/area'
import { day, paise, readInput, text, wholeNumber } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

keepInBooks(openingMoneySource, transferSource)

const MOST_ROWS = 100

const account = z.object({
  name: text(120),
  type: z.enum(['CASH', 'BANK', 'WALLET', 'CREDIT_CARD']),
  bankName: text(120).optional(),
  branch: text(120).optional(),
  accountNumber: z
    .string()
    .refine(isAccountNumber, 'An account number is 6 to 20 digits.')
    .optional(),
  ifsc: z.string().toUpperCase().refine(isIfsc, 'An IFSC looks like HDFC0001234.').optional(),
  openingBalancePaise: z.int().min(-MOST_PAISE).max(MOST_PAISE).optional(),
  openingBalanceDate: day.optional(),
})

/** A bank lends; no other account can hold less than nothing. What is owed on a card is told without a minus. */
function checkOpening(type: MoneyAccount['type'], countedPaise = 0): void {
  if (countedPaise < 0 && type !== 'BANK') {
    refuse(400, 'BAD_OPENING', 'Only a bank account can begin with a minus.')
  }
}

const transfer = z.object({
  fromBankAccountId: z.string(),
  toBankAccountId: z.string(),
  amountPaise: paise.min(1),
  transferredAt: day,
  reference: text(120).nullish(),
})

const NO_BRANCH = { branch: null, accountNumber: null, ifsc: null }

const limitOf = (limit: string | undefined, usual: number): number =>
  Math.min(Math.max(wholeNumber(limit, usual, 1_000_000), 1), MOST_ROWS)

const masked = (number: string | null): string | null => number && `•••• ${number.slice(-4)}`

const nameOf = ({ id, name, type, switchedOffOn, createdAt }: Saved<MoneyAccount>) => ({
  id,
  name,
  type,
  isActive: !switchedOffOn,
  createdAt,
})

const sent = (one: Saved<MoneyAccount>, held: Held | undefined): BankAccount => ({
  ...nameOf(one),
  bankName: one.bankName,
  branch: one.branch,
  accountNumberMasked: masked(one.accountNumber),
  balancePaise: held?.paise ?? 0,
  unclearedInPaise: held?.unclearedPaise ?? 0,
})

/** What each account holds. A cheque that was only written down waits like one that came with a payment. */
function heldIn(shop: Shop): ReturnType<typeof heldAt> {
  const held = heldAt(shop)
  for (const [id, waitingPaise] of waitingByHand(shop)) {
    const { paise = 0, unclearedPaise = 0 } = held.get(id) ?? {}
    held.set(id, { paise, unclearedPaise: unclearedPaise + waitingPaise })
  }
  return held
}

const sentOne = (shop: Shop, id: string): BankAccount =>
  sent(moneyAccounts(shop).get(id), heldIn(shop).get(id))

export const answers = area({
  module: 'banking',
  seed: seedBanking,
  answers: {
    'GET /bank-accounts': may(
      ['banking.read', 'payments.write', 'billing.write', 'purchases.write', 'finance.write'],
      ({ shop: { whole }, can }) => {
        const accounts = moneyAccounts(whole).list()
        // Whoever takes money chooses where it goes, and need not know how much is there.
        if (!can('banking.read')) return { accounts: accounts.map(nameOf), totals: null }
        const held = heldIn(whole)
        const counts = statementCounts(whole)
        return {
          accounts: accounts.map((one) => ({
            ...sent(one, held.get(one.id)),
            reconciliation: counts.get(one.id),
          })),
          totals: {
            balancePaise: [...held.values()].reduce((sum, one) => sum + one.paise, 0),
            unbilledPaise: unbilledMoney(whole),
          },
        }
      },
    ),
    'GET /bank-accounts/cash-sheet': may(
      ['banking.read', 'accounting.reports'],
      ({ shop: { whole }, query }) =>
        cashSheet(whole, query.day ? readInput(day, query.day) : indiaDay(whole.db.now())),
    ),
    'POST /bank-accounts': may('banking.write', ({ shop: { whole }, body }) => {
      const { openingBalancePaise, openingBalanceDate, ...given } = body(account)
      checkOpening(given.type, openingBalancePaise)
      const openingDay = openingBalanceDate ?? indiaDay(whole.madeAt())
      const { id } = moneyAccounts(whole).add({
        bankName: null,
        branch: null,
        accountNumber: null,
        ifsc: null,
        ...given,
        openingPaise: 0,
        openingDay,
        isCounted: false,
        switchedOffOn: null,
      })
      if (openingBalancePaise !== undefined) {
        openWith(whole, id, { countedPaise: openingBalancePaise, openingDay })
      }
      return sentOne(whole, id)
    }),
    'PATCH /bank-accounts/{id}': may('banking.write', ({ shop: { whole }, params, body }) => {
      const { openingBalancePaise, openingBalanceDate, ...given } = body(account.partial())
      const before = moneyAccounts(whole).get(params.id)
      checkOpening(given.type ?? before.type, openingBalancePaise)
      const after = moneyAccounts(whole).change(before.id, {
        ...given,
        // What the new kind has no field for nobody could see or take away again.
        ...(given.type && given.type !== 'BANK' && NO_BRANCH),
        ...(given.type === 'CASH' && { bankName: null }),
      })
      const isOtherSide = (before.type === 'CREDIT_CARD') !== (after.type === 'CREDIT_CARD')
      if (
        openingBalancePaise !== undefined ||
        openingBalanceDate !== undefined ||
        (isOtherSide && before.openingPaise !== 0)
      ) {
        openWith(whole, before.id, {
          countedPaise:
            openingBalancePaise ??
            // An overdrawn account stays so, whatever its day.
            (after.type === 'BANK' && before.type === 'BANK'
              ? before.openingPaise
              : Math.abs(before.openingPaise)),
          openingDay: openingBalanceDate ?? before.openingDay,
        })
      }
      return sentOne(whole, before.id)
    }),
    'POST /bank-accounts/{id}/deactivate': may('banking.write', ({ shop: { whole }, params }) => {
      const { switchedOffOn } = moneyAccounts(whole).get(params.id)
      moneyAccounts(whole).change(params.id, {
        switchedOffOn: switchedOffOn ?? indiaDay(whole.db.now()),
      })
      return sentOne(whole, params.id)
    }),
    'GET /bank-accounts/{id}/account-number': only(['owner'], ({ shop, params, log }) => {
      const { name, accountNumber, ifsc } = moneyAccounts(shop).get(params.id)
      log({
        type: 'ACCOUNT_NUMBER_SEEN',
        summary: 'looked at a full account number',
        subject: name,
      })
      return { accountNumber: accountNumber ?? '', ifsc }
    }),
    'GET /bank-accounts/{id}/transactions': may(
      'banking.read',
      ({ shop: { whole }, params, query }) => newestOf(whole, params.id, limitOf(query.limit, 25)),
    ),

    'GET /bank-accounts/transfers': may('banking.read', ({ shop: { whole }, query }) => {
      const names = new Map(
        moneyAccounts(whole)
          .list()
          .map(({ id, name }) => [id, name]),
      )
      return {
        transfers: transfers(whole)
          .list({ newestFirst: true, limit: limitOf(query.limit, 50) })
          .map(({ id, fromId, toId, amountPaise, day: transferredAt, reference }) => ({
            id,
            amountPaise,
            transferredAt,
            reference,
            fromAccountName: names.get(fromId),
            toAccountName: names.get(toId),
          })),
      }
    }),
    'POST /bank-accounts/transfers': may('banking.write', ({ shop: { whole }, body }) => {
      const { fromBankAccountId, toBankAccountId, transferredAt, ...given } = body(transfer)
      const wanted = {
        fromId: fromBankAccountId,
        toId: toBankAccountId,
        day: transferredAt,
        amountPaise: given.amountPaise,
        reference: given.reference ?? null,
      }
      checkNotMoved(whole, wanted)
      return moveMoneyHere(whole, wanted)
    }),
  },

  deeds: {
    'added a bank account': ['POST /bank-accounts'],
    'changed a bank account': ['PATCH /bank-accounts/{id}'],
    'closed a bank account': ['POST /bank-accounts/{id}/deactivate'],
    'moved money between accounts': ['POST /bank-accounts/transfers'],
  },
})
