/*
 * Lays out the boxes of an arrival. The values live in the form that the caller passes in; on each
 * render weightsOf reads them and gives the net, the weight of the bags and the problems among the
 * weights. A known bag weight turns the net from a box into a worked-out line. FormFoot gets the
 * same form, so what is saved is what the boxes hold.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { TextBox } from '#/desks/kit/TextBox'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { ProducePick } from '#/desks/mandi/parts/ProducePick'
import { type LOT, NO_UNIT, weightsOf } from '#/desks/mandi/rules/lotForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Words } from '#/ui/Words'
import { Vehicle } from './Vehicle'

interface LotFieldsProps {
  form: DeskForm<typeof LOT>
  /** The arrival day of a lot cannot change. */
  day?: string
}

/**
 * The weight rules give an untranslated problem or null; the boxes get it translated, or undefined
 * where there is none.
 */
const said = (problem: string | null): string | undefined => (problem ? tr(problem) : undefined)

/** The form of an arrival, for a new one and for a change. */
export function LotFields({ form, day }: LotFieldsProps) {
  const { produce } = form.values
  // Empty until a produce is picked, and also for a produce without a unit. The hints then drop
  // their 'In {0}' part, and a picked produce without a unit gets the NO_UNIT warning.
  const unit = produce?.unit ?? ''
  // One call gives them all, so the net, the bag weight in the hint and the problems belong to the
  // same values.
  const { net, bardana, tareProblem, netProblem, cutProblem } = weightsOf(form.values)
  // netQty is false once the bag weight is known, and that picks the read-only line over the box
  // further down. In all three boxes a problem from the form itself goes before one from
  // weightsOf, as `??` reaches the second when the first is null or undefined.
  const [tare, netQty, sampleCut] = [
    form.of('tarePerBagGm'),
    bardana === null && form.of('netQty'),
    form.of('sampleCut'),
  ]
  // Whether day is given decides how the arrival day is shown: undefined brings the date picker, a
  // day brings plain text with the reason under it.
  return (
    <>
      <GuideAnchor id="mandi.farmer">
        <PartyField farmer {...form.of('contactId')} />
      </GuideAnchor>
      <Card>
        <GuideAnchor id="mandi.produce">
          <ProducePick {...form.of('produce')} hint={tr('Wheat, onion, cotton…')} />
          {produce && (
            <Words tone={unit ? 'quiet' : 'danger'}>
              {unit ? trf('weighed and sold in {0}', unit) : trf(NO_UNIT, produce.name)}
            </Words>
          )}
        </GuideAnchor>
        {day === undefined ? (
          <DatePick {...form.of('arrivalDate')} />
        ) : (
          <>
            <KV label={tr('Arrival day')} value={fmtDay(day)} />
            <Words tone="quiet">{tr('The arrival day of a lot cannot change.')}</Words>
          </>
        )}
        <Boxes of={form} names={['bags']} />
        <TextBox
          {...form.of('grossQty')}
          hint={
            unit ? trf('In {0}, with the bags (optional)', unit) : tr('With the bags (optional)')
          }
        />
        <TextBox
          {...tare}
          problem={tare.problem ?? said(tareProblem)}
          hint={
            bardana === null
              ? tr('Optional: the empty bag (bardana) weight, taken off the gross')
              : trf('Bags weigh {0} {1}: the net is worked out for you', bardana, unit)
          }
        />
        {netQty ? (
          <TextBox
            {...netQty}
            guide="mandi.netQty"
            problem={netQty.problem ?? said(netProblem)}
            hint={
              unit
                ? trf('In {0}: what is sold at the auction', unit)
                : tr('What is sold at the auction')
            }
          />
        ) : (
          <KV strong label={tr('Net weight')} value={`${net} ${unit}`} />
        )}
        <Vehicle form={form} />
        <TextBox {...form.of('moisturePct')} hint={tr('Optional')} />
        <TextBox
          {...sampleCut}
          problem={sampleCut.problem ?? said(cutProblem)}
          hint={unit ? trf('In {0}, optional', unit) : tr('Optional')}
        />
        <TextBox {...form.of('grade')} hint={tr('Optional, like A or FAQ')} />
        <Boxes of={form} names={['notes']} />
      </Card>
      <Words tone="quiet">
        {tr("The produce is the farmer's: no stock moves when you save or sell it.")}
      </Words>
      <FormFoot form={form} label={tr('Save lot')} guide="mandi.saveLot" />
    </>
  )
}
