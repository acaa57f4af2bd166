/*
 * Builds two tables to send or print: the packing list of one bale, and the LR book of a period.
 * Both turn stored bales into plain rows and column labels, put the shop's own details around them
 * with ofShop, and let tableFile make the response in the asked format. Nothing is written to the
 * records here.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { ofShop, tableFile } from '../reports/tableFile'
import { bales, sentBale } from './bales'
import { type AskedFile, periodWords } from '../reports/askedFile'
import { lrBook } from './lrBook'

/** What lies in a bale, to send along with it. Each unit has a total of its own. */
export function packingListFile(
  shop: Shop,
  id: string,
  { format, language: { tr } }: Omit<AskedFile, 'days'>,
): Promise<Response> {
  const bale = sentBale(shop, bales(shop).get(id))
  // Without an LR number this is null or empty, and the subtitle drops it, even if a transporter
  // is known. Number 123 with transporter Blue gives "LR 123 Blue".
  const lr = bale.lrNo && ['LR', bale.lrNo, bale.transporterName].filter(Boolean).join(' ')
  return tableFile(
    ofShop(shop, {
      title: `${tr('Packing list')} ${bale.baleNo}`,
      subtitle: [bale.buyerName, bale.invoiceNumber, lr].filter(Boolean).join(' · '),
      note: bale.notes ?? undefined,
      format,
      columns: [{ label: tr('Item') }, { label: tr('Quantity') }, { label: tr('Unit') }],
      rows: [
        ...bale.lines.map(({ description, quantity, unit }) => [
          description,
          Number(quantity),
          unit,
        ]),
        ...bale.totals.map(({ quantity, unit }) => [tr('Total'), Number(quantity), unit]),
      ],
    }),
  )
}

/**
 * A row is a receipt, not a bale: bales that share one are joined in its cells, and it reads as
 * delivered once all of them are.
 */
export const lrBookFile = (shop: Shop, asked: AskedFile): Promise<Response> => {
  const { tr } = asked.language
  return tableFile(
    ofShop(shop, {
      title: tr('LR book'),
      subtitle: periodWords(asked),
      format: asked.format,
      columns: [
        tr('LR no.'),
        tr('Date'),
        tr('Transporter'),
        tr('Vehicle no.'),
        tr('Bales'),
        tr('Buyers'),
        tr('Bills'),
        tr('Status'),
      ].map((label) => ({ label })),
      rows: lrBook(shop, asked.days).items.map((entry) => [
        entry.lrNo,
        entry.lrDate ? indiaDay(entry.lrDate) : null,
        entry.transporterName ?? null,
        entry.vehicleNo ?? null,
        entry.baleNos.join(', '),
        entry.buyers.join(', '),
        entry.invoiceNumbers.join(', '),
        entry.delivered ? tr('bale|Delivered') : tr('On the way'),
      ]),
    }),
  )
}
