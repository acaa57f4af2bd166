import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '../../../../i18n/tr'
import { Words } from '../../../../sell/bill/line/Words'
import { Btn } from '../../../../ui/doc/Btn'
import { Card } from '../../../../ui/doc/Card'
import { ChoiceBox } from '../../../../ui/doc/ChoiceBox'
import { CustomerField } from '../../../../ui/doc/CustomerField'
import { fmtDay } from '../../../../ui/doc/fmtDay'
import { Section } from '../../../../ui/doc/Section'
import { dotted } from '../../../../ui/dotted'
import { DatePick } from '../../../../ui/form/DatePick'
import { FormLabel } from '../../../../ui/form/FormLabel'
import { GuideAnchor } from '../../../../ui/page/GuideAnchor'
import { useAskedBack } from '../../../../ui/page/useAskedBack'
import { LabelledInput } from '../../parts/LabelledInput'
import { ProducePicker } from '../../parts/ProducePicker'
import { factsOf, type LotDraft, type LotFacts, NO_UNIT } from '../../rules/lotForm'
import { type LotSave, useLotSave } from './useLotSave'
import { VehicleChips } from './VehicleChips'

interface LotFieldsProps<Saved> extends LotSave<Saved> {
  first: LotDraft
  onBack: () => void
}

type Texts = {
  [Field in keyof LotDraft]: LotDraft[Field] extends string ? Field : never
}[keyof LotDraft]

/** The form of an arrival, for a new one and for a change. */
export function LotFields<Saved>({ first, onBack, ...saving }: LotFieldsProps<Saved>) {
  // What is loaded anew when the connection returns is not what was typed.
  const [untouched] = useState(first)
  const [draft, setDraft] = useState(untouched)
  const [isPicking, setPicking] = useState(false)
  const { busy, problem, save } = useLotSave(saving)
  useAskedBack(draft !== untouched || saving.again !== undefined, onBack)
  const facts = factsOf(draft)
  const { problems } = facts
  const isNew = saving.lotId === undefined
  const unit = draft.produce?.unit ?? ''

  const change = (changes: Partial<LotDraft>) => setDraft((now) => ({ ...now, ...changes }))
  const box = (field: Texts, keyboardType?: 'decimal-pad' | 'number-pad' | 'phone-pad') => ({
    ...{ value: draft[field], editable: !busy },
    ...(keyboardType && { keyboardType }),
    onChangeText: (text: string) => change({ [field]: text }),
  })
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
        <LabelledInput label={tr('Bags')} placeholder="0" {...box('bags', 'number-pad')} />
        <LabelledInput
          label={tr('Gross weight')}
          hint={
            unit ? trf('In {0}, with the bags (optional)', unit) : tr('With the bags (optional)')
          }
          {...box('gross', 'decimal-pad')}
        />
        <LabelledInput
          label={tr('Tare per bag (grams)')}
          hint={tareHint(facts, unit)}
          isWrong={problems.tare !== null}
          {...box('tare', 'number-pad')}
        />
        <LabelledInput
          guide="mandi.netQty"
          label={tr('Net weight')}
          hint={
            (problems.weight && tr(problems.weight)) ??
            (unit
              ? trf('In {0}: what is sold at the auction', unit)
              : tr('What is sold at the auction'))
          }
          isWrong={problems.weight !== null}
          {...box('net', 'decimal-pad')}
          // The typed one stays, for when no bags are taken off any more.
          {...(facts.bardana !== null && { value: facts.net, editable: false })}
        />
        <LabelledInput
          label={tr('Vehicle no.')}
          autoCapitalize="characters"
          maxLength={20}
          {...box('vehicleNo')}
          onChangeText={(text) => change({ vehicleNo: text.toUpperCase(), vehicleId: '' })}
        />
        <VehicleChips vehicleId={draft.vehicleId} onChange={change} />
        <LabelledInput label={tr('Driver')} maxLength={60} {...box('driver')} />
        <LabelledInput
          label={tr('Driver phone')}
          maxLength={15}
          {...box('driverPhone', 'phone-pad')}
        />
        <LabelledInput
          label={tr('Moisture (%)')}
          hint={problems.moisture ? tr(problems.moisture) : tr('Optional')}
          isWrong={problems.moisture !== null}
          {...box('moisture', 'decimal-pad')}
        />
        <LabelledInput
          label={tr('Sample cut (kasar)')}
          hint={
            (problems.sampleCut && tr(problems.sampleCut)) ??
            (unit ? trf('In {0}, optional', unit) : tr('Optional'))
          }
          isWrong={problems.sampleCut !== null}
          {...box('sampleCut', 'decimal-pad')}
        />
        <LabelledInput
          label={tr('Grade')}
          hint={tr('Optional, like A or FAQ')}
          maxLength={20}
          {...box('grade')}
        />
        <LabelledInput label={tr('Notes')} maxLength={500} multiline {...box('notes')} />
      </Card>
      <Words tone="quiet">
        {tr("The produce is the farmer's: no stock moves when you save or sell it.")}
      </Words>
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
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

function tareHint({ problems, bardana }: LotFacts, unit: string): string {
  if (problems.tare) return tr(problems.tare)
  return bardana === null
    ? tr('Optional: the empty bag (bardana) weight, taken off the gross')
    : trf('Bags weigh {0} {1}: the net is worked out for you', bardana, unit)
}

function UnitNote({ draft: { produce }, hasUnit }: { draft: LotDraft; hasUnit: boolean }) {
  if (!produce) return null
  return hasUnit ? (
    <Words tone="quiet">{trf('weighed and sold in {0}', produce.unit)}</Words>
  ) : (
    <Words tone="danger">{trf(NO_UNIT, produce.name)}</Words>
  )
}
