/*
 * Draws the card on which a shop's scheduled backup is switched on, timed and saved, and on which
 * a waiting backup can be kept. `useSchedule` supplies the state: the toggle and the editor show
 * `times`, while the sentences about the schedule are worded from `schedule`. Saving the times and
 * keeping a file are separate actions with separate rights, though both report through the same
 * form.
 */
import { View } from 'react-native'
import { said } from '#/net/said'
import { tr, trf } from '#/i18n/tr'
import { Button } from '#/ui/form/Button'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { shortWhen } from '#/ui/page/shortWhen'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useTheme } from '#/ui/theme/theme'
import type { BackupSchedule } from '../client'
import { keepHere } from '../keepHere'
import { useSchedule } from '../useSchedule'
import { ScheduleTimesEditor } from './ScheduleTimesEditor'

interface BackupScheduleCardProps {
  /** Makes the file that is kept on this phone. */
  makeCopy: () => Promise<{ name: string; body: string }>
}

/** When the shop's own backup is made, and where it goes. */
export function BackupScheduleCard({ makeCopy }: BackupScheduleCardProps) {
  const t = useTheme()
  const form = useSchedule(tr('Could not save the schedule'))
  const { schedule, times, busy, online, problem, mayEdit } = form
  // Separate from `mayEdit`: a member who may export but not change the schedule can still keep
  // the waiting backup. For that reason its button is held back by `busy` and not by `isShut`.
  const mayExport = canDo(useMyBoxes(), 'data.export')
  // Closes the toggle, the times and the save button together. Saving also needs a change to save.
  const isShut = !mayEdit || busy

  // Runs through the form's own `book`, so the card's `busy` and `problem` cover this action too.
  // `take` receives the schedule that the server gave after the file was written.
  const keep = () => form.book(async () => form.take(await keepHere(makeCopy)))

  return (
    <GuideAnchor id="backup.schedule">
      <Card>
        <ToggleRow
          first
          label={tr('Scheduled backup')}
          sub={tr('A copy of your customers, items and bills, taken for you on a day you choose.')}
          value={times.enabled}
          disabled={isShut}
          onChange={(enabled) => form.change({ enabled })}
        />
        {schedule && <Body strong>{stateText(schedule)}</Body>}
        {!online && (
          <Body style={{ marginTop: 6 }}>
            {tr('This is a setting for your whole shop, so changing it needs a connection.')}
          </Body>
        )}
        {problem ? <Body style={{ marginTop: 6, color: t.danger }}>{problem}</Body> : null}
        {schedule?.devicePending && mayExport && (
          <View style={{ marginTop: 10 }}>
            <Body strong>{tr('Your backup is ready to keep on this phone.')}</Body>
            <Button label={tr('Save it now')} disabled={busy} onPress={() => void keep()} />
          </View>
        )}
        {schedule ? (
          <>
            <ScheduleTimesEditor times={times} disabled={isShut} onChange={form.change} />
            <Hints {...schedule} />
            {schedule.canEdit ? (
              <Button
                label={busy ? tr('Saving…') : tr('Save schedule')}
                disabled={isShut || !form.isChanged}
                onPress={() => void form.save()}
              />
            ) : (
              <Body dim style={{ marginTop: 8 }}>
                {tr('Only the owner or an admin can change this.')}
              </Body>
            )}
          </>
        ) : (
          online && !problem && <Body dim>{tr('Loading…')}</Body>
        )}
      </Card>
    </GuideAnchor>
  )
}

/**
 * A weekly schedule that is on, with any delivery but `EMAIL`, reads "Weekly backup is on — to
 * this device". When it is off, neither frequency nor place is told.
 */
function stateText({ enabled, frequency, delivery, emailTo }: BackupSchedule): string {
  if (!enabled) return tr('Scheduled backup is off.')
  // Whatever is neither monthly nor weekly is called daily, so a further frequency would need its
  // own word here.
  const often =
    frequency === 'MONTHLY' ? tr('Monthly') : frequency === 'WEEKLY' ? tr('Weekly') : tr('Daily')
  const place = delivery === 'EMAIL' ? trf('to {0}', emailTo ?? '') : tr('to this device')
  return trf('{0} backup is on — {1}', often, place)
}

/**
 * Called only when there is a `lastRunAt`. Every status but the two named here is worded as a
 * failure, so a new kind of success needs a line of its own.
 */
function lastText({ lastRunAt, lastStatus, lastError }: BackupSchedule): string {
  const when = shortWhen(lastRunAt)
  if (lastStatus === 'EMAILED') return trf('Last backup: emailed {0}.', when)
  if (lastStatus === 'READY_FOR_DEVICE') {
    return trf('Last backup: {0}, kept for this phone.', when)
  }
  return trf('Last backup failed {0}: {1}', when, said(lastError ?? ''))
}

/**
 * Takes the schedule's fields as its props. The next run is told only while the schedule is on,
 * but the last run is told whenever there was one, so it can still be read after switching off.
 */
function Hints(schedule: BackupSchedule) {
  const t = useTheme()
  const { enabled, delivery, emailTo, nextRunAt, lastRunAt, lastStatus } = schedule
  // Delivery follows the same rule as in `stateText`: `EMAIL` names the address, and anything else
  // means this phone.
  const where =
    delivery === 'EMAIL'
      ? trf(
          'It is emailed to {0}, with the backup file attached. The email itself holds none of your customers’ details.',
          emailTo ?? '',
        )
      : tr(
          'There is no verified email on your account, so the backup is kept on this phone instead: the app asks you to save it the next time it is open.',
        )
  return (
    <>
      <Body dim style={{ marginTop: 10 }}>
        {where} {tr('Times are India time. Days go up to the 28th so every month has one.')}
      </Body>
      {enabled && nextRunAt && (
        <Body style={{ marginTop: 6 }}>{trf('Next backup: {0}', shortWhen(nextRunAt))}</Body>
      )}
      {lastRunAt && (
        <Body style={[{ marginTop: 6 }, lastStatus === 'FAILED' && { color: t.danger }]}>
          {lastText(schedule)}
        </Body>
      )}
    </>
  )
}
