import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { draftWords, type MadeBill } from '#/desks/kit/BillButton'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { usePicks } from '#/desks/kit/usePicks'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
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
import { billLaundry, listLaundryTickets } from '../client'
import type { BagFilter, LaundryTicket } from '../rules/bag'
import { bagTag } from './bagTag'

/** Who walked in without a name in the books pays at the till. */
const canPick = ({ status, contactId, invoiceId }: LaundryTicket): boolean =>
  status === 'DELIVERED' && Boolean(contactId) && !invoiceId

interface BagListProps {
  status: BagFilter
  onOpen: (id: string) => void
}

export function BagList({ status, onOpen }: BagListProps) {
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const question = `${status} ${asked}`
  const load = usePages((page) => listLaundryTickets({ status, search: asked, page }), question)
  const picks = usePicks<LaundryTicket>(load.data?.items, question, canPick)
  return (
    <>
      <Input
        placeholder={tr('Tag, number, name or phone')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      {picks.picked.length > 0 && <OneBill picked={picks.picked} onMade={picks.clear} />}
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No bags here.')}
                body={tr('Take a bag in with its tag number: the price comes from your rate list.')}
              />
            )}
            {items.map((bag) => {
              const isPicked = picks.picked.some(({ id }) => id === bag.id)
              return (
                <DocRow
                  key={bag.id}
                  title={dotted([`${tr('Tag')} ${bag.tagNo}`, bag.customerName])}
                  sub={dotted([
                    bag.number,
                    fmtDay(bag.receivedOn),
                    trf('{0} pieces', bag.pieces),
                    bag.express && tr('Express'),
                  ])}
                  amount={formatPaise(bag.totalPaise)}
                  tag={bagTag(bag)}
                  onPress={() => onOpen(bag.id)}
                  right={
                    canPick(bag) && (
                      <Btn
                        kind={isPicked ? 'primary' : 'ghost'}
                        label={isPicked ? tr('Picked') : tr('Pick')}
                        onPress={() => picks.toggle(bag)}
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

function OneBill({ picked, onMade }: { picked: readonly LaundryTicket[]; onMade: () => void }) {
  const openBill = useOpenBill()
  const ids = picked.map(({ id }) => id)
  return (
    <Card gap={8}>
      <Words>
        {tr(
          'The bags must be from one customer. The bill is a draft: you issue it on the next screen.',
        )}
      </Words>
      <DeedButton<MadeBill, 'POST /laundry/bill'>
        // Of other bags it is another bill.
        key={ids.join(' ')}
        kind="primary"
        label={trf('Make one bill for {0} bags', picked.length)}
        asks={draftWords()}
        sends="POST /laundry/bill"
        record={[...ids].sort().join(' ')}
        doing={tr('make bills')}
        send={(keyed) => billLaundry(ids, keyed)}
        onSaved={({ invoiceId }) => {
          onMade()
          openBill(invoiceId)
        }}
      />
    </Card>
  )
}
