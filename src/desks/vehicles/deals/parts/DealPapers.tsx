import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'
import { tr } from '#/i18n/tr'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Body } from '#/ui/page/Body'
import { vehicleDealPaperSource } from '../client'
import { DEAL_PAPERS, type DealPaper } from '../rules/deal'
import { paperName } from '../rules/paperName'
import { PAPER_WORDS } from '../rules/words'
import type { PanelProps } from './DealPanel'

/** What the customer takes along or signs. */
export function DealPapers({ v }: PanelProps) {
  const { online } = useConnection()
  const { busy, get } = useServerPdf()
  const paper = (kind: DealPaper, way: 'print' | 'share') =>
    get(way, vehicleDealPaperSource(v.id, kind), paperName(kind, v.customerName))
  return (
    <>
      {DEAL_PAPERS.map((kind) => (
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
      ))}
      {v.advances && v.advances.length > 0 && <AdvanceRows advances={v.advances} hasBill={false} />}
    </>
  )
}
