import type { ReactNode } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { ListPage } from '#/net/allPages'
import type { Keyed } from '#/net/requestHeaders'
import { EmptyState, type EmptyStateProps } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import { Answer } from './Answer'
import { draftWords, type MadeBill } from './BillButton'
import { DeedButton } from './DeedButton'
import type { Write } from './rules/form'
import { useOpenBill } from './useOpenBill'
import { usePicks } from './usePicks'
import { useVisitState } from './useVisitState'

/** One bill for several records of a customer, each picked in its row. */
interface OneBill<Item> {
  canPick: (item: Item) => boolean
  /** Whose they have to be. */
  note: string
  /** The button, with the number of records as {0}. */
  label: string
  sends: Write
  make: (ids: readonly string[], keyed: Keyed) => Promise<MadeBill>
}

interface SearchListProps<Item extends { id: string }> {
  /** What may be searched for. */
  placeholder: string
  read: (search: string, page: number) => Promise<ListPage<Item>>
  /** What else the list depends on, as a filter above it. */
  question?: string | undefined
  empty: Pick<EmptyStateProps, 'title' | 'body' | 'of'>
  bill?: OneBill<Item>
  /** Draws a `DocRow`; `pick` goes to its right. */
  renderItem: (item: Item, pick: ReactNode) => ReactNode
}

/** A list of any length, searched by the server and read page by page. */
export function SearchList<Item extends { id: string }>({
  placeholder,
  read,
  question = '',
  empty,
  bill,
  renderItem,
}: SearchListProps<Item>) {
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const key = `${question} ${asked}`
  const load = usePages((page) => read(asked, page), key)
  const { picked, toggle, clear } = usePicks<Item>(
    load.data?.items,
    key,
    bill?.canPick ?? (() => false),
  )
  return (
    <>
      <Input
        placeholder={placeholder}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      {bill && picked.length > 0 && (
        <BillOfPicked bill={bill} ids={picked.map(({ id }) => id)} onMade={clear} />
      )}
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && <EmptyState {...empty} />}
            {items.map((item) =>
              renderItem(
                item,
                bill?.canPick(item) && (
                  <PickButton
                    isPicked={picked.some(({ id }) => id === item.id)}
                    onPress={() => toggle(item)}
                  />
                ),
              ),
            )}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}

const PickButton = ({ isPicked, onPress }: { isPicked: boolean; onPress: () => void }) => (
  <Btn
    kind={isPicked ? 'primary' : 'ghost'}
    label={isPicked ? tr('Picked') : tr('Pick')}
    onPress={onPress}
  />
)

interface BillOfPickedProps {
  bill: Pick<OneBill<never>, 'note' | 'label' | 'sends' | 'make'>
  ids: readonly string[]
  onMade: () => void
}

function BillOfPicked({ bill: { note, label, sends, make }, ids, onMade }: BillOfPickedProps) {
  const openBill = useOpenBill()
  return (
    <Card gap={8}>
      <Words>{note}</Words>
      <DeedButton<MadeBill, Write>
        // Of other records it is another bill.
        key={ids.join(' ')}
        kind="primary"
        label={ids.length === 1 ? tr('Make draft bill') : trf(label, ids.length)}
        asks={draftWords()}
        sends={sends}
        record={[...ids].sort().join(' ')}
        doing={tr('make bills')}
        send={(keyed) => make(ids, keyed)}
        onSaved={({ invoiceId }) => {
          onMade()
          openBill(invoiceId)
        }}
      />
    </Card>
  )
}
