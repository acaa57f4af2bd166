/*
 * Lists the imports that were committed and lets one be undone. Undoing takes two requests: the
 * first fetches a plan of what can be removed, which is explained and has to be confirmed, and the
 * second carries it out. Afterwards the phone syncs and the list is loaded again.
 */
import { View } from 'react-native'
import { importUndoPlan, undoImport } from '#/auth/client'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { dateText } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { type ImportRecord, listImports } from '../client'
import { canUndo, undoText } from '../rules/importSteps'

/** Resolves once the question is answered. */
const confirmed = (explained: string): Promise<boolean> =>
  new Promise((resolve) =>
    alert(
      tr('Undo this import?'),
      explained,
      [
        { text: tr('Cancel'), style: 'cancel', onPress: () => resolve(false) },
        { text: tr('Undo import'), style: 'destructive', onPress: () => resolve(true) },
      ],
      { onDismiss: () => resolve(false) },
    ),
  )

/** Imports that can still be undone, and those that were. Nothing where there are none. */
export function RecentImports({ refreshKey }: { refreshKey: number }) {
  // `refreshKey` is the count of finished imports, so a new one makes the list load again.
  const { data, reload } = useLoad(listImports, [refreshKey])
  const words = { doing: tr('undo an import'), failed: tr('That did not work') }
  // Looking up the plan and undoing are booked apart. Only the second has a `form` and passes the
  // `keyed` it receives on to its request.
  const looking = useBooking(words)
  const undoing = useBooking({ ...words, form: 'undo an import' })
  // Both bookings use the import's id as their step, so this names the row at work. That row reads
  // "Checking…", and the undo buttons of all rows are disabled until it is null again.
  const busy = looking.running ?? undoing.running
  const done = (data?.data ?? []).filter(
    ({ status, committedAt }) => status === 'COMMITTED' && committedAt,
  )

  async function undo(id: string): Promise<void> {
    const plan = await looking.book(() => importUndoPlan(id), { step: id })
    if (!plan) return
    const explained = undoText(plan)
    // With nothing to remove there is no question to ask, so the reasons are told and the undoing
    // is never sent.
    if (plan.removable.length === 0) {
      alert(tr('Nothing to undo'), explained)
      return
    }
    // Cancelling and dismissing the question both end here, before anything is changed.
    if (!(await confirmed(explained))) return
    const undone = await undoing.book((keyed) => undoImport(id, keyed), { step: id })
    if (!undone) return
    alert(tr('Import undone'), trf('{0} moved to the recycle bin.', undone.removed))
    void syncNow()
    void reload()
  }

  // Also the case while the list is still loading or could not be loaded, as `done` is empty then.
  if (done.length === 0) return null
  return (
    <>
      <Section>{tr('RECENT IMPORTS')}</Section>
      <Card>
        {done.map((one, at) => (
          <Row key={one.id} first={at === 0}>
            <View style={{ flex: 1 }}>
              <Body strong lines={1}>
                {one.sourceName}
              </Body>
              <Body dim>{aboutOf(one)}</Body>
            </View>
            {canUndo(one) && (
              <Btn
                small
                ghost
                danger
                label={busy === one.id ? tr('Checking…') : tr('Undo')}
                disabled={busy !== null}
                onPress={() => void undo(one.id)}
              />
            )}
          </Row>
        ))}
        <Body dim style={{ marginTop: 8 }}>
          {tr(
            'An import can be undone for 7 days. Anything already on a bill, or changed since, stays.',
          )}
        </Body>
      </Card>
    </>
  )
}

/**
 * The filter drops the last part when there is no `undoneAt`, so no separator is left dangling at
 * the end.
 */
function aboutOf({ rowCount, committedAt, undoneAt }: ImportRecord): string {
  const day = dateText(committedAt ?? '', getLang(), { year: false })
  return [trf('{0} rows · {1}', rowCount, day), undoneAt && tr('undone')]
    .filter(Boolean)
    .join(' · ')
}
