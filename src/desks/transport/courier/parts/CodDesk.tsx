/*
 * Shows the cash collected on delivery that still has to be handed on, and below it what was
 * handed on before. CodDesk reads the parcels under the "cod" filter and gives them to Waiting,
 * where rows are picked and a single form records one remittance for all the picked ones. HandedOn
 * makes its own separate read of past remittances, so the two halves do not wait for each other's
 * data.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useAside } from '#/desks/kit/useAside'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { usePicks } from '#/desks/kit/usePicks'
import { useWhole } from '#/desks/kit/useWhole'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { shownName } from '#/masters/parties/rules/partyName'
import { listCourierParcels, listCourierRemittances, remitCourierCod } from '../client'
import { HANDED_ON } from '../rules/boxes'
import type { CourierParcel } from '../rules/parcel'

/**
 * A function, so that the text is translated each time it is drawn. It serves both as the note on
 * top and as the body of the empty state.
 */
const heading = () =>
  tr('Cash collected from receivers, waiting to be handed on to the sender or the courier company.')

/** Other people's cash, until it is handed on. */
export function CodDesk({ onOpen }: { onOpen: (id: string) => void }) {
  const load = useWhole((page) => listCourierParcels({ status: 'cod', page }), [])
  return (
    <>
      <Note>{heading()}</Note>
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState title={tr('No cash is waiting to be handed on.')} body={heading()} />
          ) : (
            <Waiting parcels={items} onOpen={onOpen} />
          )
        }
      </Answer>
      <Section>{tr('Handed on so far')}</Section>
      <HandedOn />
    </>
  )
}

interface WaitingProps {
  parcels: readonly CourierParcel[]
  onOpen: (id: string) => void
}

function Waiting({ parcels, onOpen }: WaitingProps) {
  const { picked, toggle, clear } = usePicks<CourierParcel>(parcels, 'cod', () => true)
  const { first, more } = useFirst(parcels)
  // The one list behind the form's record, its check, the request and the count on the button, so
  // these agree on what is picked.
  const ids = picked.map(({ id }) => id)
  // The record is named by the picked ids, sorted so that the order of picking does not matter:
  // picking b and then a gives "a b", just as a and then b does. The ids are copied first because
  // `sort` works in place and would reorder the list that is sent.
  const form = useDeskForm({
    sends: 'POST /courier/remittances',
    record: [...ids].sort().join(' '),
    fields: HANDED_ON,
    keeps: ['toName'],
    doing: tr('hand cash on'),
    // With nothing picked the form stops here, before a remittance without parcels could be sent.
    check: () => (ids.length === 0 ? tr('Pick the parcels whose cash is handed on.') : null),
    send: (handed, keyed) => remitCourierCod({ ids, ...handed }, keyed),
    // The picks are dropped once the cash is recorded, so the same parcels do not stay chosen for
    // the next remittance.
    onSaved: () => clear(),
  })
  return (
    <>
      {first.map((parcel) => {
        // Pressing the row picks or unpicks the parcel; opening it has its own button, so looking
        // at a parcel leaves the picks alone.
        const isPicked = ids.includes(parcel.id)
        return (
          <DocRow
            key={parcel.id}
            title={dotted([parcel.number, shownName(parcel.consignorName)])}
            sub={parcel.deliveredAt ? fmtDay(parcel.deliveredAt) : undefined}
            amount={formatPaise(parcel.codCollectedPaise)}
            tag={
              isPicked ? { label: tr('Picked'), tone: 'done' } : { label: tr('Pick'), tone: 'off' }
            }
            onPress={() => toggle(parcel)}
            right={<Btn kind="ghost" label={tr('Parcel')} onPress={() => onOpen(parcel.id)} />}
          />
        )
      })}
      {more}
      <Boxes of={form} names={['toName', 'mode', 'reference']} />
      <FormFoot
        form={form}
        label={
          ids.length === 1
            ? trf('Hand on the cash of {0} parcel', 1)
            : trf('Hand on the cash of {0} parcels', ids.length)
        }
      />
    </>
  )
}

function HandedOn() {
  const data = useAside(listCourierRemittances)
  // Until the answer is there an empty list stands in, because this hook has to run on every
  // render, ahead of the early return below.
  const { first, more } = useFirst(data?.items ?? [])
  // Missing data does not equal 0, so the note appears only after an answer with no remittances,
  // not while the list is still being read.
  if (data?.items.length === 0) return <Note>{tr('Nothing handed on yet.')}</Note>
  return (
    <>
      {first.map(({ id, remittedOn, toName, amountPaise, parcels, reference }) => (
        <Card key={id} gap={4}>
          <KV
            strong
            label={dotted([fmtDay(remittedOn), toName])}
            value={formatPaise(amountPaise)}
          />
          <Words tone="quiet">{dotted([parcels.join(', '), reference])}</Words>
        </Card>
      ))}
      {more}
    </>
  )
}
