/*
 * Lists the parcels of one filter, with search, pages and the picking of several parcels for one
 * bill. SearchList drives it: it calls read with the typed text and the page, draws rows through
 * renderItem and hands the picked parcels to renderBill. A pressed row only reports its id through
 * onOpen, and the caller decides what to show.
 */
import { formatPaise } from '#/billing/units'
import { PickedBill } from '#/desks/kit/PickedBill'
import { SearchList } from '#/desks/kit/SearchList'
import { tr, trk } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { weightWords } from '#/trade/rules/typedUnits'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { billCourierParcels, listCourierParcels } from '../client'
import type { ParcelFilter } from '../rules/parcel'
import { parcelTag } from './parcelTag'

interface ParcelListProps {
  /**
   * Goes out as the `status` of the list request, although 'open', 'unbilled' and 'all' are no
   * ParcelStatus.
   */
  filter: ParcelFilter
  onOpen: (id: string) => void
}

export const ParcelList = ({ filter, onOpen }: ParcelListProps) => (
  <SearchList
    placeholder={tr('AWB, name, phone or pincode')}
    read={(search, page) => listCourierParcels({ status: filter, search, page })}
    question={filter}
    empty={{
      title: tr('No parcels here.'),
      body: tr('Book a parcel with its weight and zone: the price comes from your rate chart.'),
    }}
    picking={{
      // Who walked in without a name in the books pays at the counter.
      canPick: ({ status, consignorContactId, invoiceId }) =>
        status !== 'CANCELLED' && Boolean(consignorContactId) && !invoiceId,
      // canPick looks at one parcel at a time and cannot compare senders, so the note has to tell
      // that all must come from one. Once the bill is made, clear empties the picking, so the
      // parcels just billed do not stay picked.
      renderBill: (picked, clear) => (
        <PickedBill
          picked={picked}
          note={tr(
            'The parcels must be from one sender. The bill is a draft: you issue it on the next screen.',
          )}
          label={trk('Make one bill for {0} parcels')}
          sends="POST /courier/bill"
          make={billCourierParcels}
          onMade={clear}
        />
      ),
    }}
    renderItem={(parcel, pick) => (
      <DocRow
        key={parcel.id}
        title={dotted([
          parcel.number,
          `${shownName(parcel.consignorName)} → ${parcel.consigneeName}`,
        ])}
        sub={dotted([
          fmtDay(parcel.bookedOn),
          weightWords(parcel.weightGrams),
          parcel.codPaise > 0 && `${tr('Cash on delivery')} ${formatPaise(parcel.codPaise)}`,
        ])}
        amount={formatPaise(parcel.freightPaise)}
        tag={parcelTag(parcel)}
        onPress={() => onOpen(parcel.id)}
        right={pick}
      />
    )}
  />
)
