/**
 * Splits one payment over open bills by day and then by id, so the same input gives the same
 * parts. An amount or balance that is not a positive whole number of paise is left out.
 */
interface OpenBill {
  id: string
  invoiceDate: string
  balanceDuePaise: number
}

interface Part {
  invoiceId: string
  amountPaise: number
}

const isAmount = (paise: number): boolean => Number.isSafeInteger(paise) && paise > 0

const inOrder = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0)

/** Spreads an amount over the bills, the oldest first; what is left over stays out of it. */
export function oldestFirst(bills: readonly OpenBill[], amountPaise: number): Part[] {
  if (!isAmount(amountPaise)) return []
  // The filter makes a new array, so the sort leaves the caller's list alone.
  const byDay = bills
    .filter(({ balanceDuePaise }) => isAmount(balanceDuePaise))
    .sort((a, b) => inOrder(a.invoiceDate, b.invoiceDate) || inOrder(a.id, b.id))
  const parts: Part[] = []
  let left = amountPaise
  for (const { id: invoiceId, balanceDuePaise } of byDay) {
    // 500 over balances of 300 and 400 gives 300 and 200, then stops here.
    if (left === 0) break
    const part = Math.min(left, balanceDuePaise)
    parts.push({ invoiceId, amountPaise: part })
    left -= part
  }
  return parts
}
