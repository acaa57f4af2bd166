import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'
import { cancelMandiLot, getMandiLot, returnMandiLot } from '#/desks/mandi/client'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { Desk } from '../desk'
import { LotExtras } from './LotExtras'
import { LotFacts } from './LotFacts'
import { LotSales } from './LotSales'

/** One lot: what it weighs, how far it is, and what can be done with it. */
export function LotDetail({ id, desk }: { id: string; desk: Desk }) {
  const load = useLoad(() => getMandiLot(id), [id])
  useReloadOnceSent(load.reload)
  return (
    <Answer load={load} rows={5}>
      {(lot) => (
        <LoadedLot
          lot={lot}
          desk={desk}
          reload={async () => {
            desk.changed()
            await load.reload()
          }}
        />
      )}
    </Answer>
  )
}

interface LoadedLotProps {
  lot: MandiLot
  desk: Desk
  reload: () => Promise<void>
}

function LoadedLot({ lot, desk, reload }: LoadedLotProps) {
  const { id, unit, leftQty, pattiId } = lot
  return (
    <>
      <LotFacts lot={lot} />
      <BtnRow>
        <Btn
          kind="ghost"
          flex={1}
          label={tr("Farmer's page")}
          onPress={() => desk.open({ mode: 'farmer', id: lot.contactId })}
        />
        {lot.canEdit && (
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Edit lot')}
            onPress={() => desk.open({ mode: 'editLot', id })}
          />
        )}
        {pattiId && (
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Open the patti')}
            onPress={() => desk.open({ mode: 'patti', id: pattiId })}
          />
        )}
      </BtnRow>
      {lot.carriedFromLotId && (
        <Note>{tr('This lot is the unsold part of an earlier lot of this farmer.')}</Note>
      )}
      {lot.returnedQty && (
        <Note>
          {trf(
            '{0} {1} went back to the farmer unsold. {2}',
            lot.returnedQty,
            unit,
            lot.returnReason ?? '',
          )}
        </Note>
      )}
      <LotSales lot={lot} desk={desk} onChanged={reload} />
      {!lot.queued && <LotExtras lot={lot} onChanged={reload} />}
      <View style={{ gap: 10, marginTop: 14 }}>
        {lot.canReturn && (
          <CancelWithReason
            label={tr('Return the unsold part to the farmer')}
            note={trf(
              '{0} {1} of this lot is still unsold. It goes back to the farmer; what was sold stays on the lot and its patti.',
              leftQty,
              unit,
            )}
            sends={`POST /mandi/lots/${id}/return`}
            doing={tr('save the lot')}
            send={(reason, keyed) => returnMandiLot(id, reason, keyed)}
            onSaved={() => void reload()}
          />
        )}
        {lot.canCancel && (
          <CancelWithReason
            label={tr('Cancel lot')}
            sends={`POST /mandi/lots/${id}/cancel`}
            doing={tr('save the lot')}
            send={(reason, keyed) => cancelMandiLot(id, reason, keyed)}
            onSaved={() => void reload()}
          />
        )}
      </View>
    </>
  )
}
