export type Heads = Record<'igst' | 'cgst' | 'sgst' | 'cess', number>

export const NOTHING: Heads = { igst: 0, cgst: 0, sgst: 0, cess: 0 }

interface SetOff {
  cash: Heads
  left: Heads
}

/**
 * Sets credit against tax in the order that the law asks for: that of IGST first, against IGST and then the
 * others; what CGST or SGST have left goes to IGST, and never from one to the other. Cess stands by itself.
 */
export function setOff(owed: Heads, credit: Heads): SetOff {
  const [cash, left] = [{ ...NOTHING }, { ...NOTHING }]
  for (const head of ['igst', 'cgst', 'sgst', 'cess'] as const) {
    // What came back beyond the sales is credit, and credit that is paid back is owed.
    cash[head] = Math.max(0, owed[head]) + Math.max(0, -credit[head])
    left[head] = Math.max(0, credit[head]) + Math.max(0, -owed[head])
  }
  const take = (from: keyof Heads, against: keyof Heads, most = Infinity): void => {
    const paise = Math.min(left[from], cash[against], most)
    left[from] -= paise
    cash[against] -= paise
  }
  take('igst', 'igst')
  // First where the shop has no credit of its own, so that as little as possible is paid in cash.
  take('igst', 'cgst', Math.max(0, cash.cgst - left.cgst))
  take('igst', 'sgst', Math.max(0, cash.sgst - left.sgst))
  take('igst', 'cgst')
  take('igst', 'sgst')
  take('cgst', 'cgst')
  take('sgst', 'sgst')
  take('cgst', 'igst')
  take('sgst', 'igst')
  take('cess', 'cess')
  return { cash, left }
}
