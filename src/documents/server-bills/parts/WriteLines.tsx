/*
 * Lays out the form for a draft's lines, extra charges and transport texts. The edited values
 * belong to the caller: rows come back through onChange, charges and transport through onHead, and
 * onSave carries no data. The saved bill is read beside them, to decide which sections appear and
 * whether charges can be edited.
 */
import { View } from 'react-native'
import { tellsTransport } from '#/billing/transportFields'
import { useNoGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import type { ChangeBill } from '#/sell/bill/draft/changeBill'
import { billLeaks, NOTHING_HELD } from '#/sell/bill/rules/billLeaks'
import { ExtraCharges } from '#/sell/bill/sections/ExtraCharges'
import { TransportSection } from '#/sell/bill/sections/TransportSection'
import { useTradeView } from '#/trade/useTradeView'
import { Foot } from '#/ui/compact/Foot'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { PieceNumbers } from '#/documents/parts/PieceNumbers'
import { useOrnamentBoxes } from '#/documents/parts/useOrnamentBoxes'
import type { DocLineRow } from '#/documents/rules/docLine'
import { ServerLines } from '#/documents/parts/ServerLines'
import type { ServerInvoice } from '../client'
import type { DraftHead } from '../draftHead'
import { transportOf } from '../rules/transport'

/** Desks whose bills have charges of their own, which have to agree with what is written there. */
const CHARGING = ['ROOM_STAY', 'MANDI', 'TRAVEL']

interface WriteLinesProps {
  bill: ServerInvoice
  rows: readonly DocLineRow[]
  head: DraftHead
  saving: boolean
  /**
   * Being offline blocks only saving; writing and leaving still work.
   */
  online: boolean
  onChange: (rows: readonly DocLineRow[]) => void
  onHead: ChangeBill
  onSave: () => void
  onLeave: () => void
}

/** The lines of a draft, to be written on. */
export function WriteLines(props: WriteLinesProps) {
  const { bill, rows, head, saving, online, onChange, onHead, onSave, onLeave } = props
  const trade = useTradeView()
  // Read from the saved bill and not from the head, so that emptying a transport field while
  // typing does not change what the bill is said to hold.
  const holds = { ...NOTHING_HELD, transport: tellsTransport(transportOf(bill)) }
  const hasTax = !useNoGst()
  // Their rates go to the charges section. Lines of 500 and 1800 with a freight charge give 500
  // and 1800: the charge is left out, and so is a line without a productId.
  const goods = bill.lines.filter(({ productId, isCharge }) => productId && !isCharge)
  // Listed without a change handler for the origins in CHARGING. A bill with no origin falls back
  // to an empty text, which is not among them, and gets the editable section.
  const charges = bill.lines.filter(({ isCharge }) => isCharge)
  // useOrnamentBoxes is a hook called within the markup, so LinesEditor must not be put behind a
  // condition: hooks have to run in the same order at each render.
  return (
    <>
      <LinesEditor
        rows={rows}
        onChange={onChange}
        rate
        services
        doc={useOrnamentBoxes('invoice')}
        disabled={saving}
      />
      <PieceNumbers rows={rows} onChange={onChange} disabled={saving} />
      <View style={{ marginTop: 10 }}>
        {!CHARGING.includes(bill.origin ?? '') ? (
          <Card gap={10}>
            <ExtraCharges
              charges={head.charges}
              trade={trade}
              itemRates={goods.map(({ gstRateBps }) => gstRateBps)}
              hasTax={hasTax}
              change={onHead}
            />
          </Card>
        ) : (
          charges.length > 0 && <ServerLines lines={charges} />
        )}
      </View>
      {billLeaks(trade, holds).transport && <TransportSection draft={head} change={onHead} />}
      <BtnRow>
        <Btn kind="ghost" flex={1} label={tr('Not now')} disabled={saving} onPress={onLeave} />
        <Btn
          flex={2}
          label={saving ? tr('Saving…') : tr('Save changes')}
          disabled={saving || !online}
          onPress={onSave}
        />
      </BtnRow>
      <Foot>{tr('The server works out GST and the new total again.')}</Foot>
    </>
  )
}
