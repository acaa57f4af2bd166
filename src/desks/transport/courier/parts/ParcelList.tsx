import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { draftWords, type MadeBill } from '#/desks/kit/BillButton'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { usePicks } from '#/desks/kit/usePicks'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { weightWords } from '#/trade/rules/typedUnits'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import { billCourierParcels, listCourierParcels } from '../client'
import type { CourierParcel, ParcelFilter } from '../rules/parcel'
import { parcelTag } from './parcelTag'

/** Who walked in without a name in the books pays at the counter. */
const canPick = ({ status, consignorContactId, invoiceId }: CourierParcel): boolean =>
  status !== 'CANCELLED' && Boolean(consignorContactId) && !invoiceId

interface ParcelListProps {
  filter: ParcelFilter
  onOpen: (id: string) => void
}

export function ParcelList({ filter, onOpen }: ParcelListProps) {
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const question = `${filter} ${asked}`
  const load = usePages(
    (page) => listCourierParcels({ status: filter, search: asked, page }),
    question,
  )
  const { picked, toggle, clear } = usePicks<CourierParcel>(load.data?.items, question, canPick)
  return (
    <>
      <Input
        placeholder={tr('AWB, name, phone or pincode')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      {picked.length > 0 && <OneBill picked={picked} onMade={clear} />}
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No parcels here.')}
                body={tr(
                  'Book a parcel with its weight and zone: the price comes from your rate chart.',
                )}
              />
            )}
            {items.map((parcel) => {
              const isPicked = picked.some(({ id }) => id === parcel.id)
              return (
                <DocRow
                  key={parcel.id}
                  title={dotted([parcel.number, parcel.consigneeName])}
                  sub={dotted([
                    fmtDay(parcel.bookedOn),
                    weightWords(parcel.weightGrams),
                    parcel.codPaise > 0 &&
                      `${tr('Cash on delivery')} ${formatPaise(parcel.codPaise)}`,
                  ])}
                  amount={formatPaise(parcel.freightPaise)}
                  tag={parcelTag(parcel)}
                  onPress={() => onOpen(parcel.id)}
                  right={
                    canPick(parcel) && (
                      <Btn
                        kind={isPicked ? 'primary' : 'ghost'}
                        label={isPicked ? tr('Picked') : tr('Pick')}
                        onPress={() => toggle(parcel)}
                      />
                    )
                  }
                />
              )
            })}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}

function OneBill({ picked, onMade }: { picked: readonly CourierParcel[]; onMade: () => void }) {
  const openBill = useOpenBill()
  const ids = picked.map(({ id }) => id)
  return (
    <Card gap={8}>
      <Words>
        {tr(
          'The parcels must be from one sender. The bill is a draft: you issue it on the next screen.',
        )}
      </Words>
      <DeedButton<MadeBill, 'POST /courier/bill'>
        // Of other parcels it is another bill.
        key={ids.join(' ')}
        kind="primary"
        label={trf('Make one bill for {0} parcels', picked.length)}
        asks={draftWords()}
        sends="POST /courier/bill"
        record={[...ids].sort().join(' ')}
        doing={tr('make bills')}
        send={(keyed) => billCourierParcels(ids, keyed)}
        onSaved={({ invoiceId }) => {
          onMade()
          openBill(invoiceId)
        }}
      />
    </Card>
  )
}
