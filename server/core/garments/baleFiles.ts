import { indiaDay } from '#/billing/indiaDay'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { Shop } from '../../frame/shop'
import { ofShop, tableFile } from '../reports/tableFile'
import { bales, sentBale } from './bales'
import { type AskedFile, periodWords } from './commissionFiles'
import { lrBook } from './lrBook'

/** What lies in a bale, to send along with it. Each unit has a total of its own. */
export function packingListFile(shop: Shop, id: string, format: FileFormat): Promise<Response> {
  const bale = sentBale(shop, bales(shop).get(id))
  const lr = bale.lrNo && ['LR', bale.lrNo, bale.transporterName].filter(Boolean).join(' ')
  return tableFile(
    ofShop(shop, {
      title: `Packing list ${bale.baleNo}`,
      subtitle: [bale.buyerName, bale.invoiceNumber, lr].filter(Boolean).join(' · '),
      note: bale.notes ?? undefined,
      format,
      columns: [{ label: 'Item' }, { label: 'Quantity' }, { label: 'Unit' }],
      rows: [
        ...bale.lines.map(({ description, quantity, unit }) => [
          description,
          Number(quantity),
          unit,
        ]),
        ...bale.totals.map(({ quantity, unit }) => ['Total', Number(quantity), unit]),
      ],
    }),
  )
}

export const lrBookFile = (shop: Shop, { days, format }: AskedFile): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: 'LR book',
      subtitle: periodWords(days),
      format,
      columns: [
        'LR no.',
        'Date',
        'Transporter',
        'Vehicle no.',
        'Bales',
        'Buyers',
        'Bills',
        'State',
      ].map((label) => ({ label })),
      rows: lrBook(shop, days).items.map((entry) => [
        entry.lrNo,
        entry.lrDate ? indiaDay(entry.lrDate) : null,
        entry.transporterName ?? null,
        entry.vehicleNo ?? null,
        entry.baleNos.join(', '),
        entry.buyers.join(', '),
        entry.invoiceNumbers.join(', '),
        entry.delivered ? 'Delivered' : 'On the way',
      ]),
    }),
  )
