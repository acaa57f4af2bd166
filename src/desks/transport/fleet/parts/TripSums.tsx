import { formatPaise } from '#/billing/units'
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
  return (
    <>
      <Small>
        {dotted([
          labelled(tr('Freight'), freightPaise),
          costPaise !== null && labelled(tr('Costs'), costPaise),
        ])}
      </Small>
      {profitPaise !== null && (
        <Small strong bad={profitPaise < 0}>
          {labelled(tr('Profit'), profitPaise)}
        </Small>
      )}
    </>
  )
}
