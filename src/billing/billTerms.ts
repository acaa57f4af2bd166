interface Later {
  amountPaise: number
  from: string | null
  /** An advance pays it, as soon as that is set against the bill. */
  isAdvance?: true
}

/** What a desk says of a bill that is not paid yet. Phones keep it with the bill, and ask for no more either. */
export interface BillTerms {
  /** The day by which it is to be paid, where that is not the bill's own. */
  dueDay?: string
  /** All of it is owed, and paid bit by bit: the first part first. */
  parts?: readonly { dueDay: string; amountPaise: number }[]
  /** Parts that nobody owes before their day, such as a retention; never without one. */
  later?: readonly Later[]
  /** What somebody else owes of it, such as an insurer. It is still to come, and no customer is asked for it. */
  othersPaise?: number
  /** Of that, what was handed in already, such as old gold that is to be taken as payment: no money is to come for it. */
  handedInPaise?: number
}

export interface AskedPart {
  dueDay: string
  paise: number
  /** It was held back until that day. */
  isRetention?: true
}

/** A balance by who owes it, and from when. */
export interface SplitBalance {
  /** What its customer is asked for, each part with its day: the oldest first. */
  asked: readonly AskedPart[]
  /** It was agreed to be paid bit by bit. */
  isInParts: boolean
  othersPaise: number
  /** Of that, what was handed in: no money is to come for it. */
  handedInPaise: number
  /** Owed by nobody yet. */
  laterPaise: number
  /** Of that, what an advance pays. */
  advancePaise: number
}

/** Money pays what is due first: so a part that is owed later is what stays open longest. */
export function splitOf(
  { balanceDuePaise, dueDay }: { balanceDuePaise: number; dueDay: string },
  terms: BillTerms,
  today: string,
): SplitBalance {
  const othersPaise = Math.min(balanceDuePaise, terms.othersPaise ?? 0)
  const handedInPaise = Math.min(othersPaise, terms.handedInPaise ?? 0)
  let left = balanceDuePaise - othersPaise
  let laterPaise = 0
  let advancePaise = 0
  const asked: AskedPart[] = []
  const lastFirst = [...(terms.later ?? [])].sort((a, b) => {
    if (a.from === b.from) return 0
    return b.from !== null && (a.from === null || a.from > b.from) ? -1 : 1
  })
  for (const { amountPaise, from, isAdvance } of lastFirst) {
    const paise = Math.min(left, amountPaise)
    left -= paise
    if (isAdvance) advancePaise += paise
    if (from === null || from > today) laterPaise += paise
    else if (paise > 0) asked.unshift({ dueDay: from, paise, isRetention: true })
  }
  const parts = terms.parts ?? []
  for (const part of parts.toReversed()) {
    const paise = Math.min(left, part.amountPaise)
    left -= paise
    if (paise > 0) asked.unshift({ dueDay: part.dueDay, paise })
  }
  if (left > 0) asked.unshift({ dueDay: parts[0]?.dueDay ?? terms.dueDay ?? dueDay, paise: left })
  const isInParts = parts.length > 0
  return { asked, isInParts, othersPaise, handedInPaise, laterPaise, advancePaise }
}

/**
 * Money on account pays bills first, and then what their customer has held back: else the next bill that he pays would
 * count as a retention that came back. Of a payment of just that sum nobody doubts what it was for. Within each turn, what
 * is due first is paid first.
 */
export function turnsOf(
  asked: readonly AskedPart[],
  paid: readonly number[],
): (part: Partial<AskedPart>) => number {
  const held = new Map<string, number>()
  for (const { isRetention, dueDay, paise } of asked) {
    if (isRetention) held.set(dueDay, (held.get(dueDay) ?? 0) + paise)
  }
  return ({ isRetention, dueDay = '' }) => {
    if (!isRetention) return 1
    return paid.includes(held.get(dueDay) ?? 0) ? 0 : 2
  }
}
