import { View } from 'react-native'
import type { BillOptions } from '#/billing/billOptions'
import { tellsTransport } from '#/billing/transportFields'
import { tr } from '#/i18n/tr'
import type { ChangeBill } from '#/sell/bill/draft/changeBill'
import { billLeaks, NOTHING_HELD } from '#/sell/bill/rules/billLeaks'
import { TransportSection } from '#/sell/bill/sections/TransportSection'
import { useTradeView } from '#/trade/useTradeView'
import { Foot } from '#/ui/compact/Foot'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { PieceNumbers } from '#/documents/parts/PieceNumbers'
import { useOrnamentBoxes } from '#/documents/parts/useOrnamentBoxes'
import type { DocLineRow } from '#/documents/rules/docLine'
import { ServerLines } from '#/documents/parts/ServerLines'
import type { ServerBillLine } from '../client'

interface WriteLinesProps {
  rows: readonly DocLineRow[]
  /** What is charged beside them: it is read along, and stays as it is. */
  charges: readonly ServerBillLine[]
  /** The order, the vehicle and the e-way bill. */
  options: BillOptions
  saving: boolean
  online: boolean
  onChange: (rows: readonly DocLineRow[]) => void
  onHead: ChangeBill
  onSave: () => void
  onLeave: () => void
}

/** The lines of a draft, to be written on. */
export function WriteLines(props: WriteLinesProps) {
  const { rows, charges, options, saving, online, onChange, onHead, onSave, onLeave } = props
  const holds = { ...NOTHING_HELD, transport: tellsTransport(options) }
  const { transport } = billLeaks(useTradeView(), holds)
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
      {charges.length > 0 && (
        <View style={{ marginTop: 10 }}>
          <ServerLines lines={charges} />
        </View>
      )}
      {transport && <TransportSection draft={{ options }} change={onHead} />}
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
