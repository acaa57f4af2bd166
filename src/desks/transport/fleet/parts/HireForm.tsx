/*
 * Makes a hire bill for a hired lorry and shows what it comes to while it is being typed. Choosing
 * a lorry copies its owner's facts into the form, from where they go both into the bill and into
 * the figures for a quote. useQuote asks for that quote only after the figures have rested, and
 * QuoteLines shows the sums or the reason there are none. The choice of payer lives beside the
 * form in a state of its own, so it has to be added by hand to the quote and to the bill.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import {
  TDS_PAYER_ASK,
  TDS_PAYER_OTHER,
  TDS_PAYER_SMALL,
  type TdsPayer,
} from '#/books/banking/rules/tdsSections'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useNews } from '#/desks/kit/news'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useTdsPayer } from '#/documents/purchases/parts/tds/useTdsPayer'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Choice } from '#/ui/form/Choice'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import {
  addFleetHireBill,
  fleetHireQuote,
  type HireFigures,
  listFleetTrips,
  listFleetVehicles,
} from '../client'
import type { FleetVehicle, HireQuote } from '../records'
import { HIRE } from '../rules/boxes'
import type { Choices } from '../rules/fleetWords'
import { OneOf } from './OneOf'
import { Small } from './Small'
import { labelled } from './TripSums'

const PAYERS: Choices<TdsPayer> = [
  ['other', TDS_PAYER_OTHER],
  ['small', TDS_PAYER_SMALL],
]

/**
 * Every hook has to stay above the early return for an empty list of lorries, since React needs
 * the same hooks in the same order at each render.
 */
export function HireForm() {
  // Only active lorries of kind MARKET can be hired here. The list is undefined until it has
  // loaded, which is kept apart from a loaded list with nothing in it.
  const vehicles = useLoad(listFleetVehicles).data?.items.filter(
    ({ isActive, kind }) => isActive && kind === 'MARKET',
  )
  const trips = useLoad(() => listFleetTrips({ status: 'OPEN' })).data?.items ?? []
  const [payer, setPayer] = useState<TdsPayer>('other')
  // The hook may turn the payer to 'small' through this callback; what it returns is called with
  // each choice made by hand.
  const keepPayer = useTdsPayer(() => setPayer('small'))
  const form = useDeskForm({
    sends: 'POST /fleet/hire-bills',
    record: 'new',
    fields: HIRE,
    // The owner's facts come with the lorry.
    keeps: [
      'vehicleId',
      'ownerName',
      'ownerPan',
      'ownerKind',
      'upiId',
      'bankName',
      'bankAccountNo',
      'bankIfsc',
      'declared194C6',
    ],
    doing: tr('make a hire bill'),
    // The zeros come before the spread, so a typed advance of 50000 replaces the 0, while an
    // amount missing from the form's values is sent as 0. The payer comes last, as it is no field
    // of the form.
    send: (hire, keyed) =>
      addFleetHireBill({ extraPaise: 0, advancePaise: 0, ...hire, payer }, keyed),
    tell: ({ number }) => number,
  })
  const { vehicleId, ownerName, ownerPan, ownerKind, declared194C6, ...money } = form.values
  // These are the figures the bill will be made from, with a missing amount counted as 0. Empty
  // owner facts are left out altogether, so null and an empty text ask the same question.
  const quote = useQuote({
    payer,
    ownerKind,
    declared194C6,
    hirePaise: money.hirePaise ?? 0,
    extraPaise: money.extraPaise ?? 0,
    advancePaise: money.advancePaise ?? 0,
    ...(ownerName && { ownerName }),
    ...(ownerPan && { ownerPan }),
    ...(vehicleId && { vehicleId }),
  })
  // The trip is cleared because trips are offered by lorry: one chosen earlier would belong to
  // another lorry and no longer be among the chips. The declaration stays ticked only when the new
  // lorry's PAN equals the one in the form, as with two lorries of one owner.
  const takeOwnerOf = (vehicle: FleetVehicle) => {
    const { id, ownerKind: kind, ownerName: name, ownerPan: pan } = vehicle
    const { upiId, bankName, bankAccountNo, bankIfsc } = vehicle
    form.put({
      vehicleId: id,
      tripId: null,
      ownerKind: kind,
      ownerName: name,
      ownerPan: pan,
      upiId,
      bankName,
      bankAccountNo,
      bankIfsc,
      // One owner's declaration frees no other from TDS.
      ...(pan !== ownerPan && { declared194C6: false }),
    })
  }
  const declaration = tr('The owner gave a 194C(6) declaration (up to 10 lorries, PAN quoted)')
  const declared = form.of('declared194C6')
  // While the lorries load, the length is undefined and not 0, so the form shows without chips and
  // the note waits for a real empty answer.
  if (vehicles?.length === 0) {
    return <Note>{tr('Add the hired lorry on the Vehicles tab and mark it as hired.')}</Note>
  }
  // Only a quote that carries a problem disables the button. With no quote yet, quote?.problem is
  // undefined and the quote does not hold the button back.
  return (
    <Card>
      <OneOf
        {...form.of('vehicleId')}
        options={(vehicles ?? []).map(({ id, vehicleNo }) => [id, vehicleNo] as const)}
        onChange={(id) => {
          // Replaces the field's own onChange, which would set the id alone. An id that is null or
          // not in the list finds no lorry and changes nothing.
          const chosen = vehicles?.find((vehicle) => vehicle.id === id)
          if (chosen) takeOwnerOf(chosen)
        }}
      />
      <OneOf
        {...form.of('tripId')}
        none={tr('No trip')}
        options={trips
          .filter((trip) => trip.vehicleId === vehicleId)
          .map(
            ({ id, tripNo, fromPlace, toPlace }) =>
              [id, `${tripNo} · ${fromPlace} → ${toPlace}`] as const,
          )}
      />
      <Boxes of={form} names={['ownerName', 'ownerPan', 'ownerKind']} />
      <Choice
        label={tr(TDS_PAYER_ASK)}
        options={PAYERS.map(([value, label]) => ({ value, label: tr(label) }))}
        value={payer}
        onChange={(chosen) => {
          // Both calls are needed: the first hands the choice to the hook, the second changes what
          // this form shows and sends.
          keepPayer(chosen)
          setPayer(chosen)
        }}
      />
      <Boxes
        of={form}
        names={[
          'hirePaise',
          'extraPaise',
          'advancePaise',
          'upiId',
          'bankName',
          'bankAccountNo',
          'bankIfsc',
        ]}
      />
      <ToggleLine value={declared.value} onChange={declared.onChange} label={declaration}>
        <View style={{ flex: 1 }}>
          <Small>{declaration}</Small>
        </View>
      </ToggleLine>
      {quote && <QuoteLines quote={quote} />}
      <FormFoot
        form={form}
        label={tr('Make the hire bill')}
        disabled={quote?.problem !== undefined}
      />
    </Card>
  )
}

/** What the hire comes to once somebody has stopped typing; nothing while that is not known. */
function useQuote(figures: HireFigures): HireQuote | undefined {
  // The figures are a new object at each render, so they are compared as text. A hire of 0 gives
  // the empty text, which means there is nothing to ask.
  const question = figures.hirePaise > 0 ? JSON.stringify(figures) : ''
  const paused = usePaused(question)
  // If the hire goes from 500 to 5000, the rested text still holds 500 and differs from the
  // question, so nothing is current until the typing pauses and the two match.
  const isCurrent = paused !== '' && paused === question
  const { data, reload } = useLoad(isCurrent ? () => fleetHireQuote(figures) : null, [paused])
  // The year's hire of an owner counts for his next one.
  useNews(reload)
  // Old data is held back while the figures differ from the rested ones, so a quote for 500 is
  // never shown beside a hire of 5000.
  return isCurrent ? data : undefined
}

/**
 * A quote with a problem shows that alone, without sums; the same field disables the button in
 * HireForm.
 */
function QuoteLines({ quote }: { quote: HireQuote }) {
  if (quote.problem !== undefined) return <Small bad>{said(quote.problem)}</Small>
  return (
    <>
      <Small strong>
        {dotted([
          labelled(tr('Hire and extra'), quote.grossPaise),
          `TDS: ${formatPaise(quote.tdsPaise)}`,
          labelled(tr('Balance after the advance'), quote.balancePaise),
        ])}
      </Small>
      <Small>{said(quote.note)}</Small>
    </>
  )
}
