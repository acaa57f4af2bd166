/*
 * Takes a measurement sheet from typing to signature. NewSheet creates one; SheetView loads one by
 * id and, going by its editable flag, shows either OpenSheet with inputs or SignedSheet as plain
 * text. NewSheet and OpenSheet both draw their inputs through Rows, which edits whichever form it
 * is handed. The order of steps matters in OpenSheet: the signature can be opened only while the
 * typed values equal the saved sheet, so that the engineer signs what is stored and not what is
 * merely on the screen.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { Stack } from '#/desks/kit/Stack'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { SignaturePad } from '#/settings/business/parts/SignaturePad'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Err } from '#/desks/kit/Err'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  cancelMeasurement,
  createMeasurement,
  getMeasurement,
  measurementPdfSource,
  signMeasurement,
  updateMeasurement,
} from '../../client'
import { PaperButton } from '../../parts/PaperButton'
import { Titled } from '../../parts/Titled'
import { unitText } from '../../rules/rateText'
import type { ContractProject } from '../../types/project'
import type { MeasurementSheet } from '../../types/site'
import { blankRow, isAsSaved, MEASURES, SHEET, SIGNATURE, workedOut } from '../rules/sheetForm'
import { siteTag } from '../rules/siteTag'
import { SheetRow } from './SheetRow'

interface NewSheetProps {
  project: ContractProject
  /** To the list, after a question where something is typed. */
  onBack: () => void
}

/** What was measured on a day. */
export function NewSheet({ project, onBack }: NewSheetProps) {
  const { id, boq } = project
  // The first row starts on the first active line of the bill. With no active line this is
  // undefined, and the row starts without a work.
  const first = boq.find(({ isActive }) => isActive)
  const form = useDeskForm({
    sends: `POST /contract-projects/${id}/measurements`,
    fields: SHEET,
    start: { measuredOn: todayIso(), rows: [blankRow(first?.id)] },
    doing: tr('measure work'),
    send: (sheet, keyed) => createMeasurement(id, sheet, keyed),
    tell: ({ number }) => number,
  })
  // Clearing the day puts today back, so a new sheet keeps a date.
  const measured = form.of('measuredOn')
  return (
    <>
      <Card>
        <Titled title={tr('New sheet')} />
      </Card>
      <DatePick {...measured} onChange={(day) => measured.onChange(day || todayIso())} />
      <Rows form={form} project={project} />
      <Back onBack={onBack} />
    </>
  )
}

interface SheetViewProps extends NewSheetProps {
  /**
   * The id of the sheet, not that of the project.
   */
  id: string
}

/** One sheet: to be typed on until the engineer has signed it. */
export function SheetView({ id, project, onBack }: SheetViewProps) {
  const load = useLoad(() => getMeasurement(id), [id])
  // Back stands outside Answer, so there is a way out while the sheet loads or when loading fails.
  // Cancelling is offered for any sheet not yet cancelled, a signed one included. A sheet with an
  // empty number is titled as new and has no print button, because the number is part of the name
  // of the paper.
  return (
    <>
      <Answer load={load}>
        {(sheet) => (
          <>
            <Card>
              <Titled title={sheet.number || tr('New sheet')} tag={siteTag(sheet.status)} />
            </Card>
            {sheet.editable ? (
              <OpenSheet project={project} sheet={sheet} />
            ) : (
              <SignedSheet project={project} sheet={sheet} />
            )}
            <Stack>
              {sheet.status !== 'CANCELLED' && <CancelSheet sheet={sheet} />}
              {sheet.number !== '' && (
                <PaperButton
                  label={tr('Print / PDF')}
                  name={`${project.code}-${sheet.number}`}
                  source={() => measurementPdfSource(id)}
                />
              )}
            </Stack>
          </>
        )}
      </Answer>
      <Back onBack={onBack} />
    </>
  )
}

const Back = ({ onBack }: Pick<NewSheetProps, 'onBack'>) => (
  <BtnRow>
    <Btn flex={1} kind="ghost" label={tr('← Back')} onPress={onBack} />
  </BtnRow>
)

/**
 * The cancel goes out with the reason that was typed. Nothing further is done here once it is
 * saved, so onSaved is empty.
 */
const CancelSheet = ({ sheet: { id } }: { sheet: MeasurementSheet }) => (
  <CancelWithReason
    label={tr('Cancel sheet')}
    note={tr('The sheet stays on record, cancelled.')}
    sends={`POST /contract-projects/measurements/${id}/cancel`}
    record={id}
    doing={tr('cancel sheets')}
    send={(reason, keyed) => cancelMeasurement(id, reason, keyed)}
    onSaved={() => undefined}
  />
)

interface SheetProps {
  project: ContractProject
  sheet: MeasurementSheet
}

/**
 * Edits a saved sheet and opens the signature on top of it. The two are separate forms with
 * separate routes: saving the rows does not sign them, and signing does not send them.
 */
function OpenSheet({ project, sheet }: SheetProps) {
  const { id, measuredOn, updatedAt } = sheet
  const [isSigning, setSigning] = useState(false)
  const form = useDeskForm({
    sends: `PUT /contract-projects/measurements/${id}`,
    fields: SHEET,
    start: sheet,
    began: updatedAt,
    doing: tr('measure work'),
    // The day is spread in last, so the saved one wins over whatever the form sends. This form
    // draws no day picker, unlike the one for a new sheet.
    send: (sent, keyed) => updateMeasurement(id, { ...sent, measuredOn }, keyed),
    tell: ({ number }) => number,
    onSaved: () => undefined,
  })
  // Worked out on each render against the sheet as loaded. One changed measure disables signing
  // and shows the note; typing the old value back, or getting the saved sheet in, enables it
  // again.
  const isSaved = isAsSaved(sheet, form.values)
  return (
    <>
      <Rows form={form} project={project} />
      <Stack>
        <Btn
          kind="ghost"
          label={tr('Client engineer signs')}
          disabled={!isSaved || form.busy}
          onPress={() => setSigning(true)}
        />
      </Stack>
      {!isSaved && <Note>{tr('Save the sheet first. Once signed it cannot be changed.')}</Note>}
      {isSigning && (
        <FormSheet title={tr('Signature of the client engineer')} onClose={() => setSigning(false)}>
          <Sign sheet={sheet} onCancel={() => setSigning(false)} />
        </FormSheet>
      )}
    </>
  )
}

interface SignProps {
  sheet: MeasurementSheet
  onCancel: () => void
}

/**
 * Collects the name, the role and the drawn signature. There is no FormFoot here: the pad itself
 * starts the save, which is why the form's problem is shown separately above it.
 */
function Sign({ sheet: { id, updatedAt }, onCancel }: SignProps) {
  const form = useDeskForm({
    sends: `POST /contract-projects/measurements/${id}/sign`,
    fields: SIGNATURE,
    // He signs the rows that he has read, and not what another phone has written since.
    began: updatedAt,
    doing: tr('take signatures'),
    // The signature is not a field of the form. The pad passes it to save, it arrives here as the
    // fourth argument, and it is joined to the name and role in one body.
    send: (by, keyed, _values, signatureImage) =>
      signMeasurement(id, { ...by, signatureImage }, keyed),
    tell: ({ number }) => number,
  })
  // The pad is drawn only once there is a name, so a signature cannot be sent without saying whose
  // it is. Until then a hint takes its place.
  const hasName = form.values.signedByName !== null
  return (
    <>
      <Words>{tr('Once signed the sheet cannot be changed.')}</Words>
      <Boxes of={form} names={['signedByName', 'signedByRole']} />
      <Err text={form.problem} />
      {hasName ? (
        <SignaturePad busy={form.busy} onSave={form.save} onCancel={onCancel} />
      ) : (
        <Words>{tr('Type the name of the engineer first.')}</Words>
      )}
    </>
  )
}

interface RowsProps {
  /**
   * Typed by SHEET, so a form built on other fields cannot be passed in.
   */
  form: DeskForm<typeof SHEET>
  project: ContractProject
}

/**
 * The inputs shared by a new and an open sheet. As in an order, the rows are one array field that
 * is replaced as a whole on every edit, and the last remaining row has no remove button.
 */
function Rows({ form, project: { boq } }: RowsProps) {
  const { value: rows, onChange } = form.of('rows')
  // Only active lines can be picked for a measure.
  const lines = boq.filter(({ isActive }) => isActive)
  return (
    <>
      <Boxes of={form} names={['notes']} />
      {rows.map((row, at) => (
        // A row has nothing of its own before it is filled in, and keeps its place.
        <SheetRow
          key={at}
          no={at + 1}
          row={row}
          count={rows.length}
          lines={lines}
          onChange={(next) => onChange(rows.toSpliced(at, 1, next))}
          onRemove={rows.length > 1 ? () => onChange(rows.toSpliced(at, 1)) : undefined}
        />
      ))}
      <Note>
        {tr(
          'Fill what applies: nos, length, breadth, height. A deduction is a minus, like -2. Orvanta works the quantity out again when you save.',
        )}
      </Note>
      <FormFoot form={form} label={tr('Save sheet')}>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('+ Add row')}
          onPress={() => onChange([...rows, blankRow(rows.at(-1)?.boqLineId)])}
        />
      </FormFoot>
    </>
  )
}

/** As it was signed, or cancelled. */
function SignedSheet({ project, sheet }: SheetProps) {
  const { measuredOn, notes, status, signedByName, signedByRole, signedOn, cancelReason } = sheet
  // The whole bill is passed, inactive lines included, unlike in Rows: a line may have been
  // switched off after it was measured, and the record still has to name it.
  const { rows, abstract } = workedOut(sheet, project.boq)
  // Empty measures drop out of the label, because flatMap flattens the empty array to nothing:
  // with only 2 and 3.5 filled in it reads "2 × 3.5", and with none a dash. The signature is shown
  // only for the status SIGNED, so a cancelled sheet shows its reason instead, even if it was
  // signed before.
  return (
    <>
      <Note>{[trf('Measured on {0}', fmtDay(measuredOn)), notes].filter(Boolean).join(' · ')}</Note>
      {rows.map((row) => (
        <Card key={row.rowNo} gap={4}>
          <Titled title={`${row.lineNo}. ${row.description}`} sub={row.particulars} />
          <KV
            strong
            label={MEASURES.flatMap((name) => row[name] || []).join(' × ') || '—'}
            value={`${row.qty} ${unitText(row.unit)}`}
          />
        </Card>
      ))}
      <Section>{tr('Abstract')}</Section>
      <Card gap={4}>
        {abstract.map(({ boqLineId, lineNo, description, qty, unit }) => (
          <KV
            key={boqLineId}
            label={`${lineNo}. ${description}`}
            value={`${qty} ${unitText(unit)}`}
          />
        ))}
      </Card>
      {status === 'SIGNED' && (
        <Card gap={4}>
          <Words>
            {trf(
              'Measured and accepted by {0}',
              [signedByName, signedByRole].filter(Boolean).join(', '),
            )}
          </Words>
          {signedOn ? <Words tone="quiet">{fmtDay(signedOn)}</Words> : null}
        </Card>
      )}
      {status === 'CANCELLED' && <Words>{trf('Cancelled: {0}', cancelReason ?? '')}</Words>}
    </>
  )
}
