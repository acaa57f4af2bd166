/*
 * Lets the user choose a slip, a paper and a language for one lot and get the result as a PDF. The
 * three choices are local state, read by the source function that PdfButtons receives. One
 * useServerPdf serves all the slips.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { PdfButtons } from '#/sell/issued/share/PdfButtons'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import { mandiLotSlipSource } from '#/desks/mandi/client'
import { paperLanguages, usualPaperLang } from '#/desks/mandi/parts/paperLanguages'
import {
  LOT_SLIP_KINDS,
  LOT_SLIP_PAPERS,
  type LotSlipKind,
  type LotSlipPaper,
  slipName,
} from '#/desks/mandi/rules/slips'
import type { MandiLot } from '#/desks/mandi/types/lots'

/**
 * The type parameter keeps the exact choice values, so the chips hand setKind and setPaper what
 * they accept instead of a plain string. Labels are translated at each call, that is on each
 * render.
 */
const chipsOf = <Value extends string>(choices: readonly (readonly [Value, string])[]) =>
  choices.map(([value, label]) => [value, tr(label)] as const)

/** What the farmer, the gate and the bags get of a lot on paper. */
export function LotSlips({ lot: { id, lotNo } }: { lot: MandiLot }) {
  const [kind, setKind] = useState<LotSlipKind>('AAMAD')
  const [paper, setPaper] = useState<LotSlipPaper>('A5')
  const [lang, setLang] = useState(usualPaperLang)
  const pdf = useServerPdf()
  // The file name is made from the lot number and the kind, so the same slip on another paper or
  // in another language has the same name. The source is a function, so building it is left to
  // PdfButtons.
  return (
    <>
      <Section>{tr('Slips and tag for this lot')}</Section>
      <Card>
        <FormLabel>{tr('Which slip')}</FormLabel>
        <Chips options={chipsOf(LOT_SLIP_KINDS)} value={kind} onChange={setKind} />
        <FormLabel>{tr('Paper')}</FormLabel>
        <Chips options={chipsOf(LOT_SLIP_PAPERS)} value={paper} onChange={setPaper} />
        <FormLabel>{tr('Language of this slip')}</FormLabel>
        <Chips options={paperLanguages()} value={lang} onChange={setLang} />
        <PdfButtons
          pdf={pdf}
          source={() => mandiLotSlipSource(id, kind, paper, lang)}
          name={slipName(lotNo, kind)}
        />
      </Card>
    </>
  )
}
