/*
 * Shows the laundry's desk: a home page with tabs, from which a bag is taken in or opened.
 * `useModes` holds whether the form or a bag is showing, while Home keeps its own tab. Both look
 * at the desk's `again` write when they start, so the user lands on the form or rate list that the
 * write belongs to.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'
import { BagList } from '../parts/BagList'
import { BagView } from '../parts/BagView'
import { RateList } from '../parts/RateList'
import { TakeIn } from '../parts/TakeIn'
import type { BagFilter } from '../rules/bag'

type LaundryMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = ({ replace }: Modes<LaundryMode>): Views<LaundryMode> => ({
  new: {
    title: trk('Take a bag in'),
    isForm: true,
    // The saved bag replaces the form instead of being chosen like a bag from the list, so the
    // form gives way to the bag it made.
    draw: () => <TakeIn onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: { title: trk('Laundry bag'), draw: ({ id }) => <BagView id={id} /> },
})

/** The desk of a laundry or dry cleaner. */
export function LaundryScreen() {
  const { again } = useDesk()
  // The path must match exactly: a status write, '/laundry/tickets/{id}/status', does not open the
  // form.
  const modes = useModes<LaundryMode>(() =>
    again?.write.path === '/laundry/tickets' ? { mode: 'new' } : null,
  )
  return (
    <ListAndViews<LaundryMode>
      title={tr('Laundry bags')}
      sub={tr('Bags with a tag number, the rate list, ready and delivered')}
      what={tr('Laundry bags')}
      modes={modes}
      views={viewsOf(modes)}
      action={{ label: tr('Take in'), next: { mode: 'new' } }}
      list={<Home onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}

type Tab = BagFilter | 'rates'

function Home({ onOpen }: { onOpen: (id: string) => void }) {
  const { again } = useDesk()
  const place = usePlace()
  const [tab, setTab] = useVisitState<Tab>('tab', () =>
    again?.write.path === '/laundry/settings' ? 'rates' : 'open',
  )
  // A change of tab goes through `place.leave`, and `Here` gives the same place to what is drawn
  // below. The key on BagList makes each filter a fresh list, so search, page and picks held
  // inside it don't carry over.
  return (
    <>
      <Chips<Tab>
        options={[
          ['open', tr('In the shop')],
          ['DELIVERED', trc('goods', 'Delivered')],
          ['unbilled', tr('Not billed')],
          ['all', tr('All')],
          ['rates', tr('Rate list')],
        ]}
        value={tab}
        onChange={(next) => place.leave(() => setTab(next))}
      />
      <Here value={place}>
        {tab === 'rates' ? <RateList /> : <BagList key={tab} status={tab} onOpen={onOpen} />}
      </Here>
    </>
  )
}
