import { tr } from '../../i18n/tr'
import { alert } from '../../platform/alert'
import { hasStartedBills } from '../../store/owner/startedBills'

/**
 * Before the phone leaves the shop: a cart, or a bill that was put on hold, is on no server and counts as
 * nothing unsent, so nothing else would tell that it is lost.
 */
export async function mayDropStartedBills(): Promise<boolean> {
  if (!(await hasStartedBills())) return true
  return new Promise((resolve) =>
    alert(
      tr('Unfinished bills'),
      tr(
        'Bills that were begun or put on hold on this phone are deleted when it leaves the shop. Finish them first if they are still needed.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel', onPress: () => resolve(false) },
        { text: tr('Continue'), style: 'destructive', onPress: () => resolve(true) },
      ],
    ),
  )
}
