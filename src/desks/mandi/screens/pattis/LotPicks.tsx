import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { PickRow } from '#/ui/signin/PickRow'

interface LotPicksProps {
  lots: readonly MandiLot[]
  leftOut: readonly string[]
  onChange: (leftOut: readonly string[]) => void
  unsoldPart: 'CARRY' | 'RETURN'
}

export const lotTitle = ({ lotNo, produce }: Pick<MandiLot, 'lotNo' | 'produce'>): string =>
  dotted([lotWord(lotNo), produce])

export function LotPicks({ lots, leftOut, onChange, unsoldPart }: LotPicksProps) {
  const restOf = ({ status, leftQty, unit }: MandiLot): string | false =>
    status === 'PART_SOLD' &&
    trf(
      unsoldPart === 'RETURN'
        ? trk('{0} {1} unsold goes back to the farmer')
        : trk('{0} {1} unsold stays on the yard as a new lot'),
      leftQty,
      unit,
    )
  return (
    <Card>
      {lots.map((lot) => {
        const isOut = leftOut.includes(lot.id)
        return (
          <PickRow
            key={lot.id}
            on={!isOut}
            onToggle={() =>
              onChange(isOut ? leftOut.filter((id) => id !== lot.id) : [...leftOut, lot.id])
            }
          >
            <Line
              first
              title={lotTitle(lot)}
              sub={dotted([fmtDay(lot.arrivalDate), `${lot.soldQty} ${lot.unit}`, restOf(lot)])}
              right={formatPaise(lot.saleValuePaise)}
            />
          </PickRow>
        )
      })}
    </Card>
  )
}
