/*
 * Puts the desk's two pages on one screen: the day's work as the list, and the billing of fees and
 * commission as a view that the action opens. The view is a function, so the bills page is not
 * created until it is drawn.
 */
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { RechargeBills } from '../parts/RechargeBills'
import { RechargeDay } from '../parts/RechargeDay'

interface BillsMode {
  mode: 'bills'
}

const VIEWS: Views<BillsMode> = {
  bills: { title: trk('Bill the fees and commission'), draw: () => <RechargeBills /> },
}

/** The desk of a shop that recharges phones and pays bills for walk-in customers. */
export function RechargeScreen() {
  const modes = useModes<BillsMode>(() => null)
  return (
    <ListAndViews<BillsMode>
      title={tr('Recharge and CSC')}
      sub={tr('Jobs, the wallet, the day cash-out and the bills')}
      what={tr('Recharge jobs')}
      modes={modes}
      views={VIEWS}
      action={{ label: tr('Bills'), next: { mode: 'bills' }, isWay: true }}
      list={<RechargeDay />}
    />
  )
}
