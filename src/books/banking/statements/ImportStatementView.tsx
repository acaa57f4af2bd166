/*
 * Takes a downloaded bank statement from a picked file to imported lines. choose() picks the file,
 * asks for a preview of it and derives a starting column mapping; the user corrects that mapping
 * in MappingCard, and take() then sends the file and the mapping together. What is on screen
 * follows from which state is set: without a preview there is just the file card, a preview with a
 * mapping adds the mapping card, and a result takes the place of the mapping card with its counts
 * and the way on to matching.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { said } from '#/net/said'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Screen } from '#/ui/compact/Screen'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { useConnection } from '#/store/useConnection'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { pickStatementFile } from '#/books/reports/files/pickFiles'
import {
  type BankAccount,
  importStatement,
  previewStatement,
  type StatementFile,
  type StatementImport,
  type StatementMapping,
  type StatementPreview,
} from '../client'
import { mappingProblem, startingMapping, STATEMENT_MAX_BYTES } from '../rules/statementMapping'
import { BankHowTo } from './BankHowTo'
import { MappingCard } from './MappingCard'

interface ImportStatementViewProps {
  account: Pick<BankAccount, 'id' | 'name'>
  onBack: () => void
  onMatch: () => void
}

/** A statement that was downloaded from the bank becomes lines to match. */
export function ImportStatementView({ account, onBack, onMatch }: ImportStatementViewProps) {
  const t = useTheme()
  const { online } = useConnection()
  // The preview and the import are both given this same file, so it has to outlive the first call.
  const [file, setFile] = useState<StatementFile | null>(null)
  const [preview, setPreview] = useState<StatementPreview | null>(null)
  const [mapping, setMapping] = useState<StatementMapping | null>(null)
  const [result, setResult] = useState<StatementImport | null>(null)
  const [isTooBig, setTooBig] = useState(false)
  const refused = tr('Your account cannot change bank matching. Ask the owner.')
  // One asker serves both the file picker and the preview, so its busy flag and its problem cover
  // either step of choose().
  const reading = useAsking(tr('match bank lines'), refused)
  // The form name carries the account id, so the imports of two accounts go under different names.
  const importing = useBooking<StatementImport>({
    form: `bank statement ${account.id}`,
    doing: tr('match bank lines'),
    refused,
    tell: ({ imported }) => trf('{0} lines added', imported),
  })
  const text = [styles.text, { color: t.textSecondary }]

  // Leaving the picker without a file ends here with the earlier file, preview and mapping still
  // set. As the result is already cleared, the mapping card of that earlier file comes back. A
  // file that is too big also leaves them in place and adds its own message.
  async function choose(): Promise<void> {
    // The note at the bottom shows one problem, in the order too big, reading, importing. A
    // reading problem left from the last try would hide a newer one from the import.
    for (const step of [reading, importing]) step.clear()
    setTooBig(false)
    setResult(null)
    const picked = await reading.ask(() => pickStatementFile(STATEMENT_MAX_BYTES))
    if (!picked) return
    if (picked === 'too-big') {
      setTooBig(true)
      return
    }
    setFile(picked)
    // The old preview and mapping go before the new file is read. Otherwise the new file could be
    // imported with the columns of the old one while the preview runs, or after it failed. It also
    // takes MappingCard off the screen, so that its own state starts afresh with the next mapping.
    setPreview(null)
    setMapping(null)
    const read = await reading.ask(() => previewStatement(account.id, picked))
    if (!read) return
    setPreview(read)
    setMapping(startingMapping(read))
  }

  async function take(): Promise<void> {
    // The button is disabled for a mapping problem as well, but this check also narrows file and
    // mapping to values that are set.
    if (!file || !mapping || mappingProblem(mapping)) return
    const taken = await importing.book((keyed) => importStatement(account.id, file, mapping, keyed))
    // With a result set, the mapping card goes away, so the same import cannot be pressed again. A
    // failed import leaves the card and its mapping for another try.
    if (taken) setResult(taken)
  }

  // The size is written out in these words, while the picker gets STATEMENT_MAX_BYTES, so a new
  // limit has to be changed in both.
  const tooBig = tr('That file is bigger than 5 MB. Download a shorter period from the bank.')
  return (
    <Screen title={tr('Import bank statement')} sub={account.name} onBack={onBack} online={online}>
      <BankHowTo />
      <Card style={styles.card}>
        <Text style={[styles.title, { color: t.textPrimary }]}>
          {tr('Bank statement file (CSV or Excel)')}
        </Text>
        <Text style={text}>{tr('Download it from your net banking. Up to 5 MB.')}</Text>
        <FilePickButton
          main={!file}
          label={file ? tr('Choose another file') : tr('Choose the statement file')}
          fileName={file?.name}
          busy={reading.busy}
          disabled={!online || importing.busy}
          onPress={() => void choose()}
          style={styles.button}
        />
        {reading.busy && <Text style={text}>{tr('Reading the file…')}</Text>}
      </Card>
      {preview && mapping && !result && (
        <MappingCard
          preview={preview}
          mapping={mapping}
          busy={importing.busy}
          online={online}
          onChange={setMapping}
          onImport={() => void take()}
        />
      )}
      {result && <Result result={result} onMatch={onMatch} />}
      <ErrorNote message={(isTooBig ? tooBig : '') || reading.problem || importing.problem} />
      {!online && <Foot>{tr('Matching needs a connection.')}</Foot>}
    </Screen>
  )
}

/**
 * Duplicates and skipped rows are shown even when they are 0, the suggested matches just above 0.
 * The rows with errors are keyed by their row number, and their messages go through said() before
 * they are shown.
 */
function Result({ result, onMatch }: { result: StatementImport; onMatch: () => void }) {
  const t = useTheme()
  const { imported, duplicates, skipped, autoMatchSuggestions, errors } = result
  const text = [styles.text, { color: t.textSecondary }]
  return (
    <Card style={styles.card}>
      <Text role="status" style={[styles.title, { color: t.textPrimary }]}>
        {trf('{0} lines added', imported)}
      </Text>
      <Text style={text}>
        {`${trf('{0} already there', duplicates)} · ${trf('{0} skipped', skipped)}`}
      </Text>
      {autoMatchSuggestions > 0 && (
        <Text style={text}>
          {trf('{0} lines already have a suggested match.', autoMatchSuggestions)}
        </Text>
      )}
      {errors.map(({ row, message }) => (
        <Text key={row} style={[styles.text, { color: t.danger }]}>
          {trf('Row {0}: {1}', row, said(message))}
        </Text>
      ))}
      <Btn label={tr('Go to matching')} onPress={onMatch} style={styles.button} />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  button: { marginTop: 12 },
})
