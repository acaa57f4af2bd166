import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { startedWork } from '#/store/owner/startedWork'

/**
 * Before the phone leaves the shop: a cart, a half-written bill or a counted stock is on no server and
 * counts as nothing unsent, so nothing else would tell that it is lost.
 */
export async function mayDropStartedBills(): Promise<boolean> {
  const { bills, counts } = await startedWork()
  if (!bills && !counts) return true
  const told = [
    bills &&
      tr(
        'Bills that were begun or put on hold on this phone are deleted when it leaves the shop. Finish them first if they are still needed.',
      ),
    counts &&
      tr(
        'Stock that was counted on this phone and is not in the books yet is deleted when it leaves the shop. Finish the count first if it is still needed.',
      ),
  ]
  return new Promise((resolve) =>
    alert(
      bills ? tr('Unfinished bills') : tr('Unfinished stock count'),
      told.filter((sentence) => sentence !== false).join('\n\n'),
      [
        { text: tr('Cancel'), style: 'cancel', onPress: () => resolve(false) },
        { text: tr('Continue'), style: 'destructive', onPress: () => resolve(true) },
      ],
    ),
  )
}
