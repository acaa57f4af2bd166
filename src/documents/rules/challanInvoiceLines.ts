interface ChallanLine {
  productId: string
  quantity: number | string
}

/** The lines to give the draft bill of a challan, which the server may leave without any. */
export const challanInvoiceLines = (
  lines: readonly ChallanLine[],
  onDraft: number,
): { productId: string; quantity: string }[] | undefined =>
  onDraft > 0
    ? undefined
    : lines.map(({ productId, quantity }) => ({ productId, quantity: String(quantity) }))
