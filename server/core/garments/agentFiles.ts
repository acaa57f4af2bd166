import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { ofShop, tableFile } from '../reports/tableFile'
import { agentOutstanding } from './agentDues'
import { agentSheet } from './agents'
import { type AskedFile, periodWords } from './commissionFiles'

const MONEY = { money: true } as const

export function agentCommissionFile(shop: Shop, { days, format }: AskedFile): Promise<Response> {
  const { items, totalCommissionPaise, totalDuePaise } = agentSheet(shop, days)
  return tableFile(
    ofShop(shop, {
      title: 'Agent commission',
      subtitle: periodWords(days),
      note: 'Commission is on the bill value before GST, less goods returned.',
      format,
      columns: [
        { label: 'Agent' },
        ...['Sales', 'Returns', 'Commission', 'Still due'].map((label) => ({ label, ...MONEY })),
      ],
      rows: items.map((row) => [
        row.inList ? row.name : `${row.name} (not in your list)`,
        row.salesPaise,
        row.returnsPaise,
        row.commissionPaise,
        row.duePaise,
      ]),
      totals: [
        'Total',
        items.reduce((sum, { salesPaise }) => sum + salesPaise, 0),
        items.reduce((sum, { returnsPaise }) => sum + returnsPaise, 0),
        totalCommissionPaise,
        totalDuePaise,
      ],
    }),
  )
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
