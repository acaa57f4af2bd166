import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { ofShop, tableFile } from '../reports/tableFile'
import { agentOutstanding } from './agentDues'
import { agentSheet } from './agents'
import { type AskedFile, earnedFile } from './commissionFiles'

const MONEY = { money: true } as const

export function agentCommissionFile(shop: Shop, asked: AskedFile): Promise<Response> {
  const { items, ...totals } = agentSheet(shop, asked.days)
  const named = items.map(({ name, inList, ...row }) => ({
    ...row,
    name: inList ? name : `${name} (not in your list)`,
  }))
  const note = 'Commission is on the bill value before GST, less goods returned.'
  const sheet = { title: 'Agent commission', who: 'Agent', note, items: named, ...totals }
  return earnedFile(shop, sheet, asked)
}

/** All that is still to come, of whatever day: the list on the screen takes no period either. */
export function agentOutstandingFile(
  shop: Shop,
  { format }: Pick<AskedFile, 'format'>,
): Promise<Response> {
  const { items, totalOutstandingPaise } = agentOutstanding(shop)
  return tableFile(
    ofShop(shop, {
      title: 'Outstanding by agent',
      subtitle: `On ${indiaDay(shop.db.now())}`,
      format,
      columns: [
        ...['Agent', 'Bill', 'Date', 'Customer'].map((label) => ({ label })),
        { label: 'Still to come', ...MONEY },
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
      totals: ['Total', null, null, null, totalOutstandingPaise],
    }),
  )
}
