import { useState } from 'react'
import { getLang, type Lang, LANGUAGES, tr } from '../../../../i18n/tr'
import { alert } from '../../../../platform/alert'
import { downloadAndPrint } from '../../../../sell/issued/files/printFiles'
import { downloadAndShare } from '../../../../sell/issued/files/shareFiles'
import { Btn } from '../../../../ui/doc/Btn'
import { BtnRow } from '../../../../ui/doc/BtnRow'
import { Card } from '../../../../ui/doc/Card'
import { Chips } from '../../../../ui/doc/Chips'
import { Section } from '../../../../ui/doc/Section'
import { FormLabel } from '../../../../ui/form/FormLabel'
import { mandiLotSlipSource } from '../../client'
import {
  LOT_SLIP_KINDS,
  LOT_SLIP_PAPERS,
  type LotSlipKind,
  type LotSlipPaper,
  slipName,
} from '../../rules/slips'
import type { MandiLot } from '../../types/lots'

const chipsOf = <Value extends string>(choices: readonly (readonly [Value, string])[]) =>
  choices.map(([value, label]) => [value, tr(label)] as const)

/** What the farmer, the gate and the bags get of a lot on paper. */
export function LotSlips({ lot: { id, lotNo } }: { lot: MandiLot }) {
  const [kind, setKind] = useState<LotSlipKind>('AAMAD')
  const [paper, setPaper] = useState<LotSlipPaper>('A5')
  const [lang, setLang] = useState<Lang>(getLang)
  const [busy, setBusy] = useState(false)

  async function get(hand: typeof downloadAndShare | typeof downloadAndPrint): Promise<void> {
    setBusy(true)
    const { url, headers } = await mandiLotSlipSource(id, kind, paper, lang)
    const result = await hand(url, headers, slipName(lotNo, kind))
    setBusy(false)
    // A phone that cannot print shares the file instead.
    if (!result.ok && result.reason !== 'shared') {
      alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
    }
  }
  return (
    <>
      <Section>{tr('Slips and tag for this lot')}</Section>
      <Card>
        <FormLabel>{tr('Which slip')}</FormLabel>
        <Chips options={chipsOf(LOT_SLIP_KINDS)} value={kind} onChange={setKind} />
        <FormLabel>{tr('Paper')}</FormLabel>
        <Chips options={chipsOf(LOT_SLIP_PAPERS)} value={paper} onChange={setPaper} />
        <FormLabel>{tr('Language of this slip')}</FormLabel>
        <Chips
          options={LANGUAGES.map(({ code, label }) => [code, tr(label)] as const)}
          value={lang}
          onChange={setLang}
        />
        <BtnRow>
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Share PDF')}
            disabled={busy}
            onPress={() => void get(downloadAndShare)}
          />
          <Btn
            kind="ghost"
            flex={1}
            label={tr('Print')}
            disabled={busy}
            onPress={() => void get(downloadAndPrint)}
          />
        </BtnRow>
      </Card>
    </>
  )
}
