/*
 * Loads one document from the server and shows it with the steps that its status allows, or hands
 * it to the form while it is being edited. A step goes out through a booking, and the document
 * that comes back is put on the screen and passed to the parent, so no second load is needed.
 * Which buttons appear depends on the status, the trade profile and the handlers that the parent
 * supplies. While a booking or the question about a bill is under way, the buttons for these steps
 * are disabled together.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { isWeighed } from '#/trade/rules/jewels/weighed'
import { tr, trc, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { useRecordFix } from '#/sell/issued/fix/useRecordFix'
import { HistoryButton } from '#/sell/issued/history/HistoryButton'
import { DocActions } from '#/sell/issued/share/DocActions'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { estimateActions } from '#/documents/rules/documentStates'
import { Section } from '#/ui/doc/Section'
import { useBillQuestion } from '#/documents/parts/useBillQuestion'
import { ServerLines } from '#/documents/parts/ServerLines'
import { Tag } from '#/ui/doc/Tag'
import { DocTotals } from '#/documents/parts/DocTotals'
import { dotted } from '#/ui/dotted'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, useTheme } from '#/ui/theme/theme'
import {
  acceptEstimate,
  cancelEstimate,
  convertEstimate,
  declineEstimate,
  type Estimate,
  type EstimateKind,
  getEstimate,
  makeProjectFromQuotation,
  repeatEstimate,
  sendEstimate,
} from '#/documents/sales/client'
import { WhileOnline } from '#/documents/sales/parts/WhileOnline'
import { partyName } from '#/documents/sales/rules/partyName'
import { useTradeFacts } from '#/documents/sales/parts/useTradeFacts'
import type { Keyed } from '#/net/requestHeaders'
import { useBooking } from '#/ui/page/useBooking'
import { estimateDoc } from '../rules/estimateDoc'
import { docKeyOf, kindWords } from '../rules/kindWords'
import { statusTag } from '../rules/statusTag'
import { EstimateForm } from './EstimateForm'

export interface EstimateWays {
  /** Opens the bill with this id on the server. */
  onOpenInvoice: (invoiceId: string) => void
  /**
   * Without this handler the button that makes a project is not offered, because the result could
   * not be opened.
   */
  onOpenProject?: ((projectId: string) => void) | undefined
  /**
   * Without this handler the link to the job is left out, even where the document belongs to one.
   */
  onOpenJob?: ((jobOrderId: string) => void) | undefined
}

interface EstimateDetailProps extends EstimateWays {
  id: string
  /**
   * Gives the title its words until the document has loaded; from then on the kind of the document
   * itself counts.
   */
  kind: EstimateKind
  /** In its form. */
  isEditing: boolean
  onBack: () => void
  onEdit: () => void
  /** Given the document as it is now, or the copy that was made from it. */
  onChanged: (estimate: Estimate) => void
}

/** One quotation, from its draft to its bill. */
export function EstimateDetail(props: EstimateDetailProps) {
  const { id, isEditing, onBack, onEdit, onChanged } = props
  // The id is the dependency of the load, so another id asks for another document.
  const loaded = useLoadOnline(() => getEstimate(id), [id])
  const { data: estimate, error, online, reload, setData } = loaded
  const kind = estimate?.kind ?? props.kind
  const words = kindWords(kind, useTemplate().words.estimateAbout)
  // The form needs the loaded document to fill its first draft. Until it is there, an editing
  // visit shows the same loading rows or error as a reading one.
  if (isEditing && estimate) {
    return (
      <EstimateForm
        kind={kind}
        existing={estimate}
        online={online}
        onBack={onBack}
        onSaved={onChanged}
      />
    )
  }
  return (
    <DocFrame title={words.one} sub={words.sub} onBack={onBack} online={online}>
      <WhileOnline online={online} note={offlineWords(words.plural)}>
        {estimate ? (
          <EstimateBody
            {...props}
            estimate={estimate}
            onEdit={onEdit}
            onTaken={(changed) => {
              // Repeating gives back a copy with a new id. That copy must not take the place of
              // the document on this screen, so it goes to the parent alone. A step such as
              // sending returns the same id, and the new status shows at once.
              if (changed.id === id) setData(changed)
              onChanged(changed)
            }}
          />
        ) : error ? (
          <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
        ) : (
          <LoadingRows rows={3} />
        )}
      </WhileOnline>
    </DocFrame>
  )
}

/**
 * Takes the plural as kindWords gives it, already translated, and puts it in place of {0}.
 */
export const offlineWords = (plural: string): string =>
  trf(
    '{0} are kept and priced on the server, so they can only be made and read online. Reconnect to see them. Bills made here offline are unaffected.',
    plural,
  )

interface EstimateBodyProps extends EstimateWays {
  estimate: Estimate
  onEdit: () => void
  onTaken: (changed: Estimate) => void
}

/**
 * Holds the steps for a loaded document. The handlers that open other screens stay together in
 * ways, and a changed document leaves through onTaken, which decides whether it belongs on this
 * screen.
 */
function EstimateBody({ estimate, onEdit, onTaken, ...ways }: EstimateBodyProps) {
  const { id, kind, status, convertedInvoiceId, contactId, lines } = estimate
  const { profile } = useTradeView()
  const { noun } = kindWords(kind, useTemplate().words.estimateAbout)
  // One booking state serves all the steps below, so running and problem speak for whichever step
  // was pressed last. The id in the form name keeps the bookings of different documents apart.
  const { running, problem, book } = useBooking({
    form: `estimate ${id}`,
    stands: status,
    why: errText,
  })
  const fix = useRecordFix()
  // The status and the id of the bill decide the list of steps, and the buttons below look their
  // own step up in it. Opening the bill also tests the id itself, as the handler needs a string.
  const actions = estimateActions(status, convertedInvoiceId)
  const question = useBillQuestion('estimates', id)
  // The question about a bill counts as busy too, so no other step can be started from the buttons
  // while it is being asked.
  const isBusy = running !== null || question.isAsking
  // Each label wrapped in this changes while busy, not just that of the pressed button.
  const wait = (label: string) => (isBusy ? tr('Working…') : label)

  // Shared by sending, accepting, declining and cancelling, which differ in their step name and
  // server call. The call receives the id and the keyed value that book supplies. Cancelling wraps
  // its call because cancelEstimate takes another argument between those two.
  const move = async (
    step: string,
    send: (id: string, keyed: Keyed) => Promise<Estimate>,
  ): Promise<void> => {
    const itemIds = lines.map(({ productId }) => productId)
    const changed = await book((keyed) => send(id, keyed), {
      step,
      // A refusal goes to the fix sheet with the customer and the items of the lines, the records
      // it may concern. The last argument starts the same step again, with the same name and call,
      // once the sheet asks for it.
      failed: (why) =>
        fix.refuse(
          tr('That did not go through'),
          why,
          { partyId: contactId, itemIds },
          () => void move(step, send),
        ),
    })
    // Without a result nothing is handed on, and the document stays on the screen with its old
    // status.
    if (changed) onTaken(changed)
  }
  // The copy has its own id, so onTaken leaves this document in place and just tells the parent,
  // which can then show the new draft.
  const repeat = async () => {
    const copy = await book((keyed) => repeatEstimate(id, keyed), {
      step: 'repeat',
      failed: tr('Could not repeat it'),
    })
    if (copy) onTaken(copy)
  }
  // The answer is used for its project id alone. The document on the screen is not replaced, and
  // so keeps the status it had.
  const makeProject = async () => {
    const made = await book((keyed) => makeProjectFromQuotation(id, keyed), {
      step: 'project',
      failed: tr('Could not make the project'),
    })
    if (made) ways.onOpenProject?.(made.projectId)
  }
  // One answer carries both the changed document and the id of its bill.
  const convert = async () => {
    const made = await book((keyed) => convertEstimate(id, keyed), {
      step: 'convert',
      failed: tr('Could not make the bill'),
    })
    if (!made) return
    // The document goes first, so that the screen and the parent know it as converted before the
    // bill opens on top of it.
    onTaken(made.estimate)
    ways.onOpenInvoice(made.invoiceId)
  }
  // One weighed line is enough to make this true for an ESTIMATE. The question then leaves out the
  // total, because the bill is priced by the metal rate of the day and may differ. A quotation or
  // proforma with weighed lines still names its total.
  const isByTodaysRate =
    kind === 'ESTIMATE' && lines.some(({ tradeFields }) => isWeighed(tradeFields))
  // Used by the menu entry and by the button, so both ask the same question. The total is held in
  // paise, 100 to the rupee, and is formatted for the sentence.
  const askToConvert = () =>
    question.ask({
      title: tr('Make a bill from this?'),
      words:
        (isByTodaysRate
          ? tr("A DRAFT invoice is made with these items, priced by today's metal rate. ")
          : trf(
              'A DRAFT invoice for {0} is made with these items. ',
              formatPaise(estimate.totalPaise),
            )) + tr('You then check it and issue it — nothing is billed until you do.'),
      label: tr('Make draft bill'),
      failed: tr('Could not make the bill'),
      onYes: () => void convert(),
    })

  // A draft can still be edited and a cancelled document is not carried on, so neither is
  // repeated. The remaining statuses qualify, a declined or expired one among them, provided that
  // the trade has a project name in its header.
  const mayRepeat =
    status !== 'DRAFT' && status !== 'CANCELLED' && profile.header.includes('projectName')
  // All four must hold. Once the document is converted its status is no longer ACCEPTED, so the
  // offer to make a project ends with the bill. The check for the handler matches the optional
  // call in makeProject.
  const mayMakeProject =
    status === 'ACCEPTED' &&
    kind !== 'PROFORMA' &&
    ways.onOpenProject !== undefined &&
    profile.docs.includes('contractProject')
  // The totals are passed on as the server sent them, with nothing added up here. Editing is
  // withheld while a step runs, so the form cannot open on a document that is about to change. The
  // history button waits for a number, which a draft gets when it is sent.
  return (
    <>
      <Facts estimate={estimate} onOpenJob={ways.onOpenJob} />
      <Section>{tr('ITEMS')}</Section>
      <ServerLines lines={lines} doc={docKeyOf(kind)} />
      <DocTotals
        taxable={estimate.taxableAmountPaise}
        tax={estimate.totalTaxPaise}
        roundOff={estimate.roundOffPaise}
        total={estimate.totalPaise}
      />
      {status === 'CONVERTED' && (
        <Note>{trf('This {0} became a bill — change the bill instead.', noun)}</Note>
      )}
      <DocActions
        doc={estimateDoc(estimate, noun)}
        onEdit={actions.includes('edit') && !isBusy ? onEdit : undefined}
        menu={
          actions.includes('convert')
            ? [{ label: tr('Make a bill from this'), onPress: askToConvert }]
            : []
        }
      />
      {problem !== '' && <Note whole>{problem}</Note>}
      <View style={styles.buttons}>
        {actions.includes('send') && (
          <Btn
            label={wait(trf('Send {0}', noun))}
            disabled={isBusy}
            onPress={() =>
              confirm(
                trf('Send this {0}?', noun),
                tr(
                  'It gets its number now. You can still change it later — every change is kept in its history.',
                ),
                tr('Send'),
                () => void move('send', sendEstimate),
              )
            }
          />
        )}
        {actions.includes('accept') && (
          <BtnRow>
            <Btn
              flex={1}
              kind="danger"
              label={tr('Declined')}
              disabled={isBusy}
              onPress={() =>
                confirm(
                  tr('Mark as declined?'),
                  tr('The customer said no. It cannot be billed after this.'),
                  tr('Declined'),
                  () => void move('decline', declineEstimate),
                  true,
                )
              }
            />
            <Btn
              flex={1}
              label={wait(tr('Customer accepted'))}
              disabled={isBusy}
              onPress={() =>
                confirm(
                  tr('Mark as accepted?'),
                  tr('You can then turn it into a bill.'),
                  tr('Accepted'),
                  () => void move('accept', acceptEstimate),
                )
              }
            />
          </BtnRow>
        )}
        {mayRepeat && (
          <Btn
            kind="ghost"
            label={wait(tr('Repeat for the next order'))}
            disabled={isBusy}
            onPress={() =>
              confirm(
                tr('Repeat this for the next order?'),
                tr(
                  'This makes a new DRAFT with the same customer, project and lines at the rates quoted before. The old one is not changed. You check the draft and send it yourself.',
                ),
                tr('Repeat it'),
                () => void repeat(),
              )
            }
          />
        )}
        {mayMakeProject && (
          <Btn
            kind="ghost"
            label={wait(tr('Make a project'))}
            disabled={isBusy}
            onPress={() =>
              confirm(
                tr('Make a project from this?'),
                tr(
                  'This makes a project for this client with a bill of quantities from the lines of this quotation (the same quantities and rates). Nothing is billed now. You check the project, then measure and bill it.',
                ),
                tr('Make a project'),
                () => void makeProject(),
              )
            }
          />
        )}
        {actions.includes('convert') && (
          <Btn label={wait(tr('Make a bill from this'))} disabled={isBusy} onPress={askToConvert} />
        )}
        {actions.includes('openInvoice') && convertedInvoiceId && (
          <Btn
            label={tr('Open the bill')}
            disabled={isBusy}
            onPress={() => ways.onOpenInvoice(convertedInvoiceId)}
          />
        )}
        {actions.includes('cancel') && (
          <Btn
            kind="danger"
            label={trf('Cancel {0}', noun)}
            disabled={isBusy}
            onPress={() =>
              confirm(
                trf('Cancel this {0}?', noun),
                tr('It stays on record as cancelled and cannot be sent or billed.'),
                trc('document', 'Cancel it'),
                () => void move('cancel', (own, keyed) => cancelEstimate(own, undefined, keyed)),
                true,
              )
            }
          />
        )}
      </View>
      {estimate.estimateNumber && <HistoryButton type="estimate" id={id} />}
      {fix.sheet}
    </>
  )
}

interface FactsProps {
  estimate: Estimate
  onOpenJob: EstimateWays['onOpenJob']
}

/**
 * Notes, terms and trade facts pass through a Set, so a text that occurs twice shows once. With
 * the facts A and B, the note B and no terms, the card shows A and B. This also keeps the React
 * keys unique, since the text is the key; empty and missing texts are skipped.
 */
function Facts({ estimate, onOpenJob }: FactsProps) {
  const t = useTheme()
  const { kind, status, jobOrderId, validUntil } = estimate
  const words = kindWords(kind, useTemplate().words.estimateAbout)
  // The trade fields are read by the key of this kind, as a trade may treat a quotation and a
  // proforma differently.
  const facts = useTradeFacts(docKeyOf(kind), estimate.tradeFields)
  return (
    <Card gap={5}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>
          {partyName(estimate.buyerSnapshot, tr('Customer'))}
        </Text>
        <Tag {...statusTag(status)} />
      </View>
      <Words>
        {dotted([
          words.one,
          estimate.estimateNumber ?? tr('Not numbered yet'),
          fmtDay(estimate.estimateDate),
          validUntil && trf('valid till {0}', fmtDay(validUntil)),
        ])}
      </Words>
      {jobOrderId && onOpenJob && (
        <Link
          label={trf('For job {0}', estimate.jobOrderNumber ?? tr('this job'))}
          onPress={() => onOpenJob(jobOrderId)}
        />
      )}
      {[...new Set([...facts, estimate.notes, estimate.terms])].map((text) =>
        text ? <Words key={text}>{text}</Words> : null,
      )}
      {words.notTax && <Words tone="quiet">{tr('This is not a tax invoice.')}</Words>}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
  buttons: { gap: 8, marginVertical: 10 },
})
