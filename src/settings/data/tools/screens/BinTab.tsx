/*
 * Lists deleted entries and puts one back on request. A tap goes through askIfListed first, which
 * gets the entry's listedAlready mark and the restore as a callback. The restore books the call to
 * the server, then starts a sync and loads the list again. As long as there is data, the list is
 * shown in place of a loading state or an error.
 */
import { View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { askIfListed } from '../../bin/askIfListed'
import { type BinEntry, recycleBin, restoreDeleted } from '../client'
import { labelOfEntity } from '../rules/entityLabel'

/** What was deleted on any phone of the shop, to get it back. */
export function BinTab() {
  const { data, error, loading, reload } = useLoad(recycleBin)
  // running is compared with the id of an entry below, which works because restore passes that id
  // as its step. While it is not null, the Restore buttons of all entries are disabled.
  const { running, book } = useBooking({
    form: 'recycle bin',
    doing: tr('bring this back'),
    failed: tr('Could not restore'),
  })

  async function restore({ entity, id }: BinEntry): Promise<void> {
    // A booking that does not succeed ends here, so neither a sync nor a reload follows it.
    if (!(await book((keyed) => restoreDeleted(entity, id, keyed), { step: id }))) return
    // Not awaited, so the list is loaded again without waiting for the sync to end.
    void syncNow()
    await reload()
  }

  const ask = (entry: BinEntry) =>
    askIfListed(entry.label, entry.listedAlready, () => void restore(entry))

  // Also empty before the first load is done, which is why loading and error are handed to
  // ScreenState beside isEmpty.
  const entries = data?.data ?? []
  return (
    <ScreenState
      loading={loading && !data}
      error={data ? undefined : error}
      onRetry={() => void reload()}
      isEmpty={entries.length === 0}
      empty={{
        title: tr('Nothing deleted'),
        body: tr('Anything removed from your parties or items waits here, and can be put back.'),
      }}
    >
      <Card>
        {entries.map((entry, at) => (
          <Row key={entry.id} first={at === 0}>
            <View style={{ flex: 1 }}>
              <Body strong lines={1}>
                {entry.label}
              </Body>
              <Body dim>
                {trf(
                  '{0} · deleted {1}',
                  tr(labelOfEntity(entry.entity)),
                  dateText(entry.deletedAt, getLang(), { yy: true }),
                )}
              </Body>
            </View>
            <Btn
              small
              ghost
              label={running === entry.id ? '…' : tr('Restore')}
              disabled={running !== null}
              onPress={() => ask(entry)}
            />
          </Row>
        ))}
      </Card>
      <Body dim>
        {tr(
          'What a bill or register uses is kept for seven years, as the law asks. The rest is removed after 30 days.',
        )}
      </Body>
    </ScreenState>
  )
}
