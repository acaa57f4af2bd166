/*
 * Lets the shop pick a GSTR-2B JSON file, asks for a confirmation and sends the bills in it to the
 * server, with the month's present import shown above. Data goes from pick, which parses the file
 * into `picked`, to the confirmation and on to send, which clears `picked` after a success. While
 * `picked` is set, the confirmation takes the place of the pick button. Trouble with reading sits
 * in `problem`, trouble with sending in `importing.problem`, and one note shows them, reading
 * first.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { pickTextFile } from '#/books/reports/files/pickFiles'
import { getLang, tr, trf } from '#/i18n/tr'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { dateText } from '#/ui/dates'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { errorText, isForbidden } from '#/ui/form/failures'
import { Row } from '#/ui/form/Row'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { get2b, type Gstr2bMonth, import2b } from '../client'
import { Figures } from '../parts/Figures'
import { periodLabel } from '../rules/returnPeriods'
import { type Gstr2bRow, parseGstr2bText } from './readGstr2b'

/**
 * Longest file name that goes out as sourceLabel. A longer one is cut at its end: a name of 200
 * characters loses the last 9.
 */
const LONGEST_NAME = 191

/**
 * A file that parsed and has a month, waiting for the confirmation. Its `period` can differ from
 * that of the screen, because the month inside the file wins.
 */
interface Picked {
  name: string
  rows: readonly Gstr2bRow[]
  period: string
  gstin: string
}

/** Takes in what suppliers told the portal. It never changes a bill of the shop. */
export function Import2b({ period, onImported }: { period: string; onImported: () => void }) {
  const load = useLoad(() => get2b(period), [period])
  const [picked, setPicked] = useState<Picked | null>(null)
  const [problem, setProblem] = useState('')
  const importing = useBooking({
    form: 'import GSTR-2B',
    why: (error) =>
      isForbidden(error)
        ? tr('Your account cannot import GSTR-2B. Ask the owner.')
        : errorText(error),
  })
  const [done, setDone] = useState('')

  async function pick(): Promise<void> {
    setProblem('')
    setDone('')
    try {
      const file = await pickTextFile()
      // No file is no error: the step ends without a message.
      if (!file) return
      const read = parseGstr2bText(file.text)
      // Parsing reports trouble as a value and not as an exception. `about` has the bill number
      // and the supplier that fill {0} and {1}; a sentence without these places comes without it.
      if ('error' in read) {
        setProblem(trf(read.error, ...(read.about ?? [])))
        return
      }
      // The file knows best which month it is of.
      const month = read.period ?? (/^\d{6}$/.test(period) ? period : null)
      // A file without a month falls back on the screen's period, provided that this is six
      // digits: 072026 will do, while a period in another shape gives null and ends here.
      if (!month) {
        setProblem(
          tr(
            'This file does not say which month it is for. Pick a month above, then import again.',
          ),
        )
        return
      }
      setPicked({ name: file.name, rows: read.rows, gstin: read.gstin, period: month })
    } catch (error) {
      // An Error with an empty message, or a thrown value that is no Error, gets the general
      // sentence.
      setProblem((error instanceof Error && error.message) || tr('Could not read that file.'))
    }
  }

  async function send({ name, rows, gstin, period: month }: Picked): Promise<void> {
    // The rows go out as they were read, with their amounts in rupees; nothing is turned into
    // paise here, unlike the totals of the answer.
    const body = { period: month, sourceLabel: name.slice(0, LONGEST_NAME), gstin, invoices: rows }
    // Another file replaces what an earlier press has brought in.
    const answer = await importing.book((keyed) => import2b(body, keyed), { replaces: true })
    // Without an answer `picked` stays, so the same file can be sent again from the open
    // confirmation.
    if (!answer) return
    setDone(
      answer.alreadyImported
        ? tr('This exact file was already imported — nothing changed.')
        : trf(
            'Imported {0} supplier bills for {1}: {2} of input credit on the portal.{3}',
            answer.invoiceCount,
            periodLabel(answer.period),
            formatPaise(answer.totalItcPaise),
            answer.replacedPrevious ? tr(' It replaced the earlier import.') : '',
          ),
    )
    setPicked(null)
    onImported()
    // Fetches the figures of the screen's `period` again, which need not be the month that was
    // just imported.
    void load.reload()
  }

  return (
    <>
      <Figures load={load} rows={1}>
        {(month) => <Imported month={month} period={period} />}
      </Figures>
      {picked ? (
        <Confirm
          text={trf(
            'Import {0} supplier bills from {1} as GSTR-2B for {2}? It replaces any earlier import for that month and never changes your bills.',
            picked.rows.length,
            picked.name,
            periodLabel(picked.period),
          )}
          confirmLabel={tr('Import')}
          busy={importing.busy}
          onConfirm={() => void send(picked)}
          onCancel={() => setPicked(null)}
        />
      ) : (
        <FilePickButton label={tr('Pick the 2B JSON file')} onPress={() => void pick()} />
      )}
      <Foot>
        {tr(
          'Download GSTR-2B as JSON from the GST portal (Returns → GSTR-2B → Download), then pick it here.',
        )}
      </Foot>
      <DoneNote text={done} onPress={() => setDone('')} />
      <ErrorNote message={problem || importing.problem} />
    </>
  )
}

function Imported({ month, period }: { month: Gstr2bMonth; period: string }) {
  if (!month.imported)
    return <Foot>{trf('No GSTR-2B imported for {0} yet.', periodLabel(period))}</Foot>
  // An import without a time still counts as present and shows Yes in place of the date.
  const { totals, importedAt } = month
  return (
    <>
      <Row
        label={tr('Imported')}
        value={importedAt ? dateText(importedAt, getLang()) : tr('Yes')}
      />
      <Row label={tr('Supplier bills')} value={String(totals.invoiceCount)} />
      <Row label={tr('Taxable value')} value={formatPaise(totals.taxablePaise)} />
      <Row strong label={tr('Input credit available')} value={formatPaise(totals.itcPaise)} />
    </>
  )
}
