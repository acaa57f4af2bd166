/*
 * Shows what the shop's people did, exports it as a CSV file and lists the exports made before.
 * Log loads the entries and the past exports separately, so either can be there without the other.
 * The same who function names people in the rows and in the file, which keeps the two alike.
 * Entries draws the rows in portions, but an export takes all the entries that were loaded, not
 * only those on show.
 */
import { View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { exportAndShare } from '#/books/reports/files/appFiles'
import { tr, trf } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { alert } from '#/platform/alert'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { shortWhen } from '#/ui/page/shortWhen'
import { useBooking } from '#/ui/page/useBooking'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { said } from '#/net/said'
import { useGrowing } from '#/ui/useGrowing'
import { forSpreadsheet } from '#/settings/data/rules/sheets'
import {
  type ActivityEntry,
  type ActivityExport,
  activityExports,
  recordActivityExport,
  teamActivity,
  type TeamMember,
} from '#/settings/team/client'
import { activityCsv, activityPhrase, resourcePhrase } from '#/settings/team/rules/activityWords'
import { nameOf } from '../rules/people'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'

interface LogProps {
  members: readonly TeamMember[]
  online: boolean
}

/**
 * Gives a name to show for a user's id, also where there is no id or no such member.
 */
type Who = (userId: string | null | undefined) => string

/**
 * How many entries show at first; "Show older" asks useGrowing for more.
 */
const FIRST_ROWS = 60

/** The record of what the shop's people did. */
export function Log({ members, online }: LogProps) {
  const activity = useLoad(teamActivity)
  const exports = useLoad(activityExports)
  const { busy, book } = useBooking({
    form: 'export the log',
    why: (error) => whyNotDone(error, tr('the team log')),
    failed: tr('Could not export'),
  })

  // Three cases besides a plain name: no id is the system, a member who gave no name, email or
  // phone is "Unnamed", and an id that no member has is someone who is no longer in the shop.
  const who: Who = (userId) => {
    if (!userId) return tr('System')
    const member = members.find((one) => one.userId === userId)
    return member ? (nameOf(member) ?? tr('Unnamed')) : tr('Someone no longer in the shop')
  }

  async function exportCsv(entries: readonly ActivityEntry[]): Promise<void> {
    const csv = forSpreadsheet(activityCsv(entries, who))
    const name = `team-activity-${indiaDay()}.csv`
    // The export is recorded before the file is shared. If recording fails, the error leaves this
    // callback and no file goes out.
    const result = await book(async (keyed) => {
      await recordActivityExport(keyed)
      return exportAndShare(name, csv, 'text/csv')
    })
    // No result means that the booking did not go through, so there is no new export to load.
    if (!result) return
    if (!result.ok) {
      alert(tr('Could not share the file'), 'detail' in result ? result.detail : undefined)
    }
    // Reached even when sharing failed, because the export was recorded by then and belongs in the
    // list.
    void exports.reload()
  }

  const { data } = activity
  return (
    <>
      <Btn
        label={tr('Export the log (CSV)')}
        disabled={!online || !data}
        busy={busy}
        onPress={() => data && void exportCsv(data)}
      />
      <View style={{ marginTop: 14 }}>
        <Entries load={activity} who={who} />
      </View>
      <PastExports exports={exports.data ?? []} />
    </>
  )
}

/**
 * The order of the checks matters: an error is shown before the missing data is taken for loading,
 * or a failed load would show loading rows for good.
 */
function Entries({ load, who }: { load: LoadState<ActivityEntry[]>; who: Who }) {
  const { data, error, reload } = load
  const [most, showMore] = useGrowing('', FIRST_ROWS)
  if (error) {
    return (
      <ErrorState body={whyNotLoaded(error, tr('the team log'))} onRetry={() => void reload()} />
    )
  }
  if (!data) return <LoadingRows rows={5} />
  if (data.length === 0) {
    return (
      <EmptyState
        title={tr('Nothing yet')}
        body={tr('Invitations, role changes and removals are recorded here.')}
      />
    )
  }
  return (
    <>
      <Card>
        {data.slice(0, most).map((entry, at) => (
          <Row key={`${entry.source} ${entry.id}`} first={at === 0}>
            <View style={{ flex: 1 }}>
              <Body strong>{`${who(entry.actorUserId)} ${deedOf(entry)}`}</Body>
              <Body dim>{[shortWhen(entry.occurredAt), ...extrasOf(entry)].join(' · ')}</Body>
              {entry.reason ? <Body dim>{entry.reason}</Body> : null}
            </View>
          </Row>
        ))}
      </Card>
      {data.length > most && <Btn ghost label={tr('Show older')} onPress={showMore} />}
    </>
  )
}

/**
 * Uses the phrase for this type, then the entry's own summary. With neither, the type itself is
 * made readable: 'MEMBER.ROLE_CHANGED' becomes "member role changed".
 */
function deedOf({ type, detail, summary }: ActivityEntry): string {
  const phrase = activityPhrase(type, detail) ?? summary
  return phrase ? said(phrase) : type.replace(/[._]/g, ' ').toLowerCase()
}

/**
 * What follows the time in a row: whom or what it was about, and the amount. An amount of 0 is
 * still shown, since the test is for a number and not for truth. The kind of resource is named
 * only when both of these are lacking, so a row with an email and no amount shows just the email.
 */
function extrasOf({ targetEmail, subject, amountPaise, resourceType }: ActivityEntry): string[] {
  const about = targetEmail ?? subject
  const amount = typeof amountPaise === 'number' ? formatPaise(amountPaise) : null
  const extras = [about, amount].filter((extra) => extra !== null && extra !== undefined)
  const resource = resourcePhrase(resourceType)
  if (extras.some(Boolean)) return extras.filter(Boolean)
  return resource ? [tr(resource)] : []
}

/**
 * The caller passes an empty list while the exports load or if that fails, and then the whole
 * section stays away.
 */
function PastExports({ exports }: { exports: readonly ActivityExport[] }) {
  if (exports.length === 0) return null
  return (
    <View style={{ marginTop: 14 }}>
      <Section>{tr('Past exports')}</Section>
      <Card>
        {exports.map(({ id, createdAt, rowCount, retentionUntil }, at) => (
          <Row key={id} first={at === 0}>
            <Body>
              {trf(
                '{0} · {1} rows · kept until {2}',
                shortWhen(createdAt),
                rowCount,
                shortDate(retentionUntil),
              )}
            </Body>
          </Row>
        ))}
      </Card>
    </View>
  )
}
