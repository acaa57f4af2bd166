import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { CustomerField } from '#/documents/parts/CustomerField'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { ProducePicker } from '#/desks/mandi/parts/ProducePicker'
import { factsOf, type LotDraft, NO_UNIT } from '#/desks/mandi/rules/lotForm'
import { LotCarrier } from './LotCarrier'
import type { LotPart } from './lotPart'
import { LotQuality } from './LotQuality'
import { LotWeights } from './LotWeights'
import { type LotSave, useLotSave } from './useLotSave'

interface LotFieldsProps<Saved> extends LotSave<Saved> {
  first: LotDraft
  onBack: () => void
}

/** The form of an arrival, for a new one and for a change. */
export function LotFields<Saved>({ first, onBack, ...saving }: LotFieldsProps<Saved>) {
  // What is loaded anew when the connection returns is not what was typed.
  const [untouched] = useState(first)
  const [draft, setDraft] = useState(untouched)
  const [isPicking, setPicking] = useState(false)
  const { busy, problem, save } = useLotSave(saving)
  useAskedBack(draft !== untouched || saving.again !== undefined, onBack)
  const facts = factsOf(draft)
  const isNew = saving.lotId === undefined
  const unit = draft.produce?.unit ?? ''

  const change = (changes: Partial<LotDraft>) => setDraft((now) => ({ ...now, ...changes }))
  const part: LotPart = {
    draft,
    facts,
    change,
    box: (field, keyboardType) => ({
      value: draft[field],
      editable: !busy,
      ...(keyboardType && { keyboardType }),
      onChangeText: (text) => change({ [field]: text }),
    }),
  }
  return (
    <>
      <Section>{tr('Farmer')}</Section>
      <GuideAnchor id="mandi.farmer" style={{ marginBottom: 12 }}>
        <CustomerField
          farmer
          side="VENDOR"
          value={draft.farmer}
          disabled={busy}
          onChange={(farmer) => change({ farmer })}
        />
      </GuideAnchor>
      <Card gap={12}>
        <GuideAnchor id="mandi.produce">
          <FormLabel>{tr('Produce')}</FormLabel>
          <ChoiceBox
            text={draft.produce ? dotted([draft.produce.name, unit]) : undefined}
            hint={tr('Wheat, onion, cotton…')}
            disabled={busy}
            onPress={() => setPicking(true)}
          />
          <UnitNote draft={draft} hasUnit={facts.hasUnit} />
        </GuideAnchor>
        <View>
          <FormLabel>{tr('Arrival day')}</FormLabel>
          {isNew ? (
            <DatePick
              value={draft.day}
              onChange={(day) => change({ day })}
              hint={tr('Arrival day')}
              label={tr('Arrival day')}
              name=""
              style={{ marginBottom: 0 }}
            />
          ) : (
            <>
              <Words>{fmtDay(draft.day)}</Words>
              <Words tone="quiet">{tr('The arrival day of a lot cannot change.')}</Words>
            </>
          )}
        </View>
        <LotWeights {...part} />
        <LotCarrier {...part} />
        <LotQuality {...part} />
      </Card>
      <Words tone="quiet">
        {tr("The produce is the farmer's: no stock moves when you save or sell it.")}
      </Words>
      {problem !== '' && (
        <>
          <Words tone="danger">{tr('Could not save the lot')}</Words>
          <Words tone="danger" alert>
            {problem}
          </Words>
        </>
      )}
      <GuideAnchor id="mandi.saveLot" style={{ marginTop: 8 }}>
        <Btn
          label={busy ? tr('Saving…') : tr('Save lot')}
          disabled={busy}
          onPress={() => void save(draft)}
        />
      </GuideAnchor>
      <ProducePicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={(produce) => change({ produce })}
      />
    </>
  )
}

function UnitNote({ draft: { produce }, hasUnit }: { draft: LotDraft; hasUnit: boolean }) {
  if (!produce) return null
  return hasUnit ? (
    <Words tone="quiet">{trf('weighed and sold in {0}', produce.unit)}</Words>
  ) : (
    <Words tone="danger">{trf(NO_UNIT, produce.name)}</Words>
  )
}
