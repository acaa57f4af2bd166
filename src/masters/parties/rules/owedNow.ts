import type { ContactLedger } from '../client'

type Sums = Pick<
  ContactLedger,
  'owedPaise' | 'duesPaise' | 'outstandingPaise' | 'advancesHeldPaise'
>

/** What a customer is asked for, and what the shop holds for them beside it: an order's advance, a credit. */
export function owedNow({
  outstandingPaise,
  duesPaise = outstandingPaise,
  owedPaise = duesPaise,
  advancesHeldPaise = 0,
}: Sums): { owedPaise: number; heldPaise: number } {
  return { owedPaise, heldPaise: advancesHeldPaise - (duesPaise - owedPaise) }
}
