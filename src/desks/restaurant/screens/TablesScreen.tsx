/*
 * Lays out the floor: notes on what waits, an area filter, the grid of tables, unpaid bills, then
 * takeaways and deliveries. One floor plan feeds all of these, so tiles, tokens and notes agree
 * with each other. Local state holds just the chosen area and which sheet is open. A press on an
 * occupied table opens its order, while a press on a free one sets a target for the opening sheet,
 * which reports the new order's id back.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { RestTable } from '#/store/records/restaurant'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useAggregators } from '../apps/useAggregators'
import { FloorBoardSheet } from '../floor/FloorBoardSheet'
import { useRestaurantRole } from '../orders/useRestaurantRole'
import { tableNames } from '../rules/floorOrder'
import { NewTokenSheet, type NewTokenSheetProps } from '../sheets/NewTokenSheet'
import { OpenTableSheet, type OpenTableSheetProps } from '../sheets/OpenTableSheet'
import { KitchenStockSheet } from '../stock/KitchenStockSheet'
import { BilledTwice } from './BilledTwice'
import { TableTile } from './TableTile'
import { TokenRow } from './TokenRow'
import { UnpaidBills } from './UnpaidBills'
import { useFloorPlan } from './useFloorPlan'
import { useRoom } from './useRoom'

interface TablesScreenProps {
  onBack: () => void
  onOpenOrder: (orderId: string) => void
  onKitchen: () => void
  /** Shows bills by their ids on this phone. */
  onBills: (billIds: readonly string[]) => void
  /** Left out where this application has no such screen. */
  onSetup?: (() => void) | undefined
  /**
   * Shown with the setup button in the last row, and not for a captain.
   */
  onReports?: (() => void) | undefined
  onSignOut?: (() => void) | undefined
}

/**
 * Shares its key space with the area ids in the chip strip, so no area may have this id.
 */
const ALL = 'all'

/** The restaurant's home: who sits where, what it comes to, and who waits for something. */
export function TablesScreen(props: TablesScreenProps) {
  const { onBack, onOpenOrder, onKitchen, onBills, onSetup, onReports, onSignOut } = props
  const { online } = useConnection()
  // A captain does not get the stock button, the tables billed twice, or the setup and reports
  // buttons. Kitchen, bookings and ordering stay.
  const { captain } = useRestaurantRole()
  const { ready, prefOn } = useTradeView()
  // The hook is told false until the trade view is ready and the preference is on. Until data
  // comes the list is empty, so the token rows and the new token sheet can use it without a check.
  const apps = useAggregators(ready && prefOn('order.aggregators')).data?.items ?? []
  // Its clock is handed on to the unpaid bills and token rows too, so that ages across the screen
  // are reckoned from the same moment.
  const plan = useFloorPlan()
  // Decides between five tiles in a row and three.
  const isWide = useRoom()
  const [area, setArea] = useState(ALL)
  // Null keeps the sheet closed. Otherwise it names the free table that was pressed, with the name
  // that tells it apart across areas.
  const [target, setTarget] = useState<OpenTableSheetProps['target']>(null)
  const [token, setToken] = useState<NewTokenSheetProps['kind']>(null)
  // One value for two sheets, so that bookings and stock cannot both be visible.
  const [board, setBoard] = useState<'bookings' | 'stock' | null>(null)
  const { areas, tables, tokens, waiting, askingCount } = plan
  // Keeps an empty list from being read as a shop without tables while its records may still be on
  // their way: loading rows show in place of the card.
  const isArriving = useArriving('restaurantTables')
  // Worked out from the tables of every area and not from the filtered ones, so a name does not
  // change when the filter does. The empty list stands in until the tables are known.
  const names = useMemo(() => tableNames(tables ?? [], areas), [tables, areas])
  // Undefined while the tables are unknown, which is not the same as an empty list: the first
  // shows loading rows, the second may show the card for setting up. With area 'a1' chosen, a
  // table whose areaId is null is left out, and under the "all" key it is kept.
  const shown = tables?.filter(({ areaId }) => area === ALL || areaId === area)
  // Shared by the table sheet and the token sheet. Both states are cleared, whichever of them
  // opened the order, so that no sheet is still open when the user comes back.
  const opened = (orderId: string) => {
    setTarget(null)
    setToken(null)
    onOpenOrder(orderId)
  }

  return (
    <Page
      isBoard
      title={tr('Tables')}
      sub={
        captain
          ? tr('Captain — take orders and send them to the kitchen')
          : tr('Tap a table to take its order')
      }
      onBack={onBack}
      online={online}
    >
      <BtnRow>
        <Btn small ghost label={tr('Kitchen')} onPress={onKitchen} />
        <Btn
          small
          ghost
          label={tr('Bookings and waiting list')}
          onPress={() => setBoard('bookings')}
        />
        {!captain && (
          <Btn small ghost label={tr('Kitchen stock')} onPress={() => setBoard('stock')} />
        )}
        {onSignOut && <Btn small ghost label={tr('Sign out')} onPress={onSignOut} />}
      </BtnRow>
      {waiting > 0 && (
        <Note tone="warning">
          {trf(
            '{0} dishes ordered from a table QR are waiting for you. Open the table to accept them.',
            waiting,
          )}
        </Note>
      )}
      {askingCount > 0 && (
        <Note tone="warning">{trf('{0} tables asked for the bill.', askingCount)}</Note>
      )}
      {!captain && <BilledTwice tables={plan.billedTwice} onBills={onBills} />}
      {areas.length > 0 && (
        <ChipStrip
          label={tr('Area')}
          items={[
            { key: ALL, label: tr('All') },
            ...areas.map(({ id, name }) => ({ key: id, label: name })),
          ]}
          value={area}
          onChange={setArea}
        />
      )}
      {(!shown || (isArriving && shown.length === 0)) && <LoadingRows rows={3} />}
      {shown?.length === 0 && !isArriving && (
        <Card>
          <Body strong>{tr('No tables yet')}</Body>
          <Body>
            {tr('Add your areas and tables once. Takeaway and delivery work without them.')}
          </Body>
          {!captain && onSetup && <Btn label={tr('Set up tables')} onPress={onSetup} />}
        </Card>
      )}
      <View style={styles.grid}>
        {shown?.map((table: RestTable) => {
          // Worked out anew for each table on each render, so it follows the plan's clock and
          // records without state of its own.
          const now = plan.tableNow(table)
          const { id } = table
          // Falls back to the table's own name if the map has none. The tile uses this name when
          // all areas are mixed, and the plain one once a single area is chosen; the opening sheet
          // gets this one in both cases.
          const name = names.get(id) ?? table.name
          return (
            <TableTile
              key={id}
              name={area === ALL ? name : table.name}
              now={now}
              totalPaise={now.order ? plan.totals.get(now.order.id) : undefined}
              perRow={isWide ? 5 : 3}
              onPress={() =>
                now.order ? onOpenOrder(now.order.id) : setTarget({ tableId: id, name })
              }
            />
          )
        })}
      </View>
      <UnpaidBills now={plan.now} onOpen={(id) => onBills([id])} />
      <Section>{tr('Takeaway & delivery')}</Section>
      <View style={styles.pair}>
        <View style={styles.half}>
          <Btn ghost label={tr('New takeaway')} onPress={() => setToken('TAKEAWAY')} />
        </View>
        <View style={styles.half}>
          <Btn ghost label={tr('New delivery')} onPress={() => setToken('DELIVERY')} />
        </View>
      </View>
      {tokens.map((order) => (
        <TokenRow
          key={order.id}
          order={order}
          extras={plan.extras?.[order.id]}
          apps={apps}
          totalPaise={plan.totals.get(order.id)}
          isUnheard={plan.isUnheard(order)}
          now={plan.now}
          onPress={() => onOpenOrder(order.id)}
        />
      ))}
      {!captain && (onSetup || onReports) && (
        <BtnRow>
          {onSetup && <Btn small ghost label={tr('Set up tables')} onPress={onSetup} />}
          {onReports && <Btn small ghost label={tr('Restaurant reports')} onPress={onReports} />}
        </BtnRow>
      )}
      <OpenTableSheet target={target} onClose={() => setTarget(null)} onOpened={opened} />
      <NewTokenSheet kind={token} apps={apps} onClose={() => setToken(null)} onOpened={opened} />
      <FloorBoardSheet
        visible={board === 'bookings'}
        onClose={() => setBoard(null)}
        onSeated={onOpenOrder}
      />
      <KitchenStockSheet visible={board === 'stock'} onClose={() => setBoard(null)} />
    </Page>
  )
}

/**
 * The grid's margin of -4 on each side cancels the padding of 4 around every tile, so the outer
 * tiles line up with the rest of the page.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4, marginBottom: 16 },
  pair: { flexDirection: 'row', gap: 8, marginBottom: 12 },
  half: { flex: 1 },
})
