/*
 * Shows the outcome of a bulk change, both as a preview and after saving. `result.confirmed`
 * switches between the two: it sets the title, the sentence with the counts, where "back" leads
 * and which buttons there are. The caller supplies the wording of each row through `linesOf`, so
 * different kinds of bulk change can share the screen. Saving and its busy and problem states come
 * from `change`.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { said } from '#/net/said'
import { Words } from '#/ui/Words'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScrollCard } from '#/ui/compact/ScrollCard'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { BulkEditResult, BulkEditRow } from '#/masters/items/catalogue/client'
import type { BulkChange } from '../useBulkChange'

interface ResultViewProps {
  result: BulkEditResult
  change: BulkChange
  /** What is said of each row. */
  linesOf: (row: BulkEditRow) => readonly string[]
  /** Tells in a word what happens to a row. */
  hasStatus?: boolean
  /**
   * Left out when undefined.
   */
  foot?: string
  /**
   * Also what "back" does once the change is saved, so that nobody returns to a preview that is
   * out of date.
   */
  onDone: () => void
  onBack: () => void
}

/**
 * An "ok" row reads "will change" in the preview and "changed" afterwards. Any status other than
 * "ok" and "unchanged" reads as "cannot change".
 */
const statusWord = ({ status }: BulkEditRow, confirmed: boolean): string => {
  if (status === 'ok') return confirmed ? tr('changed') : tr('will change')
  return status === 'unchanged' ? tr('no change') : tr('cannot change')
}

/** Every item before and after, first to look at, then as it was saved. */
export function ResultView(props: ResultViewProps) {
  const { result, change, linesOf, hasStatus = false, foot, onDone, onBack } = props
  const { confirmed, summary, rows } = result
  const { ok, unchanged, error } = summary
  // Saving is held back while offline, and also when no row is "ok", since there would be nothing
  // to save.
  const { online } = useConnection()
  return (
    <Screen
      title={confirmed ? tr('Saved') : tr('Check before saving')}
      onBack={confirmed ? onDone : onBack}
      online={online}
    >
      <Note>
        {trf(
          confirmed
            ? '{0} items changed, {1} already like that, {2} could not be changed.'
            : '{0} items will change, {1} are already like that, {2} cannot be changed.',
          ok,
          unchanged,
          error,
        )}
      </Note>
      <ScrollCard
        height={480}
        items={rows}
        idOf={({ productId }) => productId}
        renderRow={(row, at) => (
          <Row
            row={row}
            isFirst={at === 0}
            lines={linesOf(row)}
            status={hasStatus ? statusWord(row, confirmed) : null}
          />
        )}
      />
      {change.problem ? <Note tone="danger">{change.problem}</Note> : null}
      {confirmed ? (
        <Btn label={tr('Done')} onPress={onDone} />
      ) : (
        <View style={styles.buttons}>
          <Btn
            label={trf('Save {0} items', ok)}
            busy={change.busy}
            disabled={!online || ok === 0}
            onPress={change.save}
          />
          <Btn kind="ghost" label={tr('Go back')} disabled={change.busy} onPress={onBack} />
        </View>
      )}
      {foot !== undefined && <Foot whole>{foot}</Foot>}
    </Screen>
  )
}

interface RowProps {
  row: BulkEditRow
  isFirst: boolean
  /**
   * Each line serves as its own React key, so the lines of one row should differ from each other;
   * the same goes for its notes.
   */
  lines: readonly string[]
  /**
   * Null when the caller did not ask for a status word.
   */
  status: string | null
}

function Row({ row, isFirst, lines, status }: RowProps) {
  const t = useTheme()
  // Only colours the status word; the error text below depends on `row.error` itself.
  const isError = row.status === 'error'
  // The divider is a top border that the first row goes without, so lines appear only between
  // rows.
  return (
    <View
      style={[
        styles.row,
        !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
      ]}
    >
      <Text style={[styles.name, { color: t.textPrimary }]}>
        {row.name || tr('Item')}
        {status !== null && (
          <Text style={[styles.status, { color: isError ? t.danger : t.textSecondary }]}>
            {`  ${status}`}
          </Text>
        )}
      </Text>
      {lines.map((line) => (
        <Words key={line}>{line}</Words>
      ))}
      {row.notes.map((note) => (
        <Words key={note} tone="quiet">{`• ${said(note)}`}</Words>
      ))}
      {row.error ? <Words tone="danger">{said(row.error)}</Words> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { gap: 10 },
  row: { gap: 3, paddingHorizontal: 14, paddingVertical: 11 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  status: { fontFamily: fonts.medium, fontSize: textSize.label },
})
