/*
 * Shows a card while the server reports a backup waiting for this phone, and writes the file on a
 * tap. The schedule is asked for only on behalf of someone who may export data and runs the
 * business. The button passes `scheduledCopy` to `keepHere`, and the schedule that comes back
 * replaces the loaded one, so the card goes away when `devicePending` is false.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { canDo } from '#/settings/team/rules/canDo'
import { useArriving } from '#/store/useArriving'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { errorText } from '#/ui/form/failures'
import { Button } from '#/ui/form/Button'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useTheme } from '#/ui/theme/theme'
import { getBackupSchedule } from '../client'
import { scheduledCopy } from '../deviceCopy'
import { keepHere } from '../keepHere'

/** Asks for the backup that waits for this phone: nobody opens a page of settings to look for one. */
export function BackupWaits() {
  const t = useTheme()
  const business = useBusiness()
  const mayKeep = canDo(useMyBoxes(), 'data.export') && runsBusiness(business)
  // A copy of half a shop is none.
  const isArriving = useArriving()
  const { data, setData } = useLoadOnline(mayKeep ? getBackupSchedule : null, [business?.id])
  const { busy, problem, book } = useBooking({
    why: (error) => errorText(error, tr('Could not write that file')),
  })
  // The early return stands below all the hooks, since React needs them to run in the same order
  // on each render. `mayKeep` is tested again because a schedule loaded earlier may still be held
  // after the right is gone.
  if (!data?.devicePending || !mayKeep || isArriving) return null
  return (
    <Card style={{ borderColor: t.warning }}>
      <Body strong>{tr('Your backup is ready to keep on this phone.')}</Body>
      {problem ? <Body style={{ marginTop: 6, color: t.danger }}>{problem}</Body> : null}
      <View style={{ marginTop: 10 }}>
        <Button
          label={busy ? tr('Saving…') : tr('Save it now')}
          disabled={busy}
          onPress={() => void book(async () => setData(await keepHere(scheduledCopy)))}
        />
      </View>
    </Card>
  )
}
