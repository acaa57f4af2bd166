/*
 * Makes a patti for one farmer from his sold lots. The outer component loads the farmer, and Draft
 * holds the form, with every waiting lot ticked at the start. On each render the form's values
 * become a request body, which is sent for a preview once it is complete enough; the same body is
 * what saving sends. The button opens only when the preview covers each ticked lot and reports no
 * problem, or when an earlier answer was lost.
 */
import { formatPaise } from '#/billing/units'
import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createMandiPatti, getMandiFarmer } from '#/desks/mandi/client'
import { PATTI, pattiBody } from '#/desks/mandi/rules/pattiForm'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import { tr, trf } from '#/i18n/tr'
import { beganWith } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { DeductionRows } from './DeductionRows'
import { LotPicks } from './LotPicks'
import { PattiPreviewCard } from './PattiPreviewCard'
import { usePattiPreview } from './usePattiPreview'

interface PattiFormProps {
  farmerId: string
  onSaved: (id: string) => void
  onCharges: () => void
  onFarmer: () => void
}

/** Where there is no patti to make, his page is opened from here: advances are given before the harvest. */
export function PattiForm({ onFarmer, ...props }: PattiFormProps) {
  const load = useLoad(() => getMandiFarmer(props.farmerId), [props.farmerId])
  // While the first load runs this is true, so the button to his page does not flash up. It turns
  // false for an empty list, and also for a load that failed with no data, which leaves a way on
  // from the error.
  const hasLots = load.data ? load.data.lotsToSettle.length > 0 : load.error === undefined
  return (
    <>
      <Answer load={load}>{(farmer) => <Draft {...props} farmer={farmer} />}</Answer>
      {!hasLots && <Btn kind="ghost" label={tr("Farmer's page")} onPress={onFarmer} />}
    </>
  )
}

/**
 * Mounted only with a loaded farmer, so the form's start values can be taken from his lots
 * straight away.
 */
function Draft({
  farmerId,
  farmer,
  onSaved,
  onCharges,
}: Omit<PattiFormProps, 'onFarmer'> & { farmer: MandiFarmer }) {
  const { lotsToSettle: lots, toRecoverPaise } = farmer
  const form = useDeskForm({
    sends: 'POST /mandi/pattis',
    record: farmerId,
    fields: PATTI,
    start: { lotIds: lots.map(({ id }) => id), pattiDate: todayIso() },
    doing: tr('make the patti'),
    // Reads preview and patti, which are declared further down. That works because it runs on a
    // press, when the render has already set both; it must not be called during the render.
    send: (_, keyed) => {
      // Another phone may have changed the charges: the farmer gets what he was told, or it is looked at again.
      const seen = preview.data && String(preview.data.figures.netPaise)
      // The net shown on screen goes along as text, so 1250000 paise is '1250000'. Without preview
      // data there is nothing to pass.
      return createMandiPatti(patti, beganWith(seen, keyed))
    },
    tell: ({ number, netPaise }) => `${number} · ${formatPaise(netPaise)}`,
    onSaved: ({ id }) => onSaved(id),
  })
  const { values, isLost } = form
  const [lotIds, advance] = [form.of('lotIds'), form.of('advanceRecoveredPaise')]
  // Goes through the loaded lots, not the ticked ids, so an id that has left the list is not
  // counted as picked.
  const picked = lots.filter(({ id }) => lotIds.value?.includes(id))
  // A lot that another phone has settled meanwhile is in the list no more, nor in this patti.
  const stillThere = values.lotIds?.filter((id) => lots.some((lot) => lot.id === id)) ?? null
  // With A and B ticked and B gone from the list, the body holds A alone. After a lost answer the
  // values go in untouched, B included, so that the retry does not differ from the first request
  // just because the list was read again.
  const patti = pattiBody(farmerId, isLost ? values : { ...values, lotIds: stillThere })
  // A null advance is fine only when its box is blank. Text that yields no value holds the preview
  // back, so no figures are shown that ignore what was typed.
  const isRead =
    values.deductions !== null &&
    (values.advanceRecoveredPaise !== null || advance.value.trim() === '')
  // It may have been made already: reckoned again, its own lots would be missing.
  const isAsked = picked.length > 0 && isRead && !isLost
  // Passing null asks for no preview.
  const preview = usePattiPreview(isAsked ? patti : null)
  // The defaults stand in until figures arrive: no lots are reckoned then, so canMake stays false.
  const { lots: reckoned = [], problems = [], suggestedAdvancePaise = 0 } = preview.data ?? {}
  // The count guards against a preview that leaves a lot out: with 3 ticked and 2 reckoned, the
  // button stays shut.
  const canMake = isAsked && reckoned.length === picked.length && problems.length === 0

  // Built before the early return below because both ways out use it. A lost answer keeps the
  // button open although canMake is false then, so the same save can be pressed again.
  const foot = (
    <FormFoot
      form={form}
      label={tr('Make the patti')}
      guide="mandi.makePatti"
      disabled={!canMake && !isLost}
    />
  )
  if (lots.length === 0) {
    // Once it is made, no lot waits any more: its form still has to tell what became of it.
    if (isLost) return foot
    return <Note>{tr('This farmer has no sold lot waiting for a patti.')}</Note>
  }
  return (
    <>
      <Section>{trf('Patti for {0}', farmer.name)}</Section>
      <Section>{lotIds.label}</Section>
      <LotPicks
        lots={lots}
        picked={lotIds.value ?? []}
        onChange={lotIds.onChange}
        unsoldPart={values.unsoldPart}
      />
      {picked.some(({ status }) => status === 'PART_SOLD') && (
        <Card>
          <Boxes of={form} names={['unsoldPart']} />
          <Words tone="quiet">
            {tr("This patti pays for what was sold. The rest is still the farmer's.")}
          </Words>
        </Card>
      )}
      <Card gap={8}>
        <Boxes of={form} names={['pattiDate']} />
        <GuideAnchor id="mandi.deductions" style={{ gap: 8 }}>
          <DeductionRows {...form.of('deductions')} />
        </GuideAnchor>
        <TextBox
          {...advance}
          hint={trf('{0} of advances is left to recover', formatPaise(toRecoverPaise))}
        />
        {suggestedAdvancePaise > 0 && suggestedAdvancePaise !== values.advanceRecoveredPaise && (
          <Btn
            kind="ghost"
            label={trf('Take back {0} of the advance', formatPaise(suggestedAdvancePaise))}
            onPress={() => form.put({ advanceRecoveredPaise: suggestedAdvancePaise })}
          />
        )}
      </Card>
      <GuideAnchor id="mandi.patti">
        <Section>{tr('The patti')}</Section>
        {picked.length === 0 && <Note>{tr('Tick the lots that this patti pays for.')}</Note>}
        <Answer load={preview} rows={3}>
          {(figures) => <PattiPreviewCard preview={figures} onCharges={onCharges} />}
        </Answer>
      </GuideAnchor>
      {foot}
    </>
  )
}
