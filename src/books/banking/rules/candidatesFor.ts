import type { BookEntry, StatementLine } from '../client'

/**
 * What may be a part of a bank line, those of its days first: all of one line goes one way, and a part is no more
 * than the whole.
 */
export function candidatesFor(
  line: Pick<StatementLine, 'txnDate' | 'creditPaise' | 'debitPaise'>,
  book: readonly BookEntry[],
): BookEntry[] {
  const isIn = line.creditPaise > 0
  const apart = ({ date }: BookEntry): number =>
    Math.abs(Date.parse(date) - Date.parse(line.txnDate))
  return book
    .filter((entry) => {
      const paise = isIn ? entry.inPaise : entry.outPaise
      return paise > 0 && paise <= (isIn ? line.creditPaise : line.debitPaise)
    })
    .sort((a, b) => apart(a) - apart(b))
}
