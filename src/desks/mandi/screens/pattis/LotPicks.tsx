import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf, trk } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { PickRow } from '#/ui/signin/PickRow'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { Line } from '#/desks/mandi/parts/Line'
import type { usePattiDraft } from './usePattiDraft'
import { lotWord } from '#/desks/mandi/rules/lotWord'

interface LotPicksProps {
  lots: readonly MandiLot[]
  draft: Pick<ReturnType<typeof usePattiDraft>, 'isTicked' | 'turn' | 'unsold'>
}

export const lotTitle = ({ lotNo, produce }: Pick<MandiLot, 'lotNo' | 'produce'>): string =>
  `${lotWord(lotNo)} · ${produce}`

export function LotPicks({ lots, draft: { isTicked, turn, unsold } }: LotPicksProps) {
  const restOf = ({ status, leftQty, unit }: MandiLot): string | false =>
    status === 'PART_SOLD' &&
    trf(
      unsold === 'RETURN'
        ? trk('{0} {1} unsold goes back to the farmer')
        : trk('{0} {1} unsold stays on the yard as a new lot'),
      leftQty,
      unit,
    )
  return lots.map((lot) => (
    <PickRow key={lot.id} on={isTicked(lot.id)} onToggle={() => turn(lot.id)}>
      <View style={styles.lot}>
        <Line
          title={lotTitle(lot)}
          sub={dotted([fmtDay(lot.arrivalDate), `${lot.soldQty} ${lot.unit}`, restOf(lot)])}
          right={formatPaise(lot.saleValuePaise)}
        />
      </View>
    </PickRow>
  ))
}

const styles = StyleSheet.create({ lot: { flex: 1 } })
