/*
 * Keeps expenses as records of the shop and shows them to the books as vouchers. The books ask for
 * a span of days, and each expense dated within it becomes one voucher, made afresh from the
 * record on every call.
 */
import type { Expense as SentExpense } from '../../../src/documents/purchases/expenses/client'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { isWithin, type Source } from '../books/voucher'

/** What running the shop cost: rent, wages, the bank's charges. */
export interface Expense extends Omit<SentExpense, 'id' | 'stage'> {
  contactId: string | null
  reference: string | null
  notes: string | null
}

export const expenses = (shop: Shop): Records<Expense> =>
  shop.records<Expense>('expense', 'Expense')

export const expenseSource: Source = {
  type: 'expense',

  // Changes nothing but the account, so the sum and the day stay as booked.
  place: (shop, id, bankAccountId) => void expenses(shop).change(id, { bankAccountId }),

  // The two postings cancel out: 50000 paise paid in cash stand as 50000 on expenses and -50000 on
  // money, tax included.
  vouchers: (shop, asked) =>
    expenses(shop)
      .list()
      .filter(({ expenseDate }) => isWithin(expenseDate, asked))
      .map(({ id, expenseDate: day, contactId, totalPaise, ...expense }) => ({
        ...{ type: 'expense', id, number: null, day, contactId, amountPaise: totalPaise },
        partyName: expense.vendorName ?? expense.category,
        narration: expense.notes ?? expense.reference,
        postings: [
          { account: 'expenses', paise: totalPaise, day, contactId },
          {
            ...{
              account: 'money',
              paise: -totalPaise,
              mode: expense.paymentSource,
              day,
              contactId,
            },
            bankAccountId: expense.bankAccountId,
          },
        ],
      })),
}
