/*
 * Turns a server's replies about sales into tables: the main figures, the single bills and
 * returns, and turnover with its cash share. Replies come in as unknown and their figures pass
 * through the readers of replyFields, so a missing one leaves a blank cell and the table is still
 * drawn. Cells belong to columns by position, so a row keeps a null where it has nothing to say.
 * Nothing is added up here: sums and verdicts are the server's.
 */
import { trc } from '#/i18n/tr'
import { marginText } from './insightWords'
import { blockOf, blocksOf, dayOr, figureOf, textOr } from './replyFields'
import { rowLabel } from './rowLabel'
import type { Cell, ReportTable, Translate } from './reportTable'

export function saleTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  // Each amount sits in a block of its own: { sales: { currentPaise: 12500 } } gives 12500 for
  // "sales". Without the block the cell is null, not zero.
  const now = (name: string): Cell => figureOf(blockOf(all[name])['currentPaise'])
  const bills = blockOf(all['paymentStatus'])
  // A row fills either the amount or the count. There is no totals row, since these figures
  // overlap and are of different kinds.
  return {
    title: tr('Sale Report'),
    subtitle,
    note: tr('Total Sales is after sales returns (credit notes) issued in the same days.'),
    columns: [{ label: tr('Item') }, { label: tr('Amount'), money: true }, { label: tr('Count') }],
    rows: [
      [tr('Total Sales'), now('sales'), null],
      [tr('Sales returns'), now('returns'), null],
      [tr('Invoices'), null, figureOf(bills['totalCount'])],
      [tr('Paid'), null, figureOf(bills['paidCount'])],
      [trc('bill', 'Pending'), null, figureOf(bills['pendingCount'])],
      [tr('Overdue'), null, figureOf(bills['overdueCount'])],
      [tr('GST Payable'), now('gstPayable'), null],
      [tr('Collected'), now('collected'), null],
    ],
  }
}

export function saleBillsTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const { rows, truncated, totalPaise } = blockOf(reply)
  // Taken from the reply and not summed from the rows, because a truncated list holds only some of
  // the bills. Without it the table has no totals row.
  const total = figureOf(totalPaise)
  // Amounts keep the sign they arrive with, so a return must come as a minus. The totals row
  // leaves "Balance due" null, and by that entryOf picks "Amount" as the figure beside a row.
  return {
    title: tr('Sale Report - bills and returns'),
    subtitle,
    note:
      truncated === true
        ? tr('Only the first bills are listed here. The total covers all of them.')
        : tr(
            'A return (credit note) is a minus. The total is bills less returns, the same as Total Sales above.',
          ),
    columns: [
      ...[tr('Date'), tr('Entry'), tr('Number'), tr('Customer')].map((label) => ({ label })),
      { label: tr('Amount'), money: true },
      { label: tr('Balance due'), money: true },
    ],
    rows: blocksOf(rows).map((row) => [
      dayOr(row['date'], ''),
      row['kind'] === 'return' ? trc('goods', 'Return') : tr('Bill'),
      textOr(row['number'], ''),
      rowLabel(textOr(row['customer'], ''), tr),
      figureOf(row['totalPaise']),
      figureOf(row['balancePaise']),
    ]),
    totals: total === null ? undefined : [null, tr('Total'), null, null, total, null],
  }
}

export function turnoverCashTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  const [receipts, payments] = [blockOf(all['receipts']), blockOf(all['payments'])]
  // The share comes in basis points: 450 with within5 true reads "4.50% - Within 5%". The verdict
  // follows within5 and is not worked out from the rounded text.
  const share = ({ cashShareBps, within5 }: typeof receipts): string => {
    const bps = figureOf(cashShareBps)
    const limit = within5 === true ? tr('Within 5%') : tr('Above 5%')
    return `${bps === null ? '-' : marginText(bps)} - ${limit}`
  }
  const line = all['auditLineCrore'] === 10 ? tr('Rs 10 crore') : tr('Rs 1 crore')
  // A heading row passes null for the amount and no words, so both cells beside it stay empty.
  // figureOf also turns anything that is not a finite number into null.
  const row = (label: string, paise: unknown, words: string | null = null): Cell[] => [
    label,
    figureOf(paise),
    words,
  ]
  // Read as empty blocks where the trade does not apply. The rows below ask all['mandi'] and
  // all['jewellery'] themselves, so other shops get no blank lines.
  const mandi = blockOf(all['mandi'])
  const jewellery = blockOf(all['jewellery'])
  return {
    status: 'management',
    title: tr('Turnover and Cash Share'),
    subtitle,
    note: tr(
      'Cash within 5% of both receipts and payments raises the tax-audit line from Rs 1 crore to Rs 10 crore. For your CA, not a tax-audit figure.',
    ),
    columns: [
      { label: tr('Item') },
      { label: tr('Amount'), money: true },
      { label: tr('Cash share') },
    ],
    rows: [
      row(tr('Sales without GST (before discounts)'), all['salesExGstPaise']),
      row(tr('Discounts'), all['discountsPaise']),
      row(tr('Returns (credit notes)'), all['returnsPaise']),
      row(tr('Net turnover'), all['netTurnoverPaise']),
      row(tr('All receipts'), receipts['totalPaise']),
      row(tr('Cash receipts'), receipts['cashPaise'], share(receipts)),
      row(tr('All payments'), payments['totalPaise']),
      row(tr('Cash payments'), payments['cashPaise'], share(payments)),
      row(
        tr('Tax-audit line for your turnover'),
        null,
        all['overAuditLine'] === true ? `${line} - ${tr('Net turnover is above it')}` : line,
      ),
      ...(all['mandi']
        ? [
            row(tr('Mandi agent: turnover two ways'), null),
            row(
              tr('Gross value of produce sold'),
              mandi['grossSaleValuePaise'],
              tr('If the full buyer-bill value is your turnover'),
            ),
            row(
              tr('Commission earned only'),
              mandi['commissionPaise'],
              tr('If only your commission is your turnover'),
            ),
          ]
        : []),
      ...(all['jewellery']
        ? [
            row(tr('Jeweller: turnover with and without old gold'), null),
            row(tr('Turnover with old gold (as billed)'), jewellery['withOldGoldPaise']),
            row(tr('Old gold taken in exchange'), jewellery['oldGoldTakenPaise']),
            row(tr('Turnover without old gold'), jewellery['withoutOldGoldPaise']),
          ]
        : []),
    ],
  }
}
