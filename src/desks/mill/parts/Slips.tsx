/*
 * Runs the weighbridge register, where a truck's loaded and empty weights end up on one slip. A
 * new slip needs just one of the two weighings; while the other is wanted, the slip's card carries
 * a small form for it. Net weight, quintals and bags are shown as they were read and are not
 * worked out here. The chips at the top narrow the list to goods coming in or going out.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { PartyField } from '#/desks/kit/PartyField'
import { Register } from '#/desks/kit/Register'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import {
  cancelSlip,
  createSlip,
  listSlips,
  type MillSlip,
  slipPdfSource,
  weighSlip,
} from '#/desks/loads/client'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { SLIP, WEIGHING } from '../rules/boxes'
import { slipTag, weightText, weighWord } from '../rules/words'

/**
 * ALL exists only for the chips; the read gets undefined in its place.
 */
type Way = 'ALL' | 'IN' | 'OUT'

/** The weighbridge: each truck is weighed loaded and empty, on one slip. */
export function Slips() {
  // The choice goes both into the read and into the register's question, and the two have to stay
  // together when a filter is added.
  const [way, setWay] = useState<Way>('ALL')
  return (
    <Register
      read={() => listSlips(way === 'ALL' ? undefined : way)}
      question={[way]}
      add={{ label: tr('New weighbridge slip'), form: <NewSlip /> }}
      top={
        <Chips<Way>
          options={[
            ['ALL', tr('All')],
            ['IN', tr('Grain coming in')],
            ['OUT', tr('Goods going out')],
          ]}
          value={way}
          onChange={setWay}
        />
      }
      empty={{ of: 'lorry', title: tr('No weighbridge slips yet.') }}
      renderSummary={({ inKg, outKg }) => (
        <Note>
          {trf(
            'Net weight of the complete slips shown: in {0} kg, out {1} kg.',
            weightText(inKg),
            weightText(outKg),
          )}
        </Note>
      )}
      renderEntry={(slip) => <SlipCard key={slip.id} slip={slip} />}
    />
  )
}

/**
 * Opens a slip with the first weighing. The direction decides which side the party is picked from:
 * goods coming in are a vendor's, anything else a customer's. The box for a typed name is drawn
 * only while no party is picked.
 */
function NewSlip() {
  const { online } = useConnection()
  const form = useDeskForm({
    sends: 'POST /manufacturing/mill/slips',
    record: 'new',
    fields: SLIP,
    start: { weighedOn: todayIso() },
    keeps: ['direction', 'weighedOn', 'bagKg'],
    doing: tr('make weighbridge slips'),
    // A slip needs an owner, picked or typed, and at least one weight. Either weight will do,
    // because a truck may come loaded or empty: 0 typed as a number would count as missing.
    check: ({ party, partyName, grossKg, tareKg }) => {
      if (!party && !partyName) return tr('Say whose goods these are')
      return grossKg || tareKg ? null : tr('Give the first weighing in kg')
    },
    // Sends either the picked party or the typed name, never both. If a name was typed and a party
    // picked afterwards, the name is dropped here although the form may still hold it.
    send: ({ party, partyName, ...slip }, keyed) =>
      createSlip({ ...slip, ...(party ? { contactId: party } : { partyName }) }, keyed),
    tell: ({ number, vehicleNo }) => `${number}, ${vehicleNo}`,
  })
  return (
    <>
      <Boxes of={form} names={['direction', 'vehicleNo', 'material']} />
      <PartyField
        {...form.of('party')}
        side={form.values.direction === 'IN' ? 'VENDOR' : 'CUSTOMER'}
        canEmpty
      />
      {!form.values.party && <Boxes of={form} names={['partyName']} />}
      <Boxes of={form} names={['weighedOn', 'grossKg', 'tareKg', 'bagKg']} />
      <Words tone="quiet">
        {tr(
          'A truck is weighed twice, loaded and empty. Give the first weighing now and the second when the truck comes back; the net weight is worked out when both are in.',
        )}
      </Words>
      {!online && <Words>{tr('Needs the internet: the slip gets its number online')}</Words>}
      <FormFoot form={form} label={tr('Save slip')} />
    </>
  )
}

/**
 * One slip, closed until its line is pressed. The second weighing is offered on a closed card too,
 * as long as next names one, so that a returning truck is dealt with quickly. Cancelling is
 * possible in every status but CANCELLED, also after both weighings.
 */
function SlipCard({ slip }: { slip: MillSlip }) {
  // The net weight can be empty while a weighing is still to come; the line then goes without it,
  // and quintals and bags stay hidden. A bag count of 0 is not shown either.
  const { id, number, vehicleNo, direction, status, netKg, bags, next } = slip
  const [isOpen, setOpen] = useState(false)
  return (
    <Card gap={6}>
      <Line
        first
        title={`${dotted([number, vehicleNo])} (${direction === 'IN' ? trc('slip', 'in') : trc('slip', 'out')})`}
        sub={dotted([
          netKg && `${weightText(netKg)} kg`,
          fmtDay(slip.weighedOn),
          slip.partyName,
          slip.material,
        ])}
        tag={slipTag(status)}
        onPress={() => setOpen(!isOpen)}
      />
      {next && <SecondWeighing id={id} next={next} />}
      {isOpen && (
        <>
          <KV label={tr('Loaded kg')} value={weightText(slip.grossKg)} />
          <KV label={tr('Empty kg')} value={weightText(slip.tareKg)} />
          <KV strong label={tr('Net kg')} value={weightText(netKg)} />
          {netKg && (
            <Words tone="quiet">
              {dotted([
                `${tr('Quintals')} ${slip.quintals ?? '—'}`,
                bags ? `${tr('Bags')} ${bags}` : null,
              ])}
            </Words>
          )}
          <ShareSlip name={number} source={() => slipPdfSource(id)} />
          {status !== 'CANCELLED' && (
            <CancelWithReason
              label={tr('Cancel')}
              question={tr('Why is this slip cancelled?')}
              least={3}
              most={240}
              sends={`POST /manufacturing/mill/slips/${id}/cancel`}
              doing={tr('make weighbridge slips')}
              send={(reason, keyed) => cancelSlip(id, reason, keyed)}
              onSaved={() => undefined}
            />
          )}
        </>
      )}
    </Card>
  )
}

/**
 * Takes the weighing that is still wanted. next only words the label, as loaded or empty.
 */
function SecondWeighing({ id, next }: { id: string; next: 'GROSS' | 'TARE' }) {
  const form = useDeskForm({
    sends: `POST /manufacturing/mill/slips/${id}/weigh`,
    fields: WEIGHING,
    doing: tr('make weighbridge slips'),
    // Only the slip's id and the kg are sent, not which weighing it is, so the label must come
    // from the slip's own next value.
    send: ({ kg }, keyed) => weighSlip(id, kg, keyed),
    onSaved: () => undefined,
  })
  return (
    <>
      <TextBox {...form.of('kg')} label={`${weighWord(next)} (kg)`} />
      <FormFoot form={form} kind="ghost" label={tr('Take the second weighing')} />
    </>
  )
}
