interface Bill {
  receivedAt?: string | null
  lines: readonly { productId?: string | null }[]
}

/** A bill without any item of the shop has nothing to be taken in first. */
export const canReturn = ({ receivedAt, lines }: Bill): boolean =>
  Boolean(receivedAt) || lines.every(({ productId }) => !productId)
