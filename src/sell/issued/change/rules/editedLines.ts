import { present } from '#/billing/present'
import { serviceKey } from '#/billing/serviceItem'
import { trk } from '#/i18n/tr'
import type { DocLineBody, DocLineRow } from '#/documents/rules/docLine'
import { paiseToRupeeText, priceTyped, trimQty } from '#/documents/rules/savedLine'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { ServerInvoice, ServerInvoiceLine } from './issuedBill'
import { keptFields, type KeptLine, keptLine } from './keptLine'

type ItemLine = ServerInvoiceLine & { productId: string }

const isItem = (line: ServerInvoiceLine): line is ItemLine =>
  !line.isCharge && Boolean(line.productId)

const isService = (line: ServerInvoiceLine): boolean =>
  !line.isCharge && !line.productId && Boolean(line.serviceItemId)

/** The services of a bill stay as they are while its items are changed. */
export const hiddenLineCount = (lines: readonly ServerInvoiceLine[]): number =>
  lines.filter(isService).length

/** How to change what this form does not show; null where it shows all but the charges. To be translated. */
export function otherLinesWords({ lines, origin }: Pick<ServerInvoice, 'lines' | 'origin'>) {
  if (lines.every((line) => line.isCharge || isItem(line))) return null
  return origin === 'FREIGHT'
    ? trk(
        'To change the freight, cancel this bill, or make a credit note for all of it if it is paid. Then correct its lorry receipt and bill it again.',
      )
    : trk('To change other lines, make a credit note, or cancel this bill and make it again.')
}

export const rowOfLine = (line: ServerInvoiceLine): DocLineRow =>
  present<DocLineRow>({
    lineId: line.id,
    productId: line.productId || (line.serviceItemId ? serviceKey(line.serviceItemId) : ''),
    name: line.sourceName,
    unit: line.unit ?? '',
    qty: trimQty(String(line.quantity)),
    rate: paiseToRupeeText(priceTyped(line) ?? 0),
    inclusive: line.priceIncludesTax ?? undefined,
    description: line.description || undefined,
    // As a phone has written them.
    tradeFields: (line.tradeFields as TradeValues | null) ?? undefined,
    serials: line.serialNumbers?.length ? line.serialNumbers : undefined,
  })

/** The items of a bill, to be written on. */
export const rowsOfBill = (lines: readonly ServerInvoiceLine[]): DocLineRow[] =>
  lines.filter(isItem).map(rowOfLine)

/** A row that sells a numbered item without its numbers. Lines that never had any stay as they are. */
export const unnumberedRow = (
  rows: readonly DocLineRow[],
  numbered: ReadonlySet<string>,
): DocLineRow | undefined =>
  rows.find(
    ({ productId, lineId, serials }) =>
      numbered.has(productId) && !serials?.length && (serials || !lineId),
  )

/** A line as it was built from its row, with the id of the bill's line that the row came from. */
export type BuiltLine = DocLineBody & { id?: string | undefined }

/** What a row does not show stays with the line that it came from. */
export function asEdited(line: BuiltLine, was: ServerInvoiceLine | undefined): BuiltLine {
  const { description: _before, ...kept }: Partial<KeptLine> =
    (was && (keptLine(was) ?? keptFields(was))) ?? {}
  // Emptied boxes are sent as emptied.
  const tradeFields = line.tradeFields ?? (kept.tradeFields && {})
  return { ...kept, ...line, ...(tradeFields && { tradeFields }) }
}

/**
 * The lines that the bill is to have. What a row does not show, such as its batch and its discount, stays
 * with the line that it came from, whichever others are taken off. Charges are no lines when they are
 * sent, and stay with the bill.
 */
export function editedLines(
  billLines: readonly ServerInvoiceLine[],
  built: readonly BuiltLine[],
): (BuiltLine | KeptLine)[] {
  const before = new Map(billLines.filter(isItem).map((line) => [line.id, line]))
  const edited = built.map((line) => asEdited(line, before.get(line.id ?? '')))
  return [...edited, ...billLines.filter(isService).flatMap((line) => keptLine(line) ?? [])]
}
