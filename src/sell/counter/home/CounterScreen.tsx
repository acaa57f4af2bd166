/*
 * Draws the counter's first screen from the state that useCounterHome works out. The value of
 * home.body picks one of eight bodies, and around it stand the notices, a top bar for the bodies
 * that need one, and the layers for shift, printer, floor tools and a manager's approval.
 * CounterScreen wraps the caller's isDeskBuilt once and hands the wrapped one down, so that its
 * buttons, the sale screen and the list of jobs follow one rule. The list of buttons is also built
 * once and serves both the bar and the menus.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { giveNext } from '#/platform/readerCodes'
import { SyncBlockedNotice } from '#/shell/notices/SyncBlockedNotice'
import { Btn } from '#/ui/compact/Btn'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { FloorHub } from '#/sell/till/floor/FloorHub'
import { useFloorSync } from '#/sell/till/floor/useFloorSync'
import { SeatGate } from '#/sell/till/seat/SeatGate'
import { roleCan } from '#/sell/till/rules/roleCan'
import { ShiftSheet } from '#/sell/till/shift/ShiftSheet'
import { PinGate } from '#/sell/till/staff/PinGate'
import { useState } from 'react'
import { DeskFamily } from '../desks/DeskFamily'
import { deskScreen } from '../desks/deskScreen'
import { RefusedBills } from '../sale/RefusedBills'
import { actionWord } from '../settings/actionWord'
import { SellScreen } from '../sale/SellScreen'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { CounterBar } from './CounterBar'
import { PrinterSheet } from './PrinterSheet'
import { useCounterHome } from './useCounterHome'
import { useDrawer } from './useDrawer'
import { useOwnSheet } from './useOwnSheet'
import { useTablesFirst } from './useTablesFirst'
import type { MenuEntry } from '#/sell/till/look/MenuEntry'
import type { DeskTarget } from '../desks/deskScreen'
import type { PaidSale } from '../pay/PaidSale'

interface CounterScreenInputs {
  onSignOut: () => void
  onOpenDesk: (target: DeskTarget) => void
  /** Jobs whose screen is still to come are left out. */
  isDeskBuilt?: ((target: DeskTarget) => boolean) | undefined
  /** Opens the bill's preview, to print or share it. */
  onOpenBill: (invoiceId: string) => void
  /** Opens the recording of a payment with what the sale still owes. */
  onRecord: (sale: PaidSale) => void
}

const BILLS: DeskTarget = { row: 'invoices' }
const TABLES: DeskTarget = { row: 'tables' }
/**
 * Compared with the row of a desk's target, not with the job's key: the job 'payment' is caught
 * through its row 'recordPayment'.
 */
const MAKES_BILLS = ['newInvoice', 'recordPayment']

type Home = ReturnType<typeof useCounterHome>

/** The first screen of the counter application: whatever this phone is for whoever stands at it. */
export function CounterScreen(given: CounterScreenInputs) {
  const { onSignOut, isDeskBuilt } = given
  const t = useTheme()
  const home = useCounterHome()
  // Names and dues of everybody are not for whoever only sells.
  const seesBills = roleCan(home.role, 'billHistory', home.noPinStaff) === 'yes'
  const props = {
    ...given,
    // Stands after the spread so that it replaces the caller's function. The bills need both the
    // role's right and the caller's consent; other rows need the consent alone. A caller that
    // gives no function refuses nothing, because undefined is not false.
    isDeskBuilt: (target: DeskTarget) =>
      (target.row !== BILLS.row || seesBills) && isDeskBuilt?.(target) !== false,
  }
  // The condition holds in the sale and among the jobs, never while a seat or a PIN is asked for.
  // It also asks isDeskBuilt, so a layout that wants its tables first cannot lead to a screen that
  // may not be shown.
  useTablesFirst(
    (home.body === 'sell' || home.body === 'jobs') &&
      home.view.config?.layout.tablesFirst === true &&
      props.isDeskBuilt(TABLES),
    () => props.onOpenDesk(TABLES),
  )
  // The sheet outlives the lock: isOpen keeps ShiftSheet mounted while the PIN is asked, and
  // isShown hides it. Whoever counted half the money finds the count again after unlocking, but
  // another person finds the sheet closed.
  const shift = useOwnSheet(home.person?.id ?? null, home.body === 'pin')
  const [toolsOpen, setToolsOpen] = useState(false)
  const [printerOpen, setPrinterOpen] = useState(false)
  // The hook looks for a printer and a drawer again when printerOpen turns false, so a drawer set
  // up in the sheet gets its button without a restart.
  const drawer = useDrawer(home.askManager, printerOpen)
  const { shop } = home.view
  // Whoever unlocks the till next starts with a sale.
  if (toolsOpen && home.body !== 'sell' && home.body !== 'jobs') setToolsOpen(false)
  // Unlike the shift sheet, this one does not come back after the PIN. State may be set while
  // rendering here because the condition is false on the next pass; without the condition React
  // would render without end.
  if (printerOpen && home.body === 'pin') setPrinterOpen(false)
  // While the seat is being asked for, null goes in even if an earlier seat is still known.
  useFloorSync(shop, home.seat.ask ? null : (home.seat.seat ?? null), home.online)
  // Until somebody has said who is there, nobody knows whose they are.
  const tools =
    home.showTools && (home.body === 'sell' || home.body === 'jobs')
      ? [{ label: tr('Floor tools'), onPress: () => setToolsOpen(true) }]
      : []
  // A layout of jobs has its own button for them.
  const opensBills =
    home.body === 'sell' && home.view.config?.layout.family !== 'desk' && props.isDeskBuilt(BILLS)
  // The order here is the order on the screen, with signing out last. The bar drops the whole list
  // while the seat is asked for, since SeatGate gets onSignOut itself. The drawer's entries are an
  // empty list where no drawer is set up, so they need no check of their own.
  const buttons = [
    ...(opensBills ? [{ label: tr('Bills'), onPress: () => props.onOpenDesk(BILLS) }] : []),
    ...(home.showShift ? [{ label: tr('Shift'), onPress: shift.open }] : []),
    ...(home.body === 'sell' || home.body === 'hub'
      ? [{ label: tr('Printer'), onPress: () => setPrinterOpen(true) }]
      : []),
    ...(home.body === 'sell' ? drawer : []),
    ...(home.canLock ? [{ label: tr('Lock'), onPress: home.lock }] : []),
    { label: tr('Sign out'), onPress: onSignOut },
  ]
  // The sale screen and the floor tools have a top bar of their own, and these buttons in its menu.
  const sells = home.body === 'sell' && home.view.config?.layout.family !== 'desk'
  // A sale with a 'desk' layout keeps the bar, and so do the PIN, the waiting and the jobs.
  // RefusedBills above the body depends on it too: it is drawn here only when the bar stands over
  // a sale.
  const hasBar = !sells && home.body !== 'hub'
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <SyncBlockedNotice />
      {hasBar && (
        <CounterBar
          title={home.shopName || 'Pellmark'}
          sub={[home.counterName, home.person?.name, home.status].filter(Boolean).join(' · ')}
          buttons={home.body === 'seat' ? [] : [...tools, ...buttons]}
        />
      )}
      {home.hasUpdate && (
        <Text
          style={[styles.notice, { color: t.success, backgroundColor: t.successBg }]}
          aria-live="polite"
        >
          {tr('Screen updated from Orvanta')}
        </Text>
      )}
      {hasBar && home.body === 'sell' && (
        <View style={styles.refused}>
          <RefusedBills />
        </View>
      )}
      <View style={styles.body}>
        <Body home={home} props={props} tools={tools} menu={buttons} />
      </View>
      {toolsOpen && (
        <FullScreen onClose={() => setToolsOpen(false)}>
          <Floor home={home} menu={buttons} onClose={() => setToolsOpen(false)} />
        </FullScreen>
      )}
      {shift.isOpen && home.rules && shop && (
        <ShiftSheet
          visible={shift.isShown}
          rules={home.rules}
          shop={shop}
          counterName={home.stationName}
          online={home.online}
          onClose={shift.close}
          onShift={home.shiftChanged}
        />
      )}
      {printerOpen && <PrinterSheet onClose={() => setPrinterOpen(false)} />}
      <Approval home={home} />
    </View>
  )
}

interface BodyProps {
  home: Home
  props: CounterScreenInputs
  /** The way to the floor tools, where there are any. */
  tools: readonly MenuEntry[]
  menu: readonly MenuEntry[]
}

/**
 * Turns home.body into one screen. The order of the cases means nothing, because useCounterHome
 * has already settled which state wins. The props carry the wrapped isDeskBuilt, not the caller's
 * own.
 */
function Body({ home, props, tools, menu }: BodyProps) {
  const { body, seat, online, staff, view } = home
  switch (body) {
    case 'seat':
      return <SeatGate state={seat} online={online} onSignOut={props.onSignOut} />
    case 'reading':
      return (
        <View style={styles.padded}>
          <KeepsCodes />
          <LoadingRows rows={4} />
        </View>
      )
    // The server has no configuration for the shop, or its trade is not offered the counter;
    // either way there is nothing to sell with.
    case 'none':
      return (
        <View style={styles.padded}>
          <Note>
            {tr(
              'The counter screen for your kind of shop is being built. Use Orvanta to bill for now.',
            )}
          </Note>
        </View>
      )
    // Trying again reads the seat and the staff. The button shows itself busy by the seat's
    // reading alone.
    case 'locked':
      return (
        <View style={styles.padded}>
          <Note>
            {tr(
              'The till stays locked: it could not read who works here, and who has a PIN. Check the connection.',
            )}
          </Note>
          <Btn
            label={tr('Try again')}
            busy={seat.busy}
            onPress={home.readStaffAgain}
            style={styles.again}
          />
        </View>
      )
    case 'jobs':
      return <JobsOnly home={home} props={props} />
    // PinGate gets '-' and an empty list where shop or staff is missing, so it can be drawn in any
    // state. Its answer goes straight to setAtTheTill, the same setter that locks the till when
    // given null.
    case 'pin':
      return (
        <PinGate
          shop={view.shop ?? '-'}
          staff={staff ?? []}
          online={online}
          title={tr('Who is at the counter?')}
          onDone={setAtTheTill}
        />
      )
    case 'sell':
      // The check is there for the type: useCounterHome answers 'reading' or 'none' as long as
      // there is no configuration, so 'sell' comes with one.
      return view.config ? (
        <SellScreen
          config={view.config}
          shop={view.shop}
          preview={false}
          trade={view.trade}
          sections={view.sections}
          storeId={view.storeId}
          staffId={home.person?.id ?? null}
          sessionId={home.sessionId}
          upi={home.upi}
          shopName={home.shopName}
          counterName={home.counterName}
          menu={{ staff: home.person?.name ?? '', status: home.status, items: [...tools, ...menu] }}
          askManager={home.askManager}
          newItems={home.newItems}
          onOpenDesk={props.onOpenDesk}
          isDeskBuilt={props.isDeskBuilt}
          onSaved={(invoiceId, open) => {
            // Runs after each saved sale, also when no preview follows, because the rules may ask
            // for a lock after every bill. The preview opens only when the sale has an id and its
            // second argument asks for it.
            home.saleDone()
            if (invoiceId && open) props.onOpenBill(invoiceId)
          }}
          onRecord={props.onRecord}
          onOpenBill={props.onOpenBill}
          onBusy={home.setBusy}
          onPaidShown={home.setPaidShown}
        />
      ) : null
    case 'hub':
      return <Floor home={home} menu={menu} />
  }
}

/** What is scanned before the sale is there waits for it. */
function KeepsCodes() {
  // A component of its own, so that the hook listens only while the reading body is mounted. Once
  // another body is drawn, codes no longer come this way.
  useReaderCodes(giveNext)
  return null
}

/** For a member who may not make bills: tables and other jobs stay open. */
function JobsOnly({ home, props }: Pick<BodyProps, 'home' | 'props'>) {
  const { view, isLetIn } = home
  const { trade, sections, config } = view
  // Without a configuration or without desk actions the list is empty and the note stands alone. A
  // key is dropped when it has no screen for this trade, when its screen makes bills, or when that
  // screen may not be shown. Of 'payment' and 'tables' in a restaurant, 'payment' goes because its
  // row is 'recordPayment', while 'tables' may stay.
  const order = (config?.layout.deskActions ?? []).filter((key) => {
    const target = deskScreen(key, sections, trade)
    return target && !MAKES_BILLS.includes(target.row) && props.isDeskBuilt?.(target) !== false
  })
  return (
    <View style={styles.body}>
      <View style={styles.padded}>
        <Note>
          {isLetIn
            ? tr('You may not make bills in this shop. The owner can allow it in Orvanta › Team.')
            : tr('You may not use the counter screen. The owner can allow it in Orvanta › Team.')}
        </Note>
      </View>
      {order.length > 0 && (
        <DeskFamily order={order} sections={sections} trade={trade} onOpen={props.onOpenDesk} />
      )}
    </View>
  )
}

interface FloorProps {
  home: Home
  menu: readonly MenuEntry[]
  onClose?: () => void
}

/**
 * Serves two places: as the body of a floor phone, without onClose, and over the sale or the jobs,
 * with it. Without a shop or a seat it draws nothing. onClose is left out rather than passed as
 * undefined, so FloorHub can tell the two apart by its presence.
 */
function Floor({ home, menu, onClose }: FloorProps) {
  const { view, seat } = home
  if (!view.shop || !seat.seat) return null
  return (
    <FloorHub
      shop={view.shop}
      trade={view.trade}
      sections={view.sections}
      seat={seat.seat}
      role={home.role}
      noPinStaff={home.noPinStaff}
      staffName={home.person?.name ?? ''}
      counterName={home.counterName}
      shopName={home.shopName}
      upi={home.upi}
      online={home.online}
      menu={menu}
      guard={home.askManager}
      {...(onClose ? { onClose } : {})}
    />
  )
}

/** Covers everything while a manager is asked. */
function Approval({ home: { approval, settle, view, staff, online } }: { home: Home }) {
  // Nothing is drawn until a question is pending. Each way out then gives settle an answer: true
  // after a PIN that PinGate accepts, false for cancelling or closing, so the action that asked is
  // not left waiting.
  if (!approval) return null
  return (
    <FullScreen atOnce onClose={() => settle(false)}>
      <PinGate
        shop={view.shop ?? '-'}
        staff={staff ?? []}
        approve={approval.action}
        online={online}
        title={tr('A manager’s PIN is needed for this')}
        about={approval.about ?? actionWord(approval.action)}
        onDone={() => settle(true)}
        onCancel={() => settle(false)}
      />
    </FullScreen>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { flex: 1 },
  padded: { padding: 16 },
  again: { marginTop: 12 },
  refused: { marginHorizontal: 12, marginTop: 8 },
  notice: {
    fontFamily: fonts.semibold,
    fontSize: textSize.label,
    textAlign: 'center',
    paddingVertical: 8,
  },
})
