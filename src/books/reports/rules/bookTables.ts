/*
 * Turns the server's replies for the accounting reports into report tables. A reply is taken as
 * unknown and read field by field through the `replyFields` helpers, with fallbacks for text, so
 * the builders do not depend on a checked type. Cells hold raw paise or null, and their position
 * must match the columns declared in the same table. Words go through the `tr` that is handed in,
 * which keeps the builders free of screen state.
 */
import { MOVEMENT_WORDS } from '#/books/banking/rules/movementWords'
import { trf, trk } from '#/i18n/tr'
import { type Block, blockOf, blocksOf, clockOr, dayOr, figureOf, textOr } from './replyFields'
import type { Cell, ReportTable, Translate } from './reportTable'
import { LEDGER_LABEL } from '#/masters/parties/rules/ledgerLabel'
import { rowLabel } from './rowLabel'

/** The server names the accounts in English. */
const linesOf = (block: Block, tr: Translate): Cell[][] =>
  blocksOf(block['lines']).map((line) => [
    tr(textOr(line['name'], '')) || null,
    figureOf(line['amountPaise']),
  ])

/**
 * Lays out the statement from top to bottom as income, cost of goods, gross profit and expenses,
 * with net profit as the totals row. The profits and sums are the server's own figures; nothing is
 * added up here.
 */
export function profitLossTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  // The names and the variables pair up by position, so both lists must keep the same order.
  const [income, cost, expenses] = ['income', 'costOfGoodsSold', 'expenses'].map((name) =>
    blockOf(all[name]),
  ) as [Block, Block, Block]
  // Parts of the stock sum that have no figure are left out below, but a figure of 0 keeps its row
  // because the filter drops null alone.
  const goods: [string, unknown][] = [
    [tr('Opening stock'), cost['openingStockPaise']],
    [tr('Purchases'), cost['purchasesPaise']],
    [tr('Closing stock'), cost['closingStockPaise']],
  ]
  return {
    title: tr('Profit & Loss'),
    subtitle,
    columns: [{ label: tr('Account') }, { label: tr('Amount'), money: true }],
    rows: [
      [tr('INCOME'), null],
      ...linesOf(income, tr),
      [tr('Total income'), figureOf(income['totalPaise'])],
      [tr('COST OF GOODS SOLD'), null],
      ...goods
        .map(([label, paise]): Cell[] => [label, figureOf(paise)])
        .filter(([, paise]) => paise !== null),
      [tr('Cost of goods sold'), figureOf(cost['totalPaise'])],
      [tr('Gross profit'), figureOf(all['grossProfitPaise'])],
      [tr('EXPENSES'), null],
      ...linesOf(expenses, tr),
      [tr('Total expenses'), figureOf(expenses['totalPaise'])],
    ],
    totals: [tr('Net profit'), figureOf(all['netProfitPaise'])],
  }
}

/**
 * Sets the accounts out with a debit and a credit each, where a missing figure becomes 0 instead
 * of an empty cell. The note about the difference appears for an imbalance other than zero.
 */
export function trialBalanceTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  // Read ahead of the table because the totals row needs both: if either is null the row is left
  // out, while totals of 0 still show.
  const [debit, credit] = [figureOf(all['debitTotalPaise']), figureOf(all['creditTotalPaise'])]
  return {
    title: tr('Trial Balance'),
    subtitle,
    note: figureOf(all['imbalancePaise'])
      ? tr('The books do not balance: the difference is shown, not hidden.')
      : undefined,
    columns: [
      { label: tr('Code') },
      { label: tr('Account') },
      { label: tr('Debit'), money: true },
      { label: tr('Credit'), money: true },
    ],
    rows: blocksOf(all['rows']).map((row) => [
      textOr(row['code'], ''),
      tr(textOr(row['name'], '')),
      figureOf(row['debitPaise']) ?? 0,
      figureOf(row['creditPaise']) ?? 0,
    ]),
    totals: debit === null || credit === null ? undefined : [null, tr('Total'), debit, credit],
  }
}

const MOVES: Readonly<Record<string, string>> = {
  payment: trk('Receipt'),
  expense: trk('Expense'),
  'supplier-payment': trk('Supplier payment'),
  refund: trk('Refund'),
}

/**
 * Joins time, kind of movement, name and reference into one cell, leaving out what is empty. With
 * no time and words that translation leaves alone, kind 'expense', description 'Tea' and reference
 * 'Milk' give 'Expense Tea (Milk)'.
 */
function detailOf(row: Block, tr: Translate, nameOf: Translate): string {
  const { at, description, reference } = row
  const kind = textOr(row['kind'], '')
  const move = MOVES[kind]
  const proof = textOr(reference, '')
  const said = textOr(description, '')
  // Where nobody is named, the server says what kind it is.
  const isKind = said === (MOVEMENT_WORDS[kind] ?? kind)
  // A description that merely repeats the kind is dropped when `MOVES` has a word for it, so the
  // kind is not said twice; without such a word it is translated and stands alone. Other
  // descriptions are treated as names.
  const who = isKind ? !move && tr(said) : said && rowLabel(said, tr)
  return [clockOr(at, ''), move && tr(move), who, proof && `(${nameOf(proof)})`]
    .filter(Boolean)
    .join(' ')
}

/** An amount of nothing leaves its cell empty. */
const moved = (paise: unknown): Cell => figureOf(paise) || null

/** `nameOf` reads what money was for, which is kept in English. */
export function cashSheetTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
  nameOf: Translate,
): ReportTable {
  const all = blockOf(reply)
  // The held column is filled just in the opening and closing rows; movements and the day total
  // leave it null, since the sheet carries no running balance.
  return {
    status: 'management',
    title: tr('Shop-day Cash Sheet'),
    subtitle,
    note: tr('Cash boxes only. UPI, card and bank money are not in this sheet.'),
    columns: [
      { label: tr('Detail') },
      { label: tr('Cash in'), money: true },
      { label: tr('Cash out'), money: true },
      { label: tr('Cash held'), money: true },
    ],
    rows: [
      [tr('Cash at the start of the day'), null, null, figureOf(all['openingPaise'])],
      ...blocksOf(all['rows']).map((row): Cell[] => [
        detailOf(row, tr, nameOf),
        moved(row['inPaise']),
        moved(row['outPaise']),
        null,
      ]),
      [tr('Cash at the end of the day'), null, null, figureOf(all['closingPaise'])],
    ],
    totals: [tr('Day total'), figureOf(all['inPaise']), figureOf(all['outPaise']), null],
  }
}

/**
 * Frames the party's entries between an opening row and a totals row with the closing balance.
 * Running balances come from the server line by line, so the order of the lines must stay as it
 * was sent.
 */
export function ledgerTable(reply: unknown, tr: Translate): ReportTable {
  const all = blockOf(reply)
  // The debit and credit sums sit in a nested block, whereas the closing balance is read from the
  // reply itself.
  const totals = blockOf(all['totals'])
  return {
    title: `${tr('Party Statement')} - ${rowLabel(textOr(all['displayName'], ''), tr)}`,
    subtitle: trf('{0} to {1}', dayOr(all['from'], ''), dayOr(all['to'], '')),
    columns: [
      ...[tr('Date'), tr('Entry'), tr('Number')].map((label) => ({ label })),
      ...[tr('Debit'), tr('Credit')].map((label) => ({ label, money: true as const })),
      { label: tr('Balance'), money: true, main: true },
    ],
    rows: [
      [null, tr('Opening balance'), null, null, null, figureOf(all['openingBalancePaise'])],
      ...blocksOf(all['lines']).map((line): Cell[] => {
        // A voucher type without a label of its own is shown as the server wrote it, passed
        // through translation.
        const type = textOr(line['voucherType'], '')
        return [
          dayOr(line['date'], null),
          tr(LEDGER_LABEL[type] ?? type),
          textOr(line['voucherNumber'], null),
          figureOf(line['debitPaise']),
          figureOf(line['creditPaise']),
          figureOf(line['runningBalancePaise']),
        ]
      }),
    ],
    totals: [
      null,
      tr('Closing balance'),
      null,
      figureOf(totals['debitPaise']),
      figureOf(totals['creditPaise']),
      figureOf(all['closingBalancePaise']),
    ],
  }
}
