/*
 * Shows one challan in full and offers what can still be done with it. The page loads the challan
 * by its id and hands it down; the parts below read it from their props and load nothing
 * themselves. Status, direction and connection decide which actions appear: entries and a later
 * due day need an open challan, cancelling needs a connection, and billing the work is for goods
 * that came in. Each action names its request in sends, and that text has to agree with the client
 * function beside it.
 */
import { milliOf } from '#/billing/typedFields'
import { formatPaise } from '#/billing/units'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useDesk } from '#/desks/kit/Desk'
import { Line } from '#/desks/kit/Line'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { Stack } from '#/desks/kit/Stack'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  cancelJwChallan,
  declareJwPlace,
  type Direction,
  getJwChallan,
  type JwChallanDetail,
  type JwEntry,
  jwChallanPdfSource,
  type JwLine,
  voidJwEntry,
} from '../client'
import { GOODS_KINDS } from '../rules/goodsKinds'
import { challanTag, entryWord, leftWord } from '../rules/words'
import { BillSold } from './BillSold'
import { Extend } from './Extend'
import { NewEntry } from './NewEntry'

/** One challan: what is still out of it, and what became of the rest. */
export function ChallanPage({ id, onBack }: { id: string; onBack: () => void }) {
  // The id is the dependency, so another id loads another challan in the same page.
  const load = useLoad(() => getJwChallan(id), [id])
  return (
    <>
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('All challans')} onPress={onBack} />
      </BtnRow>
      <Answer load={load}>{(challan) => <Whole challan={challan} />}</Answer>
    </>
  )
}

function Whole({ challan }: { challan: JwChallanDetail }) {
  const { id, number, workerName, direction, status, dueOn, lines, entries } = challan
  const { online } = useConnection()
  // Closed challans count as live too: their entries can still be cancelled, though no new ones
  // can be added.
  const isLive = status !== 'CANCELLED'
  // The whole challan can be cancelled only when no entry still counts. That is true of a fresh
  // one as well, since every gives true for an empty list; a single entry that is not voided hides
  // the button. An entry finds its goods by lineId, and the search may give undefined, which
  // EntryCard allows for.
  return (
    <>
      <Section>{dotted([number, workerName])}</Section>
      <Facts challan={challan} />
      {lines.map((line) => (
        <Goods key={line.id} line={line} direction={direction} />
      ))}
      {status === 'OPEN' && <NewEntry challan={challan} />}
      {entries.map((entry) => (
        <EntryCard
          key={entry.id}
          challanId={id}
          direction={direction}
          entry={entry}
          line={lines.find((line) => line.id === entry.lineId)}
          canCancel={isLive && online}
        />
      ))}
      {direction === 'IN' && <BillWork challan={challan} />}
      {status === 'OPEN' && dueOn ? <Extend id={id} dueOn={dueOn} /> : null}
      <ShareSlip name={number} source={() => jwChallanPdfSource(id)} />
      {isLive && online && entries.every(({ voided }) => voided) && (
        <Stack>
          <CancelWithReason
            sends={`POST /manufacturing/jobwork/${id}/cancel`}
            label={tr('Cancel the challan')}
            question={tr('Why is this challan cancelled? Stock is put back.')}
            least={3}
            most={240}
            doing={tr('write job-work challans')}
            send={(reason, keyed) => cancelJwChallan(id, reason, keyed)}
          />
        </Stack>
      )}
    </>
  )
}

/** Nothing else asks for it: once all is given back, the challan leaves the list. */
function BillWork({ challan: { contactId, lines } }: { challan: JwChallanDetail }) {
  const { open, leads } = useDesk()
  // Two separate conditions: the user may create invoices, and this desk can lead to the bill
  // screen.
  const mayBill = useMayDo('POST /invoices') && leads({ name: 'newInvoice' })
  // One line with something returned is enough; the rest of the goods may still be here. A line
  // counts as soon as milliOf makes a number of its returned text and not null.
  const isBegun = lines.some(({ returned }) => milliOf(returned) !== null)
  // The contactId can be missing in an answer from an older server, and without it the bill would
  // have no customer. The check also lets the compiler take it as a string below.
  if (!contactId || !isBegun || !mayBill) return null
  return (
    <BtnRow>
      <Btn
        flex={1}
        label={tr('Bill your work')}
        onPress={() => open({ name: 'newInvoice', cart: { customerId: contactId, lines: [] } })}
      />
    </BtnRow>
  )
}

/**
 * The particulars of the challan, with the warnings that belong to them. Rows without a value are
 * left out, except the due day: its absence is itself a fact and is put into words.
 */
function Facts({ challan }: { challan: JwChallanDetail }) {
  const { id, direction, goodsKind, process, sentOn, dueOn, deemedSupply } = challan
  const { online } = useConnection()
  // A kind that the list does not know gives undefined, and then the row is not shown.
  const kind = GOODS_KINDS.find(([one]) => one === goodsKind)?.[1]
  const isOut = direction === 'OUT'
  // Only for goods sent out to a worker without a GSTIN whose place is not yet declared. Once it
  // is declared, the warning and its button both go.
  const isUndeclared = isOut && challan.workerUnregistered && !challan.declaredPlace
  // The e-way bill number appears in one of two places: in a row of its own when no such bill is
  // needed, or behind the sentence that asks for one. With no number yet, trim takes off the space
  // left at the end of that sentence. The warning about the place stays visible offline, and only
  // its button needs a connection.
  return (
    <Card gap={4}>
      <KV label={tr('Status')} value={challanTag(challan).label} />
      <KV label={tr('Date')} value={fmtDay(sentOn)} />
      {kind && <KV label={tr('Kind of goods')} value={tr(kind)} />}
      {process ? <KV label={tr('Process')} value={process} /> : null}
      {challan.vehicleNo ? <KV label={tr('Vehicle no.')} value={challan.vehicleNo} /> : null}
      {!challan.ewayNeeded && challan.ewayBillNumber ? (
        <KV label={tr('E-way bill no.')} value={challan.ewayBillNumber} />
      ) : null}
      {challan.notes ? <Words>{challan.notes}</Words> : null}
      {dueOn ? (
        <KV label={isOut ? tr('To come back by') : tr('To go back by')} value={fmtDay(dueOn)} />
      ) : (
        <Words>{tr('No time limit for this kind of goods')}</Words>
      )}
      {challan.extendedTo && challan.extendReason ? (
        <Words>{trf('Moved: {0}', challan.extendReason)}</Words>
      ) : null}
      {challan.cancelReason ? <Words>{trf('Cancelled: {0}', challan.cancelReason)}</Words> : null}
      {deemedSupply && <Words tone="warning">{serverSentence(deemedSupply.note, tr, trf)}</Words>}
      {challan.dueSoon && <Words>{tr('Goods are due back within 30 days.')}</Words>}
      {challan.ewayNeeded && (
        <Words>
          {`${tr(
            'The goods cross a state line: an e-way bill is needed whatever the value (not for gems and jewellery). It is made on the government portal; making it from here is Available after registration.',
          )} ${challan.ewayBillNumber ?? ''}`.trim()}
        </Words>
      )}
      {isUndeclared && (
        <>
          <Words tone="warning">
            {tr(
              'The job worker has no GSTIN. Before goods are sold from his place, declare it as your additional place of business.',
            )}
          </Words>
          {online && (
            <BtnRow>
              <DeedButton
                label={tr('Declare it')}
                sends={`POST /manufacturing/jobwork/${id}/declare-place`}
                doing={tr('write job-work challans')}
                send={(keyed) => declareJwPlace(id, keyed)}
              />
            </BtnRow>
          )}
        </>
      )}
    </Card>
  )
}

interface GoodsProps {
  line: JwLine
  direction: Direction
}

/**
 * One line of goods with its balance. The quantity sent and what is left carry the unit, while the
 * figures between them are bare numbers in that same unit. The row for goods sold is shown only
 * for goods sent out, as it speaks of the job worker's place.
 */
const Goods = ({ line, direction }: GoodsProps) => (
  <Card gap={4}>
    <Body strong>{dotted([line.description, withUnit(line.quantity, line.unit)])}</Body>
    {line.hsn ? <KV label={tr('HSN')} value={line.hsn} /> : null}
    {line.valuePaise > 0 && <KV label={tr('Value (₹)')} value={formatPaise(line.valuePaise)} />}
    <KV label={entryWord('RETURNED', direction)} value={line.returned} />
    <KV label={tr('Lost in the process')} value={line.waste} />
    {direction === 'OUT' && <KV label={tr('Sold from the job worker’s place')} value={line.sold} />}
    <KV strong label={leftWord(direction)} value={withUnit(line.left, line.unit)} />
  </Card>
)

interface EntryCardProps {
  challanId: string
  direction: Direction
  entry: JwEntry
  /**
   * Undefined when no line of the challan has the entry's lineId; the description is then left out
   * and no bill is offered.
   */
  line: JwLine | undefined
  /**
   * Decided once for all entries by the parent; whether this one is already voided is tested in
   * the card.
   */
  canCancel: boolean
}

/**
 * One movement of goods. A voided one stays visible with a tag but loses its actions. Billing is
 * offered for a sale only if the line has a productId, that is, if the goods are an item of the
 * shop. Cancelling asks for a reason of 3 to 240 characters, which goes out with the request.
 */
const EntryCard = ({ challanId, direction, entry, line, canCancel }: EntryCardProps) => (
  <Card>
    <Line
      first
      title={dotted([entryWord(entry.kind, direction), entry.quantity])}
      sub={dotted([fmtDay(entry.returnedOn), line?.description])}
      tag={entry.voided ? { label: tr('Cancelled'), tone: 'off' } : undefined}
    />
    {entry.kind === 'SOLD' && !entry.voided && line?.productId && (
      <BillSold challanId={challanId} entry={entry} />
    )}
    {canCancel && !entry.voided && (
      <Stack>
        <CancelWithReason
          sends={`POST /manufacturing/jobwork/${challanId}/entries/${entry.id}/void`}
          label={tr('Cancel this entry')}
          question={tr('Why is this entry cancelled?')}
          least={3}
          most={240}
          doing={tr('write job-work challans')}
          send={(reason, keyed) => voidJwEntry(challanId, entry.id, reason, keyed)}
        />
      </Stack>
    )}
  </Card>
)
