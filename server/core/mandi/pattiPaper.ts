/*
 * Turns a stored patti or a farmer's advance into a paper to print. Both functions gather labels
 * in the asked language, format the paise as text and hand title, tables and signature line to
 * paperFile. The patti comes through sentPatti, so what is paid and due on it is summed from its
 * payments at the time of printing.
 */
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { qtlFromKg } from '#/desks/mandi/rules/quantities'
import type { PaperLanguage } from '#/i18n/languageOf'
import { pattiRows } from '#/desks/mandi/rules/pattiRows'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import { refuse } from '../../frame/refusal'
import { type PaperRow, paperFile } from './paper'
import { sentPatti } from './pattis'

/** What the farmer takes home: each sale of his lots, and how it comes to what he gets. */
export function pattiFile(
  shop: Shop,
  id: string,
  language: PaperLanguage,
  paper: string | undefined,
): Response {
  const { tr, trf } = language
  const patti = sentPatti(shop, id)
  const { commissionLines, hamaliKg, lots, paidPaise, duePaise } = patti
  // A cancelled patti can still be printed: it shows the reason, and its paid and due amounts are
  // left out of the figures.
  const isCancelled = patti.status === 'CANCELLED'
  // One flat table: a strong line for the lot with its net quantity, then one line for each of its
  // sales.
  const sold = lots.flatMap(({ lotNo, produce, netQty, unit, sales }): PaperRow[] => [
    { label: `${trf('Lot {0}', lotNo)} · ${produce}`, value: `${netQty} ${unit}`, strong: true },
    ...sales.map((sale) => ({
      label: `${sale.buyerName ?? ''} ${sale.quantity} ${sale.unit} × ${formatPaise(sale.ratePaise)}`,
      value: formatPaise(sale.amountPaise),
    })),
  ])
  const figures = pattiRows(
    { ...patti, commissionParts: commissionLines, hamaliQtl: qtlFromKg(hamaliKg ?? '0') },
    language,
    isCancelled ? {} : { paidPaise, duePaise },
  )
  return paperFile(
    shop,
    {
      title: `${tr('Patti')} ${patti.number}`,
      about: [
        `${tr('Patti date')}: ${dayDigits(patti.pattiDate)}`,
        `${tr('Farmer')}: ${[patti.farmerName, patti.farmerVillage].filter(Boolean).join(', ')}`,
        ...(isCancelled ? [trf('Cancelled: {0}', patti.cancelReason ?? '')] : []),
      ],
      tables: [
        sold,
        figures.map(({ label, paise, strong }) => ({ label, value: formatPaise(paise), strong })),
      ],
      sign: tr('Signature'),
    },
    paper,
  )
}

/**
 * An advance is kept as an expense, so the id of any other expense must be turned away here. The
 * size is fixed at A5, while a patti takes the paper that was asked for.
 */
export function advanceFile(shop: Shop, id: string, { tr }: PaperLanguage): Response {
  const advance = expenses(shop).get(id)
  if (advance.farmerPays !== 'ADVANCE') refuse(404, 'NOT_FOUND', 'Advance not found')
  const { reference = '', day, partyName, totalPaise, notes } = advance
  return paperFile(
    shop,
    {
      title: `${tr('Advance voucher')} ${reference}`,
      about: [
        `${tr('Paid on')}: ${dayDigits(day)}`,
        `${tr('Farmer')}: ${partyName ?? ''}`,
        ...(notes ? [notes] : []),
      ],
      tables: [[{ label: tr('Advance given'), value: formatPaise(totalPaise), strong: true }]],
      sign: tr('Signature of the farmer'),
    },
    'A5',
  )
}
