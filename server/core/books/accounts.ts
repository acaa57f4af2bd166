/**
 * Fixes the accounts of the books and the type of each, on which the other calculations rest. The
 * type decides on which side an account normally stands, and whether its balance is carried into a
 * period or begins at zero, as it does for income and expenses. The order of the entries is the
 * order in which balances are listed.
 */
export type AccountType = 'asset' | 'liability' | 'equity' | 'income' | 'expense'

interface AccountFacts {
  /**
   * Must differ for each account: the ledger finds an account by its code and takes the first that
   * matches.
   */
  code: string
  name: string
  type: AccountType
}

/** The chart of accounts. Stock has none: it is counted at cost when a statement asks for it. */
export const ACCOUNTS = {
  receivables: { code: '1100', name: 'Trade receivables', type: 'asset' },
  money: { code: '1110', name: 'Cash and bank', type: 'asset' },
  advancesGiven: { code: '1120', name: 'Advances given', type: 'asset' },
  tdsPaidForUs: { code: '1200', name: 'TDS receivable', type: 'asset' },
  tcsPaid: { code: '1210', name: 'TCS paid to suppliers', type: 'asset' },
  inputGst: { code: '1300', name: 'Input GST credit', type: 'asset' },
  gstOnAdvances: { code: '1310', name: 'GST on advances', type: 'asset' },
  equipment: { code: '1400', name: 'Vehicles, machines and furniture', type: 'asset' },
  payables: { code: '2000', name: 'Trade payables', type: 'liability' },
  farmersProduce: { code: '2010', name: 'Farmer produce to settle', type: 'liability' },
  gst: { code: '2100', name: 'GST payable', type: 'liability' },
  tcs: { code: '2200', name: 'TCS payable', type: 'liability' },
  tds: { code: '2210', name: 'TDS payable', type: 'liability' },
  advances: { code: '2300', name: 'Customer advances', type: 'liability' },
  deposits: { code: '2310', name: 'Deposits held', type: 'liability' },
  borrowings: { code: '2400', name: 'Borrowings', type: 'liability' },
  equity: { code: '3000', name: 'Owner equity', type: 'equity' },
  sales: { code: '4000', name: 'Sales income', type: 'income' },
  salesReturns: { code: '4100', name: 'Sales returns', type: 'income' },
  otherIncome: { code: '4200', name: 'Other income', type: 'income' },
  roundOff: { code: '4900', name: 'Round-off', type: 'income' },
  costOfGoods: { code: '5000', name: 'Cost of goods sold', type: 'expense' },
  expenses: { code: '6000', name: 'Operating expenses', type: 'expense' },
  interest: { code: '6100', name: 'Interest on borrowings', type: 'expense' },
} as const satisfies Record<string, AccountFacts>

/**
 * Taken from the keys of the chart, so a new account is known everywhere at once, and a record
 * that needs all accounts, such as the ledger's source texts, does not compile until it has an
 * entry for it.
 */
export type Account = keyof typeof ACCOUNTS
