/*
 * Shows the shop's devices and the edits that crossed between them, above this phone's role and
 * printer settings. One load brings the devices, the conflicts and this install's id. Each card or
 * row passes its deed to run, which books the request and then reloads, so the lists show what the
 * server holds and not what was hoped for. The lists are also reloaded when a sync ends, because a
 * sync can register this phone or bring changes.
 */
import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { DeviceRolesCard } from '#/devices/roles/DeviceRolesCard'
import { ThermalPrinterCard } from '#/devices/print/ThermalPrinterCard'
import { tr } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import type { Keyed } from '#/net/requestHeaders'
import { listConflicts, listDevices } from '#/store/device/client'
import { installId } from '#/store/installId'
import { onSyncBusyChange } from '#/store/sync/busy'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection, useConnectionStatus } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { ConflictCard } from './ConflictCard'
import { DeviceRow } from './DeviceRow'

/**
 * The three are fetched side by side and stand or fall together: if one fails, the load fails and
 * no partial list is shown. The install id is needed to tell which row is this phone.
 */
const loadAll = async () => {
  const [devices, conflicts, me] = await Promise.all([listDevices(), listConflicts(), installId()])
  return { devices, conflicts, me }
}

/** Who is signed in to the shop where, edits that crossed, and this phone's printers. */
export function DevicesScreen({ onBack }: { onBack: () => void }) {
  const t = useTheme()
  const plate = usePlate()
  const { online } = useConnection()
  // Follows the shared connection status, so the button is also held back during a sync that was
  // not started here.
  const isSyncing = useConnectionStatus() === 'syncing'
  const { data, error, loading, reload } = useLoad(online ? loadAll : null, [])
  // One booking serves all conflicts and devices. Its busy flag is passed to each card and row, so
  // while one deed runs the others cannot be pressed.
  const { busy: isBusy, book } = useBooking({
    form: 'devices',
    // A phone that may be stolen is signed out only when the server has said so.
    why: (failure) => whyNotDone(failure, tr('this')),
    failed: tr('That did not work'),
  })

  /** One deed at a time; the lists then say how it ended. */
  async function run(deed: string, send: (keyed: Keyed) => Promise<unknown>): Promise<void> {
    // The deed, such as "signOut" with a device's id, is the step, which tells one action from
    // another within the same form.
    await book(send, { step: deed })
    // It may be done although the answer got lost.
    await reload()
  }
  // The first pass of a new phone registers it.
  useEffect(() => onSyncBusyChange((isRunning) => isRunning || void reload()), [reload])

  // Loading and errors are passed on only while online and without data, so a reload neither
  // blanks the lists nor replaces them when it fails. The conflicts section is left out when there
  // are none, whereas an empty device list says so. A row counts as this phone if the server marks
  // it as this install or if its deviceId equals the local id; either is enough to hide its links.
  // The role and printer cards stand outside ScreenState, so they stay usable offline and while
  // the lists load.
  return (
    <Screen
      title={tr('Devices & sync')}
      onBack={onBack}
      online={online}
      right={
        <Btn
          kind="ghost"
          label={isSyncing ? tr('Syncing…') : tr('Sync now')}
          disabled={isSyncing}
          onPress={() => void syncNow()}
        />
      }
    >
      {!online && (
        <Note>
          {tr(
            'The device list is kept on the server. Reconnect to see it — billing carries on as normal.',
          )}
        </Note>
      )}
      <ScreenState
        loading={online && loading && !data}
        error={online && !data ? error : undefined}
        onRetry={() => void reload()}
        skeletonRows={4}
      >
        {data && data.conflicts.length > 0 && (
          <View style={styles.section}>
            <Text role="heading" style={[styles.crossed, { color: t.warning }, plate]}>
              {tr('EDITS THAT CROSSED')}
            </Text>
            <Foot style={styles.foot}>
              {tr(
                'Two devices changed the same record. The later change is in use; the earlier one was kept so you can put it back.',
              )}
            </Foot>
            {data.conflicts.map((conflict) => (
              <ConflictCard key={conflict.id} conflict={conflict} disabled={isBusy} onRun={run} />
            ))}
          </View>
        )}
        {data && (
          <View style={styles.section}>
            <Label>{tr('SIGNED IN TO THIS SHOP')}</Label>
            <Card flush>
              {data.devices.length === 0 && (
                <Text style={[styles.none, { color: t.textTertiary }]}>
                  {tr('No devices registered yet — this phone registers itself on its next sync.')}
                </Text>
              )}
              {data.devices.map((device, at) => (
                <DeviceRow
                  key={device.id}
                  device={device}
                  isThisPhone={device.isThisInstall || device.deviceId === data.me}
                  first={at === 0}
                  disabled={isBusy}
                  onRun={run}
                />
              ))}
            </Card>
            <Foot>
              {tr(
                "Only the owner or an admin can sign out someone else's device. To sign this phone out, use Menu › Sign out.",
              )}
            </Foot>
          </View>
        )}
      </ScreenState>
      <DeviceRolesCard />
      <ThermalPrinterCard />
    </Screen>
  )
}

const styles = StyleSheet.create({
  section: { marginBottom: 20 },
  crossed: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 8 },
  foot: { marginTop: 0, marginBottom: 10 },
  none: { padding: 14, fontFamily: fonts.medium, fontSize: textSize.body },
})
