/*
 * Loads one lot by its id and lays out its facts, its sales and the actions open to it. LotDetail
 * hands the load to Answer, and LoadedLot draws the lot that comes out of it. The flags canEdit,
 * canSell, canReturn and canCancel come with the lot and decide which buttons and forms appear, so
 * the rules behind them are not worked out here. Moves to other pages go through open, while
 * returning and cancelling pass a reason on to the client calls.
 */
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import type { Modes } from '#/desks/kit/useModes'
import { cancelMandiLot, getMandiLot, returnMandiLot } from '#/desks/mandi/client'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { SaleForm } from '../sales/SaleForm'
import { SaleRow } from '../sales/SaleRow'
import { LotFacts } from './LotFacts'
import { LotPhotos } from './LotPhotos'
import { LotSlips } from './LotSlips'

interface LotDetailProps {
  id: string
  /**
   * Borrowed from the desk's mode switcher, so the targets used below ('farmer', 'editLot',
   * 'patti') are checked against MandiMode.
   */
  open: Modes<MandiMode>['open']
}

/** One lot: what it weighs, how far it is, and what can be done with it. */
export const LotDetail = ({ id, open }: LotDetailProps) => (
  <Answer load={useLoad(() => getMandiLot(id), [id])}>
    {(lot) => <LoadedLot lot={lot} open={open} />}
  </Answer>
)

/**
 * A missing salesList and an empty one mean different things: without a list the reader is told
 * that the sales are on the server, while an empty list says that nothing is sold yet. Slips and
 * photos, which are fetched by the lot's id, are left out while the lot is queued.
 */
function LoadedLot({ lot, open }: { lot: MandiLot; open: LotDetailProps['open'] }) {
  // leftQty and unit fill the note on returning: '20' and 'kg' make it begin '20 kg of this lot is
  // still unsold'.
  const { id, unit, leftQty, pattiId, salesList } = lot
  return (
    <>
      <LotFacts lot={lot} />
      <BtnRow>
        <Btn
          kind="ghost"
          flex={1}
          label={tr("Farmer's page")}
          onPress={() => open({ mode: 'farmer', id: lot.contactId })}
        />
        {lot.canEdit && (
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Edit lot')}
            onPress={() => open({ mode: 'editLot', id })}
          />
        )}
        {pattiId && (
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Open the patti')}
            onPress={() => open({ mode: 'patti', id: pattiId })}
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
      {lot.canSell && <SaleForm lot={lot} />}
      <Section>{tr('Sales of this lot')}</Section>
      {!salesList && <Note>{tr('These are on the server; this phone has only their total.')}</Note>}
      {salesList?.length === 0 && <Note>{tr('Nothing sold yet.')}</Note>}
      {salesList?.map((sale) => (
        <SaleRow key={sale.id} sale={sale} />
      ))}
      {!lot.queued && (
        <>
          <LotSlips lot={lot} />
          <LotPhotos lot={lot} />
        </>
      )}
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
          />
        )}
        {lot.canCancel && (
          <CancelWithReason
            label={tr('Cancel lot')}
            sends={`POST /mandi/lots/${id}/cancel`}
            doing={tr('save the lot')}
            send={(reason, keyed) => cancelMandiLot(id, reason, keyed)}
          />
        )}
      </View>
    </>
  )
}
