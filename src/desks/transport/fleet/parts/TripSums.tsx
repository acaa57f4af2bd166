import { formatPaise } from '#/billing/units'
import { useSeesCosts } from '#/desks/kit/useCostText'
import { tr } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Small } from './Small'

interface Sums {
  freightPaise: number
  /** Null for members who may not see what the shop spends or earns. */
  costPaise: number | null
  profitPaise: number | null
}

export const labelled = (label: string, paise: number): string => `${label}: ${formatPaise(paise)}`

/** What a run of a lorry brought, and what is left of it. */
export function TripSums({ of: { freightPaise, costPaise, profitPaise } }: { of: Sums }) {
  const seesCosts = useSeesCosts()
  return (
    <>
      <Small>
        {dotted([
          labelled(tr('Freight'), freightPaise),
          seesCosts && costPaise !== null && labelled(tr('Costs'), costPaise),
        ])}
      </Small>
      {seesCosts && profitPaise !== null && (
        <Small strong bad={profitPaise < 0}>
          {labelled(tr('Profit'), profitPaise)}
        </Small>
      )}
    </>
  )
}
