/*
 * Shows the record of one client and lets the desk change it: details, touch-ups, passes and kept
 * visits. ClientPage loads the record by id and hands pieces of it down; File and EditVisit each
 * start a form of their own from those pieces and send their own request. The visit list shares
 * one open-form state, so at most one visit is being edited at a time. A visit not marked paid
 * also offers its bill.
 */
import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { BillButton } from '#/desks/kit/BillButton'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { CloseForm } from '#/desks/kit/useDeed'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Here } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  salonBillSitting,
  salonClient,
  salonSaveClient,
  salonSaveSitting,
  salonSetup,
} from '../client'
import { CLIENT, KEPT_VISIT, STYLIST } from '../rules/boxes'
import { bpsToPercent, type SalonClientRecord, type SalonVisit } from '../rules/salon'
import { passNow, passTitle } from './PassCard'
import { TouchUpList } from './TouchUps'

/** The salon's file on one client. */
export function ClientPage({ id }: { id: string }) {
  // The id is the dependency: another client in the same place brings a new request. What is
  // inside Answer is built from the loaded record, so the forms below have their starting values
  // from the first render.
  const load = useLoad(() => salonClient(id), [id])
  return (
    <Answer load={load}>
      {(client) => (
        <>
          <Section>{client.name}</Section>
          <Note>
            {dotted([
              client.phone,
              client.lastVisit
                ? trf('Last visit {0}', fmtDay(client.lastVisit))
                : tr('No visit yet'),
            ])}
          </Note>
          {client.allergy && <Words tone="danger">{`${tr('Allergies')}: ${client.allergy}`}</Words>}
          <File id={id} client={client} />
          <TouchUpList items={client.touchUps} today={todayIso()} />
          {client.passes.length > 0 && (
            <>
              <Section>{tr('Packages & wallet')}</Section>
              <Card gap={6}>
                {client.passes.map((pass) => (
                  <KV key={pass.id} label={passTitle(pass)} value={passNow(pass)} />
                ))}
              </Card>
            </>
          )}
          <Section>{tr('Visits')}</Section>
          {client.sittings.length === 0 && <Note>{tr('No visit has been kept yet.')}</Note>}
          <Sittings sittings={client.sittings} />
        </>
      )}
    </Answer>
  )
}

interface FileProps {
  id: string
  client: SalonClientRecord
}

/**
 * Gender, hair length, tier and notes are one form with one foot, though the tier is drawn by hand
 * between the boxes because its choices come from the salon's setup.
 */
function File({ id, client }: FileProps) {
  // Loaded apart from the client, so the form need not wait for it. Until setup is there, the
  // client's own tier is the only one offered, and its chip can already show as chosen.
  const { data: setup } = useLoad(salonSetup, [])
  const form = useDeskForm({
    sends: `PUT /salon/clients/${id}`,
    fields: CLIENT,
    start: {
      gender: client.gender ?? '',
      hairLength: client.hairLength ?? '',
      tierId: client.tier?.id ?? '',
      notes: client.notes,
    },
    doing: tr('change clients'),
    // The form keeps 'nothing chosen' as an empty string, which is also the value of the '— none
    // —' chip, while the request carries null for it. So picking none for a client with a tier
    // sends tierId: null and takes the tier away. Notes go as they are, even when empty.
    send: ({ gender, hairLength, tierId, notes }, keyed) =>
      salonSaveClient(
        id,
        {
          gender: gender || null,
          hairLength: hairLength || null,
          tierId: tierId || null,
          notes,
        },
        keyed,
      ),
    // This form stands open on the page for good, so there is nothing to close after a save.
    onSaved: () => undefined,
  })
  // The filter compares with the form's present value, not with the saved record. Say tier A is
  // active and B is switched off: a client on B sees both, but once A is picked, B drops out of
  // the chips.
  const tier = form.of('tierId')
  // One that was switched off stays with those who have it.
  const tiers = (setup?.tiers ?? (client.tier ? [client.tier] : [])).filter(
    ({ id: tierId, isActive }) => isActive || tierId === tier.value,
  )
  return (
    <>
      <Boxes of={form} names={['gender', 'hairLength']} />
      <FormLabel>{tr('Member tier')}</FormLabel>
      <Chips
        options={[
          ['', tr('— none —')],
          ...tiers.map(
            ({ id: tierId, name, discountBps }) =>
              [tierId, dotted([name, `${bpsToPercent(discountBps)}%`])] as const,
          ),
        ]}
        value={tier.value}
        onChange={tier.onChange}
      />
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} />
    </>
  )
}

/**
 * Each visit is a row with either its buttons or its edit form, never both, so a bill cannot be
 * made from a row whose note is being edited.
 */
function Sittings({ sittings }: { sittings: readonly SalonVisit[] }) {
  // openId holds a single visit id: opening another visit's form takes the place of the one
  // before. Here and CloseForm wrap the whole list because any row may hold that form.
  const { place, openId, toggle, close } = useOpenForm()
  return (
    <Here value={place}>
      <CloseForm value={close}>
        {sittings.map((visit) => (
          <DocRow
            key={visit.id}
            title={fmtDay(visit.day)}
            sub={visit.services
              .map(({ name, stylist }) => (stylist ? `${name} (${stylist})` : name))
              .join(', ')}
          >
            {visit.note ? <Note>{visit.note}</Note> : null}
            {openId === visit.id ? (
              <EditVisit visit={visit} onToggle={() => toggle(visit.id)} />
            ) : (
              <BtnRow>
                {!visit.isPaid && (
                  <BillButton
                    item={visit}
                    label={tr('Make the bill')}
                    sends={`POST /salon/sittings/${visit.id}/bill`}
                    make={(keyed) => salonBillSitting(visit.id, keyed)}
                  />
                )}
                <Btn
                  flex={1}
                  kind="ghost"
                  label={tr('Edit note')}
                  onPress={() => toggle(visit.id)}
                />
              </BtnRow>
            )}
          </DocRow>
        ))}
      </CloseForm>
    </Here>
  )
}

interface EditVisitProps {
  visit: SalonVisit
  /**
   * Puts the buttons back in place of the form without sending anything.
   */
  onToggle: () => void
}

/**
 * The stylist boxes are matched to the services by position alone, so both lists must keep the
 * same order and length.
 */
function EditVisit({ visit: { id, note, services }, onToggle }: EditVisitProps) {
  const form = useDeskForm({
    sends: `PATCH /salon/sittings/${id}`,
    fields: KEPT_VISIT,
    start: { note, stylists: services.map(({ stylist }) => stylist ?? '') },
    doing: tr('change notes'),
    // The note always goes with the request: if the form hands over none, the one already kept is
    // sent again. Stylists are left out altogether when the form has no list of them.
    send: ({ note: typed = note, stylists }, keyed) =>
      salonSaveSitting(id, { note: typed, ...(stylists && { stylists }) }, keyed),
  })
  const stylists = form.of('stylists')
  // One entry for each service, '' where nobody is named. with() returns a changed copy and leaves
  // the form's own array alone: typing B in the second box turns ['A', ''] into ['A', 'B']. It
  // throws for a position that does not exist, so the list has to start with a place for every
  // service.
  const all = stylists.value ?? []
  return (
    <>
      {services.map(({ name }, at) => (
        <TextBox
          key={at}
          label={`${name} - ${tr('Stylist')}`}
          value={all[at] ?? ''}
          onChange={(stylist) => stylists.onChange(all.with(at, stylist))}
          field={STYLIST}
        />
      ))}
      <Boxes of={form} names={['note']} />
      <FormFoot form={form}>
        <Btn flex={1} kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onToggle} />
      </FormFoot>
    </>
  )
}
