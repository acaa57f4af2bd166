/*
 * Lists a farmer's lots as rows to tick, each with its day, sold quantity and sale value. The
 * ticks live with the caller as a list of ids, and a press hands back a new list. The title helper
 * is shared with the patti's own page.
 */
import { View } from 'react-native'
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
  picked: readonly string[]
  onChange: (picked: readonly string[]) => void
  unsoldPart: 'CARRY' | 'RETURN'
}

export const lotTitle = ({ lotNo, produce }: Pick<MandiLot, 'lotNo' | 'produce'>): string =>
  dotted([lotWord(lotNo), produce])

export function LotPicks({ lots, picked, onChange, unsoldPart }: LotPicksProps) {
  // Gives a text for a part-sold lot alone; for another status it is false, which dotted is given
  // as a part to drop. The wording follows unsoldPart, so it changes as soon as the form's choice
  // does.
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
        // Decides which way a press goes: with A and B ticked, pressing B hands back [A], and
        // pressing C hands back [A, B, C].
        const isIn = picked.includes(lot.id)
        return (
          <PickRow
            key={lot.id}
            on={isIn}
            onToggle={() =>
              onChange(isIn ? picked.filter((id) => id !== lot.id) : [...picked, lot.id])
            }
          >
            <View style={{ flex: 1 }}>
              <Line
                first
                title={lotTitle(lot)}
                sub={dotted([fmtDay(lot.arrivalDate), `${lot.soldQty} ${lot.unit}`, restOf(lot)])}
                right={formatPaise(lot.saleValuePaise)}
              />
            </View>
          </PickRow>
        )
      })}
    </Card>
  )
}
