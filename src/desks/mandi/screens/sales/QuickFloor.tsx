/*
 * A fast selling screen: call a lot, fill in the sale, save, call the next. The open lots are
 * loaded once for the list, and the called lot is kept as an id and looked up in that list on each
 * render. The lot goes to useSaleForm and SaleFields; after a save, tell writes a line into the
 * list of recent sales. Buyer, rate and rate unit are named as fields that stay from one sale to
 * the next.
 */
import { memo, useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { PartyField } from '#/desks/kit/PartyField'
import { listMandiLots } from '#/desks/mandi/client'
import { canSellLot } from '#/desks/mandi/rules/lotRules'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { MandiSale, MandiSaleBody } from '#/desks/mandi/types/sales'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { ScrollCard } from '#/ui/compact/ScrollCard'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { SaleFields } from './SaleFields'
import { useSaleForm } from './useSaleForm'

/**
 * How many saved sales are kept on show; the seventh pushes out the oldest.
 */
const RECENT = 6

/** Sells one called lot after the other, without leaving the auction. */
export function QuickFloor() {
  const load = useLoad(() => listMandiLots({ status: 'open' }))
  // Just the id is held, so a reloaded list brings fresh lot figures without a second copy to keep
  // in step.
  const [calledId, setCalledId] = useState<string | null>(null)
  const [recent, setRecent] = useState<readonly string[]>([])
  const called = load.data?.items.find(({ id }) => id === calledId)
  // Null while the list is loading, when nothing is called, and when the called lot can no longer
  // be sold. The form then has no lot, although calledId may still be set.
  const lot = called && canSellLot(called.status) ? called : null

  const tell = async (sale: MandiSale, sent: MandiSaleBody) => {
    // A sale queued on the phone is described from the body that was sent, with the unit of the
    // lot and the buyer's name looked up locally. Otherwise the lot number, buyer and amount come
    // from the answer. Each missing name becomes a dash.
    const told = isQueued(sale)
      ? trf(
          'Saved on this phone: {0} {1} to {2}',
          sent.quantity,
          lot?.unit ?? '',
          (await findLocalCustomer(sent.contactId))?.name ?? '—',
        )
      : trf(
          '{0}: {1} {2} to {3} for {4}',
          lotWord(sale.lotNo),
          sale.quantity,
          sale.unit,
          sale.buyerName ?? '—',
          formatPaise(sale.amountPaise),
        )
    // The updater form matters because the name lookup above is awaited: another sale may have
    // added its line meanwhile, and a list captured earlier would drop it.
    setRecent((now) => [told, ...now].slice(0, RECENT))
  }
  // The buyer is often known before the next lot is chosen.
  const form = useSaleForm(lot, tell, { stays: ['contactId', 'ratePaise', 'rateUnit'] })
  // The recent lines are numbered from the bottom for their keys: with three lines the newest gets
  // 3 and the oldest 1. Two sales with the same wording therefore still have different keys.
  return (
    <>
      <Section>{tr('Quick auction floor')}</Section>
      <FormLabel>{tr('Lot being called')}</FormLabel>
      <Answer load={load} rows={2}>
        {({ items }) => <LotsToCall items={items} calledId={calledId} onCall={setCalledId} />}
      </Answer>
      <PartyField {...form.of('contactId')} />
      <Card>
        <SaleFields form={form} lot={lot} />
      </Card>
      <FormFoot form={form} label={tr('Save sale')} />
      <View style={{ gap: 2, marginTop: 8 }}>
        {recent.map((words, at) => (
          <Words key={`${recent.length - at} ${words}`}>{words}</Words>
        ))}
      </View>
    </>
  )
}

/**
 * These props are compared shallowly by memo. The setter passed as onCall is stable, so typing in
 * the form need not redraw the list unless items or calledId change.
 */
interface LotsToCallProps {
  items: readonly MandiLot[]
  calledId: string | null
  onCall: (id: string) => void
}

/** Of its own height, so that the boxes below are at hand however many lots wait. */
const LotsToCall = memo(function LotsToCall({ items, calledId, onCall }: LotsToCallProps) {
  // Without a connection the list is an old one, in which a lot may be sold out meanwhile.
  const open = items.filter(({ status }) => canSellLot(status))
  // Looks at the filtered list, so a list that holds nothing but unsellable lots gives the note
  // too, not an empty box.
  if (open.length === 0) return <Note>{tr('No lot is waiting to be sold')}</Note>
  return (
    <ScrollCard
      items={open}
      height={260}
      idOf={({ id }) => id}
      renderRow={({ id, lotNo, produce, farmerName, leftQty, unit }, at) => (
        <View style={{ paddingHorizontal: 14 }}>
          <Line
            first={at === 0}
            title={dotted([lotWord(lotNo), produce])}
            sub={dotted([farmerName, `${qtyShown(leftQty)} ${unit}`])}
            tag={id === calledId ? { label: tr('Selected'), tone: 'done' } : undefined}
            onPress={() => onCall(id)}
          />
        </View>
      )}
    />
  )
})
