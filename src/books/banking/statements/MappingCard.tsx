/*
 * Lets the user say which column of a statement holds the date, the words, the reference, the
 * balance and the money. The mapping belongs to the parent: each pick sends a whole new mapping up
 * through onChange, and the card is drawn again from what comes back. Only the money mode and the
 * typed row number are kept here, because the mapping alone cannot express them. While
 * mappingProblem() finds something, its message is shown and the import button stays disabled.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Choice } from '#/ui/form/Choice'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { StatementMapping, StatementPreview } from '../client'
import { mappingProblem, withAmountMode } from '../rules/statementMapping'

/**
 * The keys are the answers of mappingProblem(), which is null when the mapping can be used. A new
 * kind of problem there needs its words here.
 */
const PROBLEMS = {
  date: trk('Pick the Date column.'),
  narration: trk('Pick the Narration column.'),
  money: trk('Pick the Withdrawal / Deposit columns, or the one Amount column.'),
} as const

/**
 * Enough rows of the file to check the picks against, each cut at two lines of text.
 */
const SHOWN_ROWS = 3
/**
 * The option for no column. Real columns use their index as text, such as '0' or '1', so it cannot
 * be mistaken for one.
 */
const NONE = ''

interface MappingCardProps {
  preview: StatementPreview
  mapping: StatementMapping
  busy: boolean
  online: boolean
  onChange: (mapping: StatementMapping) => void
  onImport: () => void
}

/** Says which column of the bank's file holds what. */
export function MappingCard(props: MappingCardProps) {
  const { preview, mapping, busy, online, onChange, onImport } = props
  const t = useTheme()
  // Kept apart from the mapping because the amount can be null in one-column mode too. If the mode
  // were read from the mapping each time, choosing 'Not in this file' for the amount would throw
  // the form back to two columns. It is read once, so another file's mapping needs a newly mounted
  // card.
  const [isOneColumn, setOneColumn] = useState(typeof mapping.amount === 'number')
  // Empty while another number is typed.
  const [headerRow, setHeaderRow] = useState(String(mapping.headerRow + 1))
  // Lays the changes over the mapping of this render. Two calls in one handler would both start
  // from the same mapping, and the second would undo the first, so changes that belong together go
  // in one call. Date and narration take -1 for no column where the optional ones take null. The
  // date order shows DMY while none is set, but that is not written into the mapping until the
  // user chooses.
  const set = (changes: Partial<StatementMapping>) => onChange({ ...mapping, ...changes })
  const problem = mappingProblem(mapping)
  const text = [styles.text, { color: t.textSecondary }]
  const pick = { headers: preview.headers }

  return (
    <Card style={styles.card}>
      <Text style={text}>
        {`${sourceWords(preview)} · ${trf('{0} rows in {1}', preview.rowCount, preview.fileName)}`}
      </Text>
      <ColumnPick
        {...pick}
        required
        label={tr('Date')}
        value={mapping.date}
        onChange={(date) => set({ date: date ?? -1 })}
      />
      <ColumnPick
        {...pick}
        required
        label={tr('Narration')}
        value={mapping.narration}
        onChange={(narration) => set({ narration: narration ?? -1 })}
      />
      <ColumnPick
        {...pick}
        label={tr('Ref / UTR / Cheque no.')}
        value={mapping.reference}
        onChange={(reference) => set({ reference })}
      />
      <ColumnPick
        {...pick}
        label={tr('Balance')}
        value={mapping.balance}
        onChange={(balance) => set({ balance })}
      />
      <Choice
        label={tr('Money columns')}
        value={isOneColumn ? 'one' : 'two'}
        options={[
          { value: 'two', label: tr('Withdrawal and Deposit in two columns') },
          { value: 'one', label: tr('One Amount column with Dr / Cr') },
        ]}
        onChange={(mode) => {
          // The local mode switches the fields shown, and withAmountMode() brings the mapping in
          // line with it. One without the other would leave the fields and the mapping telling
          // different stories.
          setOneColumn(mode === 'one')
          onChange(withAmountMode(mapping, mode === 'one'))
        }}
      />
      {isOneColumn ? (
        <>
          <ColumnPick
            {...pick}
            label={tr('Amount')}
            value={mapping.amount}
            onChange={(amount) => set({ amount })}
          />
          <ColumnPick
            {...pick}
            label={tr('Dr / Cr column')}
            value={mapping.drCr}
            onChange={(drCr) => set({ drCr })}
          />
        </>
      ) : (
        <>
          <ColumnPick
            {...pick}
            label={tr('Withdrawal (money out)')}
            value={mapping.debit}
            onChange={(debit) => set({ debit })}
          />
          <ColumnPick
            {...pick}
            label={tr('Deposit (money in)')}
            value={mapping.credit}
            onChange={(credit) => set({ credit })}
          />
        </>
      )}
      <Choice
        label={tr('Date written as')}
        value={mapping.dateFormat ?? 'DMY'}
        options={[
          { value: 'DMY', label: tr('Day / Month / Year') },
          { value: 'MDY', label: tr('Month / Day / Year') },
          { value: 'YMD', label: tr('Year / Month / Day') },
        ]}
        onChange={(dateFormat) => set({ dateFormat })}
      />
      <Field
        label={tr('Column names are on row')}
        keyboardType="number-pad"
        maxLength={5}
        value={headerRow}
        onChangeText={(typed) => {
          setHeaderRow(typed)
          // People count rows from 1, the mapping from 0: typing 3 stores 2. A blank field, a 0 or
          // something that is no number counts as row 1 and stores 0, and a negative number is
          // held at 0 as well. The field itself keeps what was typed.
          set({ headerRow: Math.max(0, Math.floor(Number(typed) || 1) - 1) })
        }}
      />
      {preview.sampleRows.slice(0, SHOWN_ROWS).map((row) => (
        <Text key={row.join()} numberOfLines={2} style={text}>
          {row.join(' | ')}
        </Text>
      ))}
      <ErrorNote message={problem && tr(PROBLEMS[problem])} />
      <Btn
        label={tr('Import these lines')}
        busy={busy}
        disabled={problem !== null || !online}
        onPress={onImport}
        style={styles.button}
      />
    </Card>
  )
}

/**
 * Tells where the starting mapping came from. Any source other than saved or detected asks the
 * user to pick the columns.
 */
function sourceWords({ mappingSource, detectedBank }: StatementPreview): string {
  if (mappingSource === 'saved') return tr('Saved for this account')
  return mappingSource === 'detected'
    ? trf('Detected: {0}', detectedBank ?? tr('bank format'))
    : tr('Pick which column holds what.')
}

interface ColumnPickProps {
  label: string
  headers: readonly string[]
  value: number | null | undefined
  required?: boolean
  onChange: (column: number | null) => void
}

/**
 * Columns are told apart by their place, so two headers with the same name remain two options. A
 * blank header is named by its position: index 2 shows as Column 3.
 */
export function ColumnPick({ label, headers, value, required, onChange }: ColumnPickProps) {
  // Column 0 is a real pick, so a plain truth test would lose the first column. Null, undefined
  // and -1 all show as nothing picked.
  const isPicked = typeof value === 'number' && value >= 0
  return (
    <Choice
      label={label}
      value={isPicked ? String(value) : NONE}
      options={[
        { value: NONE, label: required ? tr('Pick a column…') : tr('Not in this file') },
        ...headers.map((header, at) => ({
          value: String(at),
          label: header || trf('Column {0}', at + 1),
        })),
      ]}
      onChange={(column) => onChange(column === NONE ? null : Number(column))}
    />
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginBottom: 10 },
  button: { marginTop: 12 },
})
