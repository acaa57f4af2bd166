import { type ReactNode, useState } from 'react'
import { Platform } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { runBackGuards } from '#/shell/backGuards'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'
import { DocFrame } from '#/ui/doc/DocFrame'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { useIsWide } from '#/ui/panes/useIsWide'
import { ReaderField } from '#/ui/reader/ReaderField'
import { againMode } from '../rules/againMode'
import type { ArrivalStart } from '../rules/arrivalStart'
import { firstMode, type MandiMode, MODE_TITLES, type ModeName } from '../rules/modes'
import type { Desk, DeskViews } from './desk'
import { LotList } from './lots/LotList'
import { lotViews } from './lots/views'
import { pattiViews } from './pattis/views'
import { salesViews } from './sales/views'
import { useModes } from './useModes'

const VIEWS: DeskViews<ModeName> = { ...lotViews, ...salesViews, ...pattiViews }

interface MandiScreenProps {
  /** The same for as long as the screen is open. */
  visit: object
  tab?: string | undefined
  start?: ArrivalStart | undefined
  again?: Again | undefined
  onBack: () => void
  /** By its id on this phone. */
  onOpenInvoice: (id: string) => void
  /** By its id on the server. */
  onOpenDraft: (serverId: string) => void
}

/** The commission agent's desk: arrivals, auction sales, buyers' bills and farmers' pattis. */
export function MandiScreen(props: MandiScreenProps) {
  const { visit, tab, start, again, onBack, onOpenInvoice, onOpenDraft } = props
  const { online } = useConnection()
  const isWide = useIsWide()
  const [changes, setChanges] = useState(0)
  const waiting = useKeptWaiting().kept?.waiting.length ?? 0
  const modes = useModes(visit, () =>
    again ? againMode(again.write) : firstMode(tab, start !== undefined),
  )
  const { top } = modes

  async function openBill(serverId: string, isNew = false): Promise<void> {
    if (isNew) void syncNow()
    const bill = await findLocalInvoice(serverId).catch(() => null)
    if (bill) onOpenInvoice(bill.id)
    else onOpenDraft(serverId)
  }
  const desk: Desk = {
    open: modes.open,
    replace: modes.replace,
    back: modes.back,
    changed: () => setChanges((now) => now + 1),
    openBill: (serverId, isNew) => void openBill(serverId, isNew),
    start: modes.hadStart ? undefined : start,
    again: modes.isFirst ? again : undefined,
    online,
  }
  const sub = tr('Arrivals, auction sales, buyer bills and pattis')
  const kept = (serverFigures?: true) => (
    <KeptNote
      what={tr('Arrivals, sales and pattis')}
      online={online}
      serverFigures={serverFigures}
    />
  )
  return (
    <>
      {/* Inside the list it would scroll that back to its top with every focus. */}
      {Platform.OS !== 'web' && !top && <ReaderField onScreen />}
      <ListAndRecord
        list={
          <DocFrame
            title={tr(MODE_TITLES.lots)}
            sub={sub}
            onBack={onBack}
            online={online}
            action={{ label: tr('New'), onPress: () => modes.choose({ mode: 'newLot' }) }}
            actionOffline
          >
            {kept()}
            <LotList
              onOpen={modes.choose}
              // Whatever was opened may have changed a lot, and so does a kept change that gets through.
              news={[changes, modes.closed, waiting].join(' ')}
            />
          </DocFrame>
        }
        record={
          top && (
            <DocFrame
              key={JSON.stringify(top)}
              title={tr(MODE_TITLES[top.mode])}
              sub={sub}
              // A form asks before what was typed is left.
              onBack={() => void runBackGuards()}
              online={online}
            >
              {(!isWide || VIEWS[top.mode].serverFigures) && kept(VIEWS[top.mode].serverFigures)}
              {drawn(desk, top)}
            </DocFrame>
          )
        }
        onClose={modes.back}
      />
    </>
  )
}

/** The view of a mode gets what that mode holds. */
function drawn<Name extends ModeName>(
  desk: Desk,
  top: Extract<MandiMode, { mode: Name }>,
): ReactNode {
  return VIEWS[top.mode].draw(desk, top)
}
