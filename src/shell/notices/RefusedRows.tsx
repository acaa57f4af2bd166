import { Pressable, StyleSheet, Text, View } from 'react-native'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { type Clause, eq } from '#/store/clauses'
import type { Collection } from '#/store/engine/Collection'
import type { RecordOf } from '#/store/records/classes'
import { SYNC_ERROR } from '#/store/schema'
import { retrySync, type SyncedTable } from '#/store/sync/retrySync'
import { useQuery } from '#/store/useQuery'
import { fonts, useTheme } from '#/ui/theme/theme'
import { dangerBox } from './noticeBox'

interface RefusedRowsProps<T extends SyncedTable> {
  collection: Collection<T>
  /** One record, such as "bill"; translated here. */
  noun: string
  nameOf: (record: RecordOf<T>) => string
  /** For a list that shows only some of the collection. Always the same one. */
  only?: Clause<T>
}

/** The records that the server would not accept, each with a way to send it again. */
export function RefusedRows<T extends SyncedTable>({
  collection,
  noun,
  nameOf,
  only,
}: RefusedRowsProps<T>) {
  const t = useTheme()
  const refused = useQuery(
    // Every synced table has this column, which TypeScript cannot see for any table at once.
    () => collection.query(eq('sync_status', SYNC_ERROR) as Clause<T>, ...(only ? [only] : [])),
    [collection, only],
    ['sync_status'],
  )
  if (!refused?.length) return null
  return (
    <View style={[styles.box, dangerBox(t)]}>
      <Text role="heading" style={[styles.heading, { color: t.danger }]}>
        {trf(
          '{0} {1}{2} the server would not accept',
          refused.length,
          tr(noun),
          pluralS(refused.length),
        )}
      </Text>
      {refused.map((record) => (
        <View key={record.id} style={styles.row}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{nameOf(record)}</Text>
          <Text style={[styles.reason, { color: t.textSecondary }]}>
            {record.raw.sync_error || tr('The server would not accept this.')}
          </Text>
          <Pressable role="button" hitSlop={12} onPress={() => void retrySync(record)}>
            <Text style={[styles.retry, { color: t.accentInk }]}>{tr('Retry sync')}</Text>
          </Pressable>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: 12, padding: 13, marginBottom: 12, gap: 10 },
  heading: { fontFamily: fonts.bold, fontSize: 13 },
  row: { alignItems: 'flex-start', gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13 },
  reason: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
  retry: { fontFamily: fonts.semibold, fontSize: 12.5, paddingVertical: 4 },
})
