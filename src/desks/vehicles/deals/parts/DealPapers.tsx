/*
 * Offers each paper of a deal to print or share, and lists the advances below when there are any.
 * A press builds the paper's source from the deal and its kind, and hands it to the PDF hook with
 * a file name that carries the customer's name.
 */
import { StyleSheet, View } from 'react-native'
import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'
import { tr } from '#/i18n/tr'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Body } from '#/ui/page/Body'
import { vehicleDealPaperSource } from '../client'
import { DEAL_PAPERS, type DealPaper } from '../rules/deal'
import { paperName } from '../rules/paperName'
import { PAPER_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/** What the customer takes along or signs. */
export function DealPapers({ v }: PanelProps) {
  // The papers are fetched from the server, so both buttons are off without a connection.
  const { online } = useConnection()
  // One hook serves all the rows, so while one paper is being fetched the buttons of the others
  // are off too.
  const { busy, get } = useServerPdf()
  // Print and share differ in way alone, so both get the same paper under the same name.
  const paper = (kind: DealPaper, way: 'print' | 'share') =>
    get(way, vehicleDealPaperSource(v.id, kind), paperName(kind, v.customerName))
  return (
    <>
      {DEAL_PAPERS.map((kind) => (
        <View key={kind} style={styles.paper}>
          <Body style={{ flex: 1 }}>{tr(PAPER_WORDS[kind])}</Body>
          <Btn
            kind="ghost"
            label={tr('Print')}
            disabled={busy || !online}
            onPress={() => void paper(kind, 'print')}
          />
          <Btn
            kind="ghost"
            label={tr('Share')}
            disabled={busy || !online}
            onPress={() => void paper(kind, 'share')}
          />
        </View>
      ))}
      {v.advances && v.advances.length > 0 && (
        <View style={styles.advances}>
          <AdvanceRows advances={v.advances} hasBill={false} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  paper: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 10 },
  advances: { gap: 8, marginTop: 12 },
})
