import { useState } from 'react'
import { tr } from '../../../../i18n/tr'
import { alert } from '../../../../platform/alert'
import { downloadAndPrint } from '../../../../sell/issued/files/printFiles'
import { downloadAndShare } from '../../../../sell/issued/files/shareFiles'
import { useConnection } from '../../../../store/useConnection'
import { Btn } from '../../../../ui/doc/Btn'
import { BtnRow } from '../../../../ui/doc/BtnRow'
import { Body } from '../../../../ui/page/Body'
import { vehicleDealPaperSource } from '../client'
import { DEAL_PAPERS, type DealPaper } from '../rules/deal'
import { paperName } from '../rules/paperName'
import { PAPER_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/** What the customer takes along or signs. */
export function DealPapers({ v }: PanelProps) {
  const { online } = useConnection()
  const [busy, setBusy] = useState(false)
  const paper = async (kind: DealPaper, how: 'print' | 'share') => {
    setBusy(true)
    try {
      const { url, headers } = await vehicleDealPaperSource(v.id, kind)
      const hand = how === 'print' ? downloadAndPrint : downloadAndShare
      const result = await hand(url, headers, paperName(kind, v.customerName))
      if (!result.ok && result.reason !== 'shared') {
        alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
      }
    } catch {
      alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
    } finally {
      setBusy(false)
    }
  }
  return DEAL_PAPERS.map((kind) => (
    <BtnRow key={kind}>
      <Body style={{ flex: 1, alignSelf: 'center' }}>{tr(PAPER_WORDS[kind])}</Body>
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
    </BtnRow>
  ))
}
