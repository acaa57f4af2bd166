/*
 * Shows one saved RA bill: its heading, measured lines, price escalation, and then either the
 * reason it was cancelled, the figures of its invoice, or a draft of the invoice to come. RaDetail
 * loads the record once by id and passes the same object down, so the parts do not load it again.
 * What may be done next is read from the record: `editable`, `cancellable`, `lockedBecause` and
 * `advanceBlockedBecause` decide on buttons and explanations, and no rule about them is worked out
 * here.
 */
import { formatPaise, paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { BillButton } from '#/desks/kit/BillButton'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Stack } from '#/desks/kit/Stack'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { applyRaAdvance, billRaBill, cancelRaBill, getRaBill } from '../../client'
import { Titled } from '../../parts/Titled'
import { ADVANCE_BLOCK_WORDS, RA_LOCK_WORDS, raTag } from '../../rules/raWords'
import { rateText } from '../../rules/rateText'
import type { RaBill } from '../../types/raBills'
import { Problems } from './Problems'
import { RaFiguresLines } from './RaFiguresLines'

interface RaDetailProps {
  id: string
  /**
   * The caller knows only the RA bill's id, so the project id given to both callbacks comes from
   * the loaded record.
   */
  onProject: (projectId: string) => void
  onEdit: (projectId: string, raId: string) => void
}

/** One RA bill, and what can happen to it next. */
export function RaDetail({ id, onProject, onEdit }: RaDetailProps) {
  // The id is the dependency, so moving to another RA bill loads that one.
  const load = useLoad(() => getRaBill(id), [id])
  // The order of the cases in the bill card matters. CANCELLED is tested first, so a cancelled
  // record shows its reason even if it still carries an invoice. Billed needs both invoice and
  // figures; with either missing, the draft view is drawn. The lock sentence appears only when the
  // record can be neither changed nor cancelled, and a reason without words gives an empty text.
  return (
    <Answer load={load}>
      {(ra) => (
        <>
          <Head ra={ra} />
          {ra.lines.map((line) => (
            <Card key={line.boqLineId} gap={5}>
              <Titled
                title={`${line.lineNo}. ${line.description}`}
                sub={rateText(line.unit, formatPaise(line.ratePaise))}
              />
              <KV label={trc('measured', 'To date')} value={line.cumulativeQty} />
              <KV label={tr('Billed before')} value={line.previousQty} />
              <KV strong label={tr('This bill')} value={line.thisQty} />
            </Card>
          ))}
          <Escalation ra={ra} />
          <Section>{tr('Bill')}</Section>
          <Card gap={5}>
            {ra.status === 'CANCELLED' ? (
              <KV label={tr('Cancelled')} value={ra.cancelReason || '—'} />
            ) : ra.invoice && ra.figures ? (
              <Billed ra={ra} />
            ) : (
              <NotBilled ra={ra} />
            )}
          </Card>
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('← The project')}
              onPress={() => onProject(ra.projectId)}
            />
            {ra.editable && (
              <Btn
                flex={1}
                kind="ghost"
                label={tr('Change measurement')}
                onPress={() => onEdit(ra.projectId, id)}
              />
            )}
          </BtnRow>
          {ra.cancellable && (
            <Stack>
              <CancelWithReason
                label={tr('Cancel RA bill')}
                question={tr('Why is the RA bill cancelled?')}
                sends={`POST /contract-ra-bills/${id}/cancel`}
                record={id}
                doing={tr('cancel RA bills')}
                send={(reason, keyed) => cancelRaBill(id, reason, keyed)}
                // The page stays: it shows what was cancelled, and why.
                onSaved={() => undefined}
              />
            </Stack>
          )}
          {!ra.editable && !ra.cancellable && ra.lockedBecause && (
            <Words tone="quiet">{tr(RA_LOCK_WORDS[ra.lockedBecause] ?? '')}</Words>
          )}
        </>
      )}
    </Answer>
  )
}

function Head({ ra }: { ra: RaBill }) {
  // `days` may be absent: `Number(undefined)` is NaN and `Number(null)` is 0, and neither is above
  // zero, so the late notice stays away. It also goes once there is an invoice.
  const { number, measuredOn, certifiedOn, clientName, isFinal, lateInvoiceWarning: days } = ra
  // Optional entries are left falsy and filtered out before joining, so no stray separators
  // appear. Without a certification day, a client or the final mark, only the number and the
  // measured day remain, with one dot between them.
  const about = [
    number,
    trf('measured {0}', fmtDay(measuredOn)),
    certifiedOn && trf('certified {0}', fmtDay(certifiedOn)),
    clientName,
    isFinal && tr('Final bill'),
  ]
  return (
    <>
      <Card>
        <Titled
          title={`${ra.ra} — ${ra.project.name}`}
          sub={about.filter(Boolean).join(' · ')}
          tag={raTag(ra)}
        />
      </Card>
      {ra.notes ? <Words>{trf('Note: {0}', ra.notes)}</Words> : null}
      {Number(days) > 0 && !ra.invoice && (
        <Note>
          {trf(
            'The work was measured {0} days ago and no certification day is set. A bill made late can bring the GST into an earlier month: make the bill, or set the day the client certified it.',
            Number(days),
          )}
        </Note>
      )}
    </>
  )
}

/** What the prices stood at, for whoever asks how the amount came about. */
function Escalation({ ra: { escalation, escalatedPaise = 0 } }: { ra: RaBill }) {
  // Covers a missing list as well as an empty one, so a bill without escalation gets no card.
  if (!escalation?.length) return null
  // A part with an index shows that index. A part without one shows quantity times rate, so a
  // quantity of 12 at 5000 paise reads as 12 × the formatted rate. The total row appears only
  // above zero, so the parts can stand there without an amount.
  return (
    <Card gap={5} label={tr('Price escalation')}>
      <Titled title={tr('Price escalation')} />
      {escalation.map(({ name, currentIndex, qty, currentRatePaise }) => (
        <KV
          key={name}
          label={name}
          value={currentIndex ?? `${qty} × ${paiseOrDash(currentRatePaise)}`}
        />
      ))}
      {escalatedPaise > 0 && (
        <KV
          strong
          label={tr('Price escalation (a line of this bill)')}
          value={formatPaise(escalatedPaise)}
        />
      )}
    </Card>
  )
}

/** What its bill says, and what is still open on it. */
function Billed({ ra }: { ra: RaBill }) {
  // `because` is the code for why the advance cannot be used. Any code disables the button, and
  // its words are shown beneath; a code missing from ADVANCE_BLOCK_WORDS disables the button with
  // an empty text.
  const { id, figures, invoice, retentionBps, advanceBlockedBecause: because } = ra
  // Has to stay above the early return, since React needs the same hooks to run on every render.
  const openBill = useOpenBill()
  // RaDetail has already tested both, but that does not narrow the type of `ra` in here, so the
  // test is repeated for the compiler.
  if (!figures || !invoice) return null
  // The tax comes from the invoice itself, not from a draft. A balance of 0 is still shown, as it
  // tells that nothing is left to pay; only null drops the row.
  return (
    <>
      <RaFiguresLines
        figures={figures}
        retentionBps={retentionBps}
        taxPaise={invoice.totalTaxPaise}
      />
      {invoice.balanceDuePaise !== null && (
        <KV label={tr('Still to pay on the bill')} value={formatPaise(invoice.balanceDuePaise)} />
      )}
      <Words tone="quiet">
        {tr(
          'Retention is held back by the client and paid later; the bill itself keeps its full value and GST.',
        )}
      </Words>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Open the bill')}
          onPress={() => openBill(invoice.id, invoice.status)}
        />
        <GuideAnchor id="projects.applyAdvance" style={{ flex: 1 }}>
          <DeedButton
            label={tr('Put the advance against the bill')}
            sends={`POST /contract-ra-bills/${id}/apply-advance`}
            record={id}
            doing={tr('use advances')}
            send={(keyed) => applyRaAdvance(id, keyed)}
            onSaved={() => undefined}
            disabled={Boolean(because)}
          />
        </GuideAnchor>
      </BtnRow>
      {because && <Words tone="quiet">{tr(ADVANCE_BLOCK_WORDS[because] ?? '')}</Words>}
    </>
  )
}

/** The bill as it would be today, and the button that makes it. */
function NotBilled({ ra: { id, draft } }: { ra: RaBill }) {
  // Used only for the sentence at the foot. The `disabled` given to the button depends on the
  // problems alone.
  const { online } = useConnection()
  // Without a draft the list is empty, so no problem is shown and the button is not held back by
  // one.
  const problems = draft?.problems ?? []
  // Problems and figures do not exclude each other: a draft can show both, and a single problem is
  // enough to disable the button. Figures are drawn only together with totals, because the GST row
  // is taken from the totals.
  return (
    <>
      <Problems of={problems} />
      {draft?.figures && draft.totals && (
        <>
          <Words>{tr('As it will be billed')}</Words>
          <RaFiguresLines
            figures={draft.figures}
            retentionBps={draft.retentionBps}
            taxPaise={draft.totals.totalTaxPaise}
          />
        </>
      )}
      <GuideAnchor id="projects.makeBill">
        <BillButton
          item={{ id }}
          label={tr('Make the bill')}
          asks={tr(
            "This makes a draft bill of this RA bill's work at the BOQ rates, with GST as the law says. You check it and issue it yourself.",
          )}
          sends={`POST /contract-ra-bills/${id}/invoice`}
          make={(keyed) => billRaBill(id, keyed)}
          disabled={problems.length > 0}
        />
      </GuideAnchor>
      {!online && <Words>{tr('Needs the internet: the bill gets its number online')}</Words>}
    </>
  )
}
