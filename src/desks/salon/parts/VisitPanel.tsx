/*
 * Records one sitting and, unless told otherwise, asks for its bill. The form starts from the
 * appointment, if there is one, and holds the client, the service lines, the note and the tip. The
 * client's record is loaded once a client is chosen, and its passes are matched to the lines to
 * see which of them a session pays for. The stylists named on the lines decide who can share the
 * tip. `splitOf` works out the shares both for the check and for the request, so the two cannot
 * differ.
 */
import { useServices } from '#/billing/services'
import { rupeesToPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { money } from '#/desks/kit/rules/fields'
import { ServicePick } from '#/desks/kit/ServicePick'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { salonClient, salonVisit } from '../client'
import { STYLIST, VISIT } from '../rules/boxes'
import {
  bpsToPercent,
  peopleOn,
  type SalonAppointment,
  type SalonClientRecord,
  type SalonPass,
  sessionsFor,
  type VisitLine,
} from '../rules/salon'
import { passLeft, passTitle } from './PassCard'

const SHARE = money(trk('Tip share'))

type Shares = Readonly<Record<string, string>>

/** What each of those who did the work gets; null where nothing is typed, and all share alike. */
function splitOf(people: readonly string[], shares: Shares | null) {
  // Goes by the people on the lines, not by the keys of `shares`: an amount typed for a stylist
  // who is no longer named is ignored.
  const typed = people.map((name) => shares?.[name]?.trim() ?? '')
  // One person gets the whole tip, so there is nothing to split.
  if (people.length < 2 || typed.every((text) => text === '')) return null
  return people.map((name, at) => {
    const text = typed[at] ?? ''
    // Once one share is typed, an empty one counts as 0 and not as an equal part. `rupeesToPaise`
    // may give null for text it cannot read, which `check` deals with.
    return { name, paise: text === '' ? 0 : rupeesToPaise(text) }
  })
}

/** One sitting: who did what, what to remember, the tip, and its bill. */
export function VisitPanel({ appointment }: { appointment: SalonAppointment | null }) {
  const openBill = useOpenBill()
  const services = useServices()
  // An appointment without a `contactId` starts with no client, since a visit is saved under one;
  // the name and phone that were booked go to `CustomerField` as `known`. The booked service
  // becomes the first line, and its stylist is left out when null because `VisitLine` has no null
  // there.
  const form = useDeskForm({
    sends: 'POST /salon/sittings',
    record: appointment?.id ?? 'new',
    fields: VISIT,
    start: {
      client: appointment?.contactId
        ? { serverId: appointment.contactId, name: appointment.clientName }
        : null,
      lines: appointment?.serviceItemId
        ? [
            {
              serviceItemId: appointment.serviceItemId,
              ...(appointment.stylist && { stylist: appointment.stylist }),
            },
          ]
        : null,
    },
    doing: tr('save visits'),
    check: ({ lines, tipPaise, shares }) => {
      if (!lines || lines.length === 0) return tr('Add a service.')
      // Without a tip the shares do not matter, so old text in them cannot block the save.
      const split = tipPaise ? splitOf(peopleOn(lines), shares) : null
      if (!split) return null
      // A share that could not be read turns the sum into NaN, which equals no tip, so it is
      // refused. For a tip of 10000 paise, "60" and "40" pass as 6000 + 4000, while "60" and an
      // empty box make 6000 and do not.
      const sum = split.reduce((total, { paise }) => total + (paise ?? Number.NaN), 0)
      return sum === tipPaise
        ? null
        : tr('The tip shares must add up to the tip. Leave them empty to share equally.')
    },
    send: ({ client, lines, shares = null, tipPaise, ...visit }, keyed, _values, as) => {
      const split = tipPaise ? splitOf(peopleOn(lines), shares) : null
      // Tip, split and appointment are left out when there are none, instead of being sent empty.
      // Only "ALONE", from the second button, turns the bill off. The main button asks for one
      // even where sessions pay for everything.
      return salonVisit(
        {
          ...visit,
          contactId: client.serverId,
          lines,
          ...(tipPaise && { tipPaise }),
          ...(split && { tipSplit: split.map(({ name, paise }) => ({ name, paise: paise ?? 0 })) }),
          ...(appointment && { day: appointment.day, appointmentId: appointment.id }),
          makeBill: as !== 'ALONE',
        },
        keyed,
      )
    },
    onSaved: ({ invoiceId }, close) => {
      close()
      // The answer may hold no invoice, as for a visit saved without a bill; then closing the
      // panel is all that happens.
      if (invoiceId) openBill(invoiceId)
    },
  })
  const client = form.of('client')
  const lines = form.of('lines')
  const shares = form.of('shares')
  const all = lines.value ?? []
  const people = peopleOn(all)
  const { tipPaise } = form.values
  const contactId = client.value?.serverId
  // No client means no loader, so nothing is fetched. `contactId` is the dependency, so choosing
  // someone else loads that person's record.
  const { data: file } = useLoad(contactId ? () => salonClient(contactId) : null, [contactId])
  // Entry `at` belongs to line `at`. It is worked out anew on each render, so removing a line
  // frees its session: with one session left and two lines of that service, the first has the pass
  // and the second null. A line put on the bill keeps its entry, so the choice stays on show and
  // can be taken back.
  const sessions = sessionsFor(all, file?.passes ?? [])
  // The length is tested because `every` is true for an empty list, which would call a visit
  // without services paid.
  const isPaid = all.length > 0 && all.every(({ isCharged }, at) => sessions[at] && !isCharged)
  // Mostly one of them does all of it. Left empty, the box would earn nobody anything.
  const stylist = all.at(-1)?.stylist ?? appointment?.stylist
  // A name that was cleared on the last line is empty text, which `??` keeps. The next line then
  // starts without a stylist and does not go back to the booked one.
  const sameStylist = stylist ? { stylist } : {}
  // A null line removes the row. `with` and `toSpliced` return new arrays, so the list held by the
  // form is not changed in place.
  const change = (at: number, line: VisitLine | null) =>
    lines.onChange(line ? all.with(at, line) : all.toSpliced(at, 1))
  // The cards are keyed by position, because lines have no id and the same service may be added
  // twice. The share boxes can use the name as key, since `peopleOn` gives each name once.
  return (
    <>
      <FormLabel>{tr('Client')}</FormLabel>
      <CustomerField
        value={client.value}
        onChange={client.onChange}
        disabled={form.busy}
        known={appointment ? { name: appointment.clientName, phone: appointment.phone } : undefined}
      />
      {client.problem !== undefined && <Words tone="danger">{client.problem}</Words>}
      {client.value && file && <Known file={file} />}
      <ServicePick
        label={tr('Add a service')}
        hint={tr('— pick a service —')}
        value={null}
        onChange={(id) => id && lines.onChange([...all, { serviceItemId: id, ...sameStylist }])}
        problem={lines.problem}
      />
      {all.map((line, at) => (
        <Card key={at} gap={6}>
          <KV
            strong
            label={services?.find(({ id }) => id === line.serviceItemId)?.name ?? tr('Service')}
            value=""
          />
          <TextBox
            label={tr('Stylist')}
            value={line.stylist ?? ''}
            onChange={(stylist) => change(at, { ...line, stylist })}
            field={STYLIST}
          />
          {sessions[at] && (
            <PaidBefore
              pass={sessions[at]}
              isCharged={line.isCharged ?? false}
              onChange={(isCharged) => change(at, { ...line, isCharged })}
            />
          )}
          <Btn
            // Pressed twice, it takes one row.
            key={all.length}
            kind="ghost"
            label={tr('Remove')}
            onPress={() => change(at, null)}
          />
        </Card>
      ))}
      <Boxes of={form} names={['note', 'tipPaise']} />
      {tipPaise !== null && tipPaise > 0 && (
        <>
          <Words tone="quiet">{tr('It is shared equally between the people named above.')}</Words>
          <Words tone="quiet">
            {tr(
              'Did it come by UPI or card, together with the bill? Take only the bill\'s sum as its payment, and record the tip under Expenses, "Money in (not sales)". Once you pay it out, it is an expense.',
            )}
          </Words>
          {people.length > 1 &&
            people.map((name) => (
              <TextBox
                key={name}
                label={`${name} - ${tr('Tip share')}`}
                value={shares.value?.[name] ?? ''}
                onChange={(text) => shares.onChange({ ...shares.value, [name]: text })}
                field={SHARE}
              />
            ))}
        </>
      )}
      <FormFoot form={form} label={isPaid ? tr('Save the visit') : tr('Make the bill')}>
        {!isPaid && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Save the visit without a bill')}
            disabled={form.busy}
            onPress={() => form.save('ALONE')}
          />
        )}
      </FormFoot>
      <Note>
        {tr(
          'The price follows your rate card and the client’s member discount. The bill is a draft: check it and issue it.',
        )}
      </Note>
    </>
  )
}

/**
 * `pass` is the one `sessionsFor` gave to the line. With `isCharged` false the session is used;
 * with true the line goes on the bill.
 */
interface PaidBeforeProps {
  pass: SalonPass
  isCharged: boolean
  onChange: (isCharged: boolean) => void
}

/** A session pays for the service, unless somebody says otherwise. */
const PaidBefore = ({ pass, isCharged, onChange }: PaidBeforeProps) => (
  <Chips
    options={[
      ['SESSION', trf('1 session of {0}', passTitle(pass))],
      ['BILL', tr('Put it on the bill')],
    ]}
    value={isCharged ? 'BILL' : 'SESSION'}
    onChange={(chosen) => onChange(chosen === 'BILL')}
  />
)

/** What the stylist should know before the first cut. */
function Known({ file }: { file: SalonClientRecord }) {
  const { tier, lastVisit, allergy, notes, passes, sittings } = file
  // The allergy has a line of its own in the danger tone, apart from the quiet facts. Open passes
  // are listed whatever they are for, so one shown here need not match a service of this visit.
  return (
    <>
      {allergy && <Words tone="danger">{`${tr('Allergies')}: ${allergy}`}</Words>}
      <Words>
        {dotted([
          tier && trf('{0}: {1}% off', tier.name, bpsToPercent(tier.discountBps)),
          lastVisit ? trf('Last visit {0}', fmtDay(lastVisit)) : tr('First visit'),
          notes,
          sittings[0]?.note,
        ])}
      </Words>
      {/* What is paid for already is not billed again. */}
      {passes
        .filter(({ open }) => open)
        .map((pass) => (
          <Words key={pass.id} tone="success">
            {dotted([passTitle(pass), passLeft(pass)])}
          </Words>
        ))}
    </>
  )
}
