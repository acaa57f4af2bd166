import type { ReactNode } from 'react'
import { tr } from '../../../i18n/tr'
import type { Again } from '../../../net/keep/again'
import { runBackGuards, useBackGuard } from '../../../shell/backGuards'
import { eq } from '../../../store/clauses'
import { invoices } from '../../../store/database'
import { syncNow } from '../../../store/sync/syncNow'
import { useConnection } from '../../../store/useConnection'
import { KeptNote } from '../../../trade/parts/KeptNote'
import { DocFrame } from '../../../ui/doc/DocFrame'
import { againMode } from '../rules/againMode'
import type { ArrivalStart } from '../rules/arrivalStart'
import { firstModes, type MandiMode, MODE_TITLES, type ModeName } from '../rules/modes'
import type { Desk, DeskViews } from './desk'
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
  const modes = useModes(visit, () => {
    const refused = again && againMode(again.write)
    return refused ? [{ mode: 'lots' }, refused] : firstModes(tab, start !== undefined)
  })
  const { top, isDeep } = modes

  async function openBill(serverId: string, isNew = false): Promise<void> {
    if (isNew) void syncNow()
    const [bill] = await invoices
      .query(eq('server_id', serverId))
      .fetch()
      .catch(() => [])
    if (bill) onOpenInvoice(bill.id)
    else onOpenDraft(serverId)
  }
  const desk: Desk = {
    ...{ open: modes.open, replace: modes.replace, back: modes.back },
    openBill: (serverId, isNew) => void openBill(serverId, isNew),
    isBuilt: (mode) => VIEWS[mode] !== null,
    start: modes.hadStart ? undefined : start,
    again: modes.isFirst ? again : undefined,
    online,
  }
  return (
    <DocFrame
      title={tr(MODE_TITLES[top.mode])}
      sub={tr('Arrivals, auction sales, buyer bills and pattis')}
      // A form asks before what was typed is left; with nothing open the desk itself is left.
      onBack={() => runBackGuards() || onBack()}
      online={online}
      action={
        top.mode === 'lots'
          ? { label: tr('New'), onPress: () => modes.open({ mode: 'newLot' }) }
          : undefined
      }
      actionOffline
    >
      <BackOneMode isActive={isDeep} onBack={modes.back} />
      <KeptNote
        what={tr('Arrivals, sales and pattis')}
        online={online}
        serverFigures={VIEWS[top.mode]?.serverFigures}
      />
      {drawn(desk, top)}
    </DocFrame>
  )
}

/** Stands before the view, so that a guard of the view's own form is asked first. */
function BackOneMode({ isActive, onBack }: { isActive: boolean; onBack: () => void }) {
  useBackGuard(isActive, onBack)
  return null
}

/** The view of a mode gets what that mode holds. */
function drawn<Name extends ModeName>(
  desk: Desk,
  top: Extract<MandiMode, { mode: Name }>,
): ReactNode {
  return VIEWS[top.mode]?.draw(desk, top)
}
