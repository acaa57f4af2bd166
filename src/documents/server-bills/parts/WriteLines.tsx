import { View } from 'react-native'
import { tr } from '#/i18n/tr'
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
  saving: boolean
  online: boolean
  onChange: (rows: readonly DocLineRow[]) => void
  onSave: () => void
  onLeave: () => void
}

/** The lines of a draft, to be written on. */
export function WriteLines(props: WriteLinesProps) {
  const { rows, charges, saving, online, onChange, onSave, onLeave } = props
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
