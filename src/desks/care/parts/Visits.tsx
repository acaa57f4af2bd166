/*
 * Lists the visits of a plan as cards, records, moves or skips a planned one, and makes one bill
 * for several that are done. isBillable ties the parts together: it decides which cards get a tick
 * row and whether the bill part is drawn, and it is handed to usePicks. Visits holds two shared
 * states, the id of the open form and the picks, which the tick rows change and OneBill sends.
 * RecordVisit writes a single visit through completeCareVisit, while OneBill passes picks.clear
 * on, to run once the bill is made.
 */
import { useState } from 'react'
import { Text, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PickedBill } from '#/desks/kit/PickedBill'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { usePicks } from '#/desks/kit/usePicks'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Here } from '#/ui/page/leaving'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { billCareVisits, completeCareVisit } from '../client'
import { RECORDED } from '../rules/boxes'
import { type CarePlan, type CareVisit, gstOnTop } from '../rules/plan'
import type { CareSection } from '../rules/sections'

/**
 * An invoiceId alone bars a visit, even when its bill is still a draft, so it is not offered for a
 * second one. isUnbilled in the plan rules differs: there a plan with a draft still counts as
 * unbilled.
 */
const isBillable = ({ status, invoiceId }: CareVisit): boolean => status === 'DONE' && !invoiceId

interface VisitsProps {
  section: CareSection
  plan: CarePlan
}

/** What was done, what is planned, and one bill for several visits. */
export function Visits({ section, plan }: VisitsProps) {
  const { visits = [], status } = plan
  // openId is one id for the whole list, so opening another visit's form takes the place of the
  // first.
  const { place, openId, toggle, close } = useOpenForm()
  const picks = usePicks<CareVisit>(visits, plan.id, isBillable)
  return (
    <Here value={place}>
      <CloseForm value={close}>
        {visits.map((visit) => (
          <Card key={visit.id} gap={6}>
            <Head
              visit={visit}
              isPicked={picks.picked.some(({ id }) => id === visit.id)}
              onToggle={() => picks.toggle(visit)}
            />
            <KV
              label={fmtDay(visit.doneOn ?? visit.plannedOn)}
              value={dotted([
                visit.ratePaise !== null && priceText(visit.ratePaise, visit),
                visit.invoiceId && trc('sale', 'Billed'),
              ])}
            />
            {visit.note ? <Note>{visit.note}</Note> : null}
            {visit.status === 'PLANNED' && status === 'OPEN' && (
              <>
                {visit.id === openId ? (
                  <RecordVisit section={section} visit={visit} onToggle={() => toggle(visit.id)} />
                ) : (
                  <Btn kind="ghost" label={tr('Record')} onPress={() => toggle(visit.id)} />
                )}
              </>
            )}
          </Card>
        ))}
      </CloseForm>
      {visits.some(isBillable) && (
        <OneBill plan={plan} picked={picks.picked} onMade={picks.clear} />
      )}
    </Here>
  )
}

/**
 * The rate is the one the visit itself carries, not that of the procedure list, so a later change
 * of the list does not alter this text. At 90000 paise and a gstRateBps of 1800 the GST part is
 * 16200. The caller leaves out visits whose price is null.
 */
function priceText(ratePaise: number, visit: CareVisit): string {
  const gstPaise = gstOnTop(ratePaise, visit)
  const price = formatPaise(ratePaise)
  return gstPaise > 0 ? trf('{0} + {1} GST', price, formatPaise(gstPaise)) : price
}

/**
 * Whatever is neither planned nor done reads as skipped, so a new status needs its own branch
 * here.
 */
const statusWord = ({ status }: CareVisit): string =>
  status === 'PLANNED' ? tr('Planned') : status === 'DONE' ? tr('Done') : tr('Skipped')

interface HeadProps {
  visit: CareVisit
  isPicked: boolean
  onToggle: () => void
}

function Head({ visit, isPicked, onToggle }: HeadProps) {
  // This hook has to stay above the early return: a visit can stop being billable while its card
  // stays on the page, and React needs the same hooks in each render.
  const t = useTheme()
  const words = dotted([`${visit.seq}. ${visit.procedure}`, visit.toothNo])
  // A billed visit also lands here and reads as done; the word for billed stands in the row below,
  // drawn by Visits.
  if (!isBillable(visit)) return <KV strong label={words} value={statusWord(visit)} />
  return (
    <PickRow on={isPicked} onToggle={onToggle} label={words}>
      <View style={{ flex: 1 }}>
        <Text style={{ fontFamily: fonts.semibold, fontSize: textSize.body, color: t.textPrimary }}>
          {words}
        </Text>
      </View>
    </PickRow>
  )
}

interface RecordVisitProps {
  section: CareSection
  visit: CareVisit
  onToggle: () => void
}

function RecordVisit({
  section,
  visit: { id, seq, procedure, toothNo, plannedOn },
  onToggle,
}: RecordVisitProps) {
  // plannedOn starts as the visit's present day because a difference from it is what turns the
  // save into a move.
  const form = useDeskForm({
    sends: `POST /care/visits/${id}/complete`,
    fields: RECORDED,
    start: { plannedOn, doneOn: todayIso(), toothNo },
    doing: tr('record visits'),
    // One send serves three deeds, and the order of the tests matters. A changed day comes first:
    // moving from the 10th to the 12th sends just the new day with the status PLANNED, without
    // note or tooth. Then SKIPPED sends at most the note, and what remains is done, with its day,
    // tooth and note. A planned day left undefined counts as unchanged, and a missing doneOn
    // becomes today.
    send: ({ plannedOn: day = plannedOn, doneOn = todayIso(), ...visit }, keyed, _values, as) =>
      completeCareVisit(
        id,
        day !== plannedOn
          ? { status: 'PLANNED', plannedOn: day }
          : as === 'SKIPPED'
            ? { status: 'SKIPPED', ...(visit.note && { note: visit.note }) }
            : { status: 'DONE', doneOn, ...visit },
        keyed,
      ),
  })
  // Whoever types the new day and saves would otherwise have a visit that is done today.
  const isMoved = (form.values.plannedOn ?? plannedOn) !== plannedOn
  // The word given to form.save reaches send as its last argument, which is how a skip is told
  // from a plain save. The button is drawn only while the day is unchanged, since send would take
  // a changed day for a move.
  const skip = () =>
    confirm(
      tr('Skip this visit?'),
      `${seq}. ${procedure}`,
      tr('Skip this visit'),
      () => form.save('SKIPPED'),
      true,
    )
  // With a changed day the boxes for the done day, tooth and note disappear, because a move sends
  // none of them.
  return (
    <>
      <Section>{tr('Record this visit')}</Section>
      <Boxes of={form} names={['plannedOn']} />
      {isMoved ? (
        <FormFoot form={form} label={tr('Move the visit')} />
      ) : (
        <>
          <Boxes of={form} names={section === 'dental' ? ['doneOn', 'toothNo'] : ['doneOn']} />
          <Boxes of={form} names={['note']} />
          <FormFoot form={form} label={tr('Save the visit')}>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Skip this visit')}
              disabled={form.busy}
              onPress={skip}
            />
          </FormFoot>
        </>
      )}
      <Btn kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onToggle} />
    </>
  )
}

interface OneBillProps {
  plan: CarePlan
  picked: readonly CareVisit[]
  onMade: () => void
}

function OneBill({ plan, picked, onMade }: OneBillProps) {
  const { id, contactId, patientName, phone } = plan
  // Stays null where the plan has its own contactId, as the field is not drawn then and
  // billCareVisits gets undefined for the customer. Without a contactId the button stays disabled
  // until a customer is chosen.
  const [customer, setCustomer] = useState<PartyPick | null>(null)
  return (
    <>
      <Section>{tr('Bill')}</Section>
      <Note>
        {tr('Tick the visits that are done and not billed, then make one bill for them.')}
      </Note>
      {!contactId && (
        <CustomerField
          value={customer}
          onChange={setCustomer}
          onEmpty={() => setCustomer(null)}
          known={{ name: patientName, phone }}
        />
      )}
      <BtnRow>
        <PickedBill
          picked={picked}
          label={trk('Make one bill for {0} visits')}
          sends={`POST /care/plans/${id}/bill`}
          make={(ids, keyed) => billCareVisits(id, ids, customer?.serverId, keyed)}
          disabled={picked.length === 0 || (!contactId && !customer)}
          onMade={onMade}
        />
      </BtnRow>
    </>
  )
}
