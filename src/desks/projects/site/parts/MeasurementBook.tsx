/*
 * Lists the measurement sheets of a project and opens one of them, or a new one, in place of the
 * list. A single string says what is open: nothing, a sheet's id, or the word for a new sheet.
 * Under the sheets, the quantities signed by the client's engineer are set against those already
 * billed, line by line. The list unmounts while a sheet is open, which is why it loads afresh
 * afterwards.
 */
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { useAgain } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { listMeasurements } from '../../client'
import { useOverList } from '#/desks/kit/useOverList'
import { Titled } from '../../parts/Titled'
import { unitText } from '../../rules/rateText'
import type { ContractProject } from '../../types/project'
import type { SheetList } from '../../types/site'
import { siteTag } from '../rules/siteTag'
import { NewSheet, SheetView } from './SheetView'

/**
 * Shares one string state with the sheet ids, so it must be a text that no sheet has as its id.
 */
const NEW = 'new'

/** What was measured on the site, sheet by sheet, and what of it the client's engineer has signed. */
export function MeasurementBook({ project }: { project: ContractProject }) {
  const { id } = project
  const refused = useAgain(`POST /contract-projects/${id}/measurements`)
  // If sending a new sheet was refused, the book starts on the new sheet again instead of the
  // list. The key holds the project id, which keeps the projects apart.
  const { open, show, leave, around } = useOverList<string>(`sheet ${id}`, refused ? NEW : null)
  // Must come before the next line: 'new' is a non-empty string too, and would otherwise be taken
  // for the id of a sheet to load.
  if (open === NEW) return around(<NewSheet project={project} onBack={leave} />, true)
  if (open) return around(<SheetView project={project} id={open} onBack={leave} />)
  return <Book project={project} onOpen={show} />
}

interface BookProps {
  project: ContractProject
  onOpen: (id: string) => void
}

/** Read anew when a sheet is closed. */
function Book({ project: { id, boq, status }, onOpen }: BookProps) {
  const load = useLoad(() => listMeasurements(id), [id])
  // Inactive lines do not count. A project whose lines are all inactive is treated like one
  // without a bill of quantities: the button is off and the note below says what to add.
  const hasWork = boq.some(({ isActive }) => isActive)
  return (
    <>
      <Note>
        {tr(
          'Measure the work in rows of nos, length, breadth and height. The client engineer signs a sheet; a signed sheet never changes.',
        )}
      </Note>
      <Btn
        kind="ghost"
        label={tr('+ New sheet')}
        disabled={!hasWork || status === 'CLOSED'}
        onPress={() => onOpen(NEW)}
      />
      <View style={{ height: 12 }} />
      {!hasWork && <Note>{tr('Add the bill of quantities first.')}</Note>}
      <Answer load={load} rows={3}>
        {(book) => <Sheets book={book} onOpen={onOpen} />}
      </Answer>
    </>
  )
}

interface SheetsProps {
  book: SheetList
  onOpen: (id: string) => void
}

function Sheets({ book: { items, signedTotals }, onOpen }: SheetsProps) {
  // Keeps a line if either quantity is not zero, so work billed without a signature still shows,
  // as in "0 / 12". The quantities are text and are compared as text, so zero has to arrive as
  // exactly '0'.
  const counted = signedTotals.filter(
    ({ signedQty, billedQty }) => signedQty !== '0' || billedQty !== '0',
  )
  // The totals appear only when at least one line has a signed quantity. If there are just billed
  // ones, the whole section stays away, although those lines passed the filter above.
  return (
    <>
      {items.length === 0 && <Note>{tr('No sheets yet.')}</Note>}
      {items.map((sheet) => (
        <Card key={sheet.id} gap={4} onPress={() => onOpen(sheet.id)}>
          <Titled title={sheet.number || tr('New sheet')} tag={siteTag(sheet.status)} />
          <KV label={tr('Measured on')} value={fmtDay(sheet.measuredOn)} />
          <KV label={tr('Rows')} value={String(sheet.rowCount)} />
          {sheet.signedByName ? (
            <KV
              label={tr('Signed by')}
              value={[sheet.signedByName, sheet.signedByRole].filter(Boolean).join(', ')}
            />
          ) : null}
        </Card>
      ))}
      {signedTotals.some(({ signedQty }) => signedQty !== '0') && (
        <>
          <Section>{tr('Signed by the client engineer, per line')}</Section>
          <Card gap={4}>
            {counted.map(({ boqLineId, lineNo, description, unit, signedQty, billedQty }) => (
              <KV
                key={boqLineId}
                label={`${lineNo}. ${description}`}
                value={`${signedQty} / ${billedQty} ${unitText(unit)}`}
              />
            ))}
          </Card>
          <Note>
            {tr('A new RA bill can take its quantities from here with "Use signed quantities".')}
          </Note>
        </>
      )}
    </>
  )
}
