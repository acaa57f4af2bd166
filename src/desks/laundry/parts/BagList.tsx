/*
 * Lists the laundry bags of one filter, searchable and page by page, and lets several delivered
 * bags go onto one bill. SearchList asks for a page through `read`, which adds the filter to the
 * search text and page number. Each bag comes back through `renderItem` as a row, with its pick
 * control on the right. Pressing the row hands the bag's id to `onOpen`; picked bags go to
 * PickedBill instead.
 */
import { formatPaise } from '#/billing/units'
import { PickedBill } from '#/desks/kit/PickedBill'
import { SearchList } from '#/desks/kit/SearchList'
import { tr, trf, trk } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { shownName } from '#/masters/parties/rules/partyName'
import { billLaundry, listLaundryTickets } from '../client'
import type { BagFilter } from '../rules/bag'
import { bagTag } from './bagTag'

interface BagListProps {
  status: BagFilter
  onOpen: (id: string) => void
}

export const BagList = ({ status, onOpen }: BagListProps) => (
  <SearchList
    placeholder={tr('Tag, number, name or phone')}
    read={(search, page) => listLaundryTickets({ status, search, page })}
    question={status}
    empty={{
      title: tr('No bags here.'),
      body: tr('Take a bag in with its tag number: the price comes from your rate list.'),
    }}
    picking={{
      // Two walk-ins would be one customer: each of their bags is billed on its own page.
      canPick: (bag) => bag.status === 'DELIVERED' && Boolean(bag.contactId) && !bag.invoiceId,
      // `canPick` looks at one bag at a time, so it is the note that asks the user to keep to one
      // customer. `billLaundry` fits `make` as it is: bags that can be picked already name a
      // contact, so its optional `contactId` can stay out.
      renderBill: (picked, clear) => (
        <PickedBill
          picked={picked}
          note={tr(
            'The bags must be from one customer. The bill is a draft: you issue it on the next screen.',
          )}
          label={trk('Make one bill for {0} bags')}
          sends="POST /laundry/bill"
          make={billLaundry}
          onMade={clear}
        />
      ),
    }}
    renderItem={(bag, pick) => (
      <DocRow
        key={bag.id}
        title={dotted([`${tr('Tag')} ${bag.tagNo}`, shownName(bag.customerName)])}
        sub={dotted([
          bag.number,
          fmtDay(bag.receivedOn),
          trf(bag.pieces === 1 ? '{0} piece' : '{0} pieces', bag.pieces),
          bag.express && tr('Express'),
        ])}
        amount={formatPaise(bag.totalPaise)}
        tag={bagTag(bag)}
        onPress={() => onOpen(bag.id)}
        right={pick}
      />
    )}
  />
)
