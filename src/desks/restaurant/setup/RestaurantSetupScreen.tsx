/*
 * Gathers the areas, tables, stations and item categories from the local database and lays out the
 * setup sections over them. The four queries feed the sections through props, while the cards
 * below them fetch what else they need themselves. Area, table and station editing sit together
 * inside one OneForm wrapper. The connection state goes to the frame and to the two rule cards,
 * and it also decides whether the offline note appears.
 */
import { useDesk } from '#/desks/kit/Desk'
import { tr } from '#/i18n/tr'
import { itemCategories, restAreas, restStations, restTables } from '#/store/database'
import { sortBy } from '#/store/clauses'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { useTradeView } from '#/trade/useTradeView'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { DeliveryAppsCard } from '../apps/DeliveryAppsCard'
import { FloorSettingsCard } from '../floor/FloorSettingsCard'
import { AreaSection } from './AreaSection'
import { BarModeCard } from './BarModeCard'
import { OneForm } from './PlanRows'
import { QrCodes } from './QrCodes'
import { StationSection } from './StationSection'
import { TableRateCard } from './TableRateCard'
import { TableSection } from './TableSection'

/**
 * These query builders stand outside the component, so each render hands useQuery the same
 * functions.
 */
const areasThere = () => restAreas.query(notDeleted, sortBy('sort_order'))
const tablesThere = () => restTables.query(notDeleted, sortBy('name'))
const stationsThere = () => restStations.query(notDeleted, sortBy('name'))
const categoriesThere = () => itemCategories.query(notDeleted, sortBy('name'))

/** Where the owner sets the restaurant up, once. */
export function RestaurantSetupScreen() {
  const { back } = useDesk()
  const { online } = useConnection()
  const { ready, prefOn } = useTradeView()
  // Areas, tables and stations must all have arrived before any section is drawn; until then the
  // loading rows stand in. An empty list still counts as arrived, so a new shop gets the forms for
  // adding its first ones.
  const areas = useQuery(areasThere, [], ['name'])
  const tables = useQuery(tablesThere, [], ['name', 'seats', 'area_id'])
  const stations = useQuery(stationsThere, [], ['name', 'category_ids', 'is_default'])
  // Categories do not hold the screen back. While they are undefined the station section gets an
  // empty list, so its rows read 'No categories' for that moment.
  const categories = useQuery(categoriesThere, [], ['name'])
  return (
    <DocFrame
      title={tr('Set up tables')}
      sub={tr('Areas, tables, kitchen stations and QR codes')}
      onBack={back}
      online={online}
    >
      {!online && (
        <Note whole>{tr('Changing the setup needs the internet. Taking orders does not.')}</Note>
      )}
      {areas && tables && stations ? (
        <>
          <OneForm>
            <AreaSection areas={areas} />
            <TableSection areas={areas} tables={tables} />
            <StationSection stations={stations} categories={categories ?? []} />
          </OneForm>
          {ready && prefOn('order.aggregators') && <DeliveryAppsCard />}
          <TableRateCard online={online} />
          <BarModeCard online={online} />
          <FloorSettingsCard />
          <QrCodes />
        </>
      ) : (
        <LoadingRows rows={4} />
      )}
    </DocFrame>
  )
}
