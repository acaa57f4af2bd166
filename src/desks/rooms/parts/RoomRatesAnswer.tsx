/*
 * Shows the preference room.inclusive as a toggle and puts its effect on the bill into words
 * below. The current value comes in as a prop and no copy is kept, so toggle and words change
 * together once the parent passes a new one.
 */
import { tr } from '#/i18n/tr'
import { useRunsIt } from '#/settings/team/useMaySave'
import { changeTradePrefs } from '#/trade/tradePrefs'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/doc/Card'
import { errText } from '#/ui/doc/errText'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { Words } from '#/ui/Words'
import { useBooking } from '#/ui/page/useBooking'

/** Whether the typed tariff holds the GST; null until that is known. */
export function RoomRatesAnswer({ on }: { on: boolean | null }) {
  const { busy, book } = useBooking({ why: errText, failed: tr('Could not save that setting') })
  const isAllowed = useRunsIt()
  // Null is not false here: drawing the toggle as off would tell the owner that rates are before
  // GST when that is not yet known.
  if (on === null) return <LoadingRows rows={1} />
  return (
    <Card>
      <ToggleRow
        first
        label={tr('Room rates include GST')}
        value={on}
        onChange={(next) => void book(() => changeTradePrefs({ 'room.inclusive': next }))}
        disabled={busy || !isAllowed}
      />
      <Words>
        {on
          ? tr(
              'The rate you type for a room already holds the GST; the bill takes it out of each night.',
            )
          : tr(
              'The rate you type for a room is before GST; the bill adds the GST on top of each night.',
            )}
      </Words>
      {!isAllowed && (
        <Words tone="quiet">{tr('Only the owner or an admin can change this.')}</Words>
      )}
    </Card>
  )
}
