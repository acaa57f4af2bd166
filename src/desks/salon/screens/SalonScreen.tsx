/*
 * Draws the salon desk: a home list split into tabs, and two views that open from it, one for a
 * visit and one for a client. SalonScreen makes a single `modes` value and gives it both to
 * ListAndViews and to Home, so a tab opens a view by calling `modes.choose` and the frame draws it
 * from VIEWS. The chosen mode carries what its view needs, either the appointment or the client's
 * id.
 */
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'
import { ClientPage } from '../parts/ClientPage'
import { ClientsTab } from '../parts/ClientsTab'
import { PrepaidTab } from '../parts/PrepaidTab'
import { ReportTab } from '../parts/ReportTab'
import { SetupTab } from '../parts/SetupTab'
import { TodayTab } from '../parts/TodayTab'
import { VisitPanel } from '../parts/VisitPanel'
import type { SalonAppointment } from '../rules/salon'

/**
 * `appointment` can be null, so the visit view must also draw without a booking.
 */
type SalonMode =
  | { mode: 'visit'; appointment: SalonAppointment | null }
  | { mode: 'client'; id: string }

/**
 * Built once when the module loads, so the titles go through `trk` here, while the components call
 * `tr` on each render.
 */
const VIEWS: Views<SalonMode> = {
  visit: {
    title: trk('Visit'),
    isForm: true,
    draw: ({ appointment }) => <VisitPanel appointment={appointment} />,
  },
  client: { title: trk('Client'), draw: ({ id }) => <ClientPage id={id} /> },
}

/** The desk of a salon or beauty parlour. All of it is on the server. */
export function SalonScreen() {
  const modes = useModes<SalonMode>(() => null)
  return (
    <ListAndViews<SalonMode>
      title={tr('Salon')}
      sub={tr('Appointments, walk-ins, packages and clients')}
      what={tr('Salon')}
      offline={trf('{0} needs a connection.', tr('The salon desk'))}
      modes={modes}
      views={VIEWS}
      list={<Home modes={modes} />}
    />
  )
}

type Tab = 'today' | 'prepaid' | 'clients' | 'setup' | 'report'

/**
 * A tab change goes through `place.leave`, and the same `place` reaches the tab's contents through
 * Here. Only the chosen tab is mounted, so switching drops the component state of the one before.
 */
function Home({ modes }: { modes: Modes<SalonMode> }) {
  const place = usePlace()
  const [tab, setTab] = useVisitState<Tab>('tab', () => 'today')
  return (
    <>
      <Chips<Tab>
        options={[
          ['today', tr('Today')],
          ['prepaid', tr('Packages & wallet')],
          ['clients', tr('Clients')],
          ['setup', tr('Prices & products')],
          ['report', tr('Tips & cost')],
        ]}
        value={tab}
        onChange={(next) => place.leave(() => setTab(next))}
      />
      <Here value={place}>
        {tab === 'today' && (
          <TodayTab onVisit={(appointment) => modes.choose({ mode: 'visit', appointment })} />
        )}
        {tab === 'prepaid' && <PrepaidTab />}
        {tab === 'clients' && <ClientsTab onOpen={(id) => modes.choose({ mode: 'client', id })} />}
        {tab === 'setup' && <SetupTab />}
        {tab === 'report' && <ReportTab />}
      </Here>
    </>
  )
}
