/*
 * Turns the typed rows into allocations in paise, with their total, what is left and the first
 * problem found. Allocations and totals are returned even beside a problem, so a caller has to
 * look at problem before applying them.
 */
import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'

interface SplitRow {
  invoiceId: string
  /** As typed. */
  amount: string
}

interface Split {
  allocations: readonly { invoiceId: string; amountPaise: number }[]
  allocatedPaise: number
  leftPaise: number
  /** Why it cannot be applied like this; null when it can. */
  problem: string | null
}

/** Reads how much of a payment is for each bill. */
export function splitAllocations(
  rows: readonly SplitRow[],
  balanceOf: (invoiceId: string) => number,
  unappliedPaise: number,
): Split {
  const allocations: { invoiceId: string; amountPaise: number }[] = []
  let problem: string | null = null
  for (const { invoiceId, amount } of rows) {
    if (amount.trim() === '') continue
    const amountPaise = rupeesToPaise(amount)
    // Catches zero as well as text that is no amount; such a row adds nothing to the total.
    if (!amountPaise) {
      problem ??= tr('Enter amounts like 500 or 500.50.')
      continue
    }
    allocations.push({ invoiceId, amountPaise })
    // An amount over its bill is already in the list, so it still counts in allocatedPaise and
    // leftPaise.
    if (amountPaise > balanceOf(invoiceId)) {
      problem ??= tr('One amount is more than that bill still owes.')
    }
  }
  const allocatedPaise = allocations.reduce((sum, part) => sum + part.amountPaise, 0)
  const leftPaise = unappliedPaise - allocatedPaise
  if (leftPaise < 0) problem ??= tr('That is more than this payment has left to apply.')
  // Reached with no problem yet only when every row was blank, since an unreadable one has set its
  // own message.
  if (allocations.length === 0) problem ??= tr('Enter how much of this payment goes to each bill.')
  return { allocations, allocatedPaise, leftPaise, problem }
}
