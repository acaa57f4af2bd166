import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'

interface Over {
  paise: number
  billNumber: string
  party: { name: string; gstin?: string | null }
}

/** Another phone took money for the same bill, or lowered it: nobody here has heard of that. */
export const overWords = ({ paise, billNumber, party }: Over): string => {
  const amount = formatPaise(paise)
  return isWalkInParty(party)
    ? trf(
        '{0} more than bill {1} had to pay. Give it back, or correct the payment.',
        amount,
        billNumber,
      )
    : trf('{0} more than bill {1} had to pay. It is kept for {2}.', amount, billNumber, party.name)
}
