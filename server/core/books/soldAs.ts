import type { Bill } from '../bills/bills'

/** What a desk writes behind the name of its work: whose it was, so that each line would be a thing of its own. */
const BEHIND: Readonly<Record<string, RegExp>> = {
  LAUNDRY: /, (?:tag .+, \d+ \S+ \d{4}|LB-\d+)$/,
  LAB: /, [^,]*, [^,\s]+$/,
}

/** As reports add up what was sold: a shirt is a shirt, whichever bag it came in. */
export function soldAs({ origin }: Pick<Bill, 'origin'>, written: string): string {
  const behind = BEHIND[origin ?? '']
  return behind ? written.replace(behind, '') : written
}
