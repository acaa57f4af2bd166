/*
 * Turns the two agent lists into files to download. Both take their figures from the functions
 * that compute them, agentSheet and agentOutstanding, and add just titles, columns and words in
 * the asked language. The commission file covers the days asked for and goes through earnedFile;
 * the outstanding one lays out its own table.
 */
import { AGENTS_FILE } from '#/desks/retail/garments/rules/earnedFiles'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { ofShop, tableFile } from '../reports/tableFile'
import { agentOutstanding } from './agentDues'
import { agentSheet } from './agents'
import { earnedFile } from './commissionFiles'
import { type AskedFile } from '../reports/askedFile'

const MONEY = { money: true } as const

export function agentCommissionFile(shop: Shop, asked: AskedFile): Promise<Response> {
  const { items, ...totals } = agentSheet(shop, asked.days)
  // The flag inList is taken out of the row and told in words after the name instead.
  const named = items.map(({ name, inList, ...row }) => ({
    ...row,
    name: inList ? name : `${name} (${asked.language.tr('not in your list')})`,
  }))
  // The totals keep the names that agentSheet gives them, so renaming one there changes what
  // earnedFile receives.
  const sheet = { ...AGENTS_FILE, items: named, ...totals }
  return earnedFile(shop, sheet, asked)
}

/** All that is still to come, of whatever day: the list on the screen takes no period either. */
export function agentOutstandingFile(
  shop: Shop,
  { format, language: { tr } }: Omit<AskedFile, 'days'>,
): Promise<Response> {
  // Each bill becomes a row that repeats its agent's name, so the rows can be sorted or filtered
  // on their own. An agent with three open bills fills three rows.
  const { items, totalOutstandingPaise } = agentOutstanding(shop)
  return tableFile(
    ofShop(shop, {
      title: tr('Outstanding by agent'),
      subtitle: indiaDay(shop.db.now()),
      format,
      columns: [
        { label: tr('Agent') },
        { label: tr('Bill') },
        { label: tr('Date') },
        { label: tr('Customer') },
        { label: tr('Balance due'), ...MONEY },
      ],
      rows: items.flatMap(({ name, bills }) =>
        bills.map((bill) => [
          name,
          bill.invoiceNumber ?? null,
          indiaDay(bill.invoiceDate),
          bill.customerName ?? null,
          bill.balanceDuePaise,
        ]),
      ),
      totals: [tr('Total'), null, null, null, totalOutstandingPaise],
    }),
  )
}
