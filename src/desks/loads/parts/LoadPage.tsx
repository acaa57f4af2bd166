/*
 * Shows one load in full and offers the actions that its status allows. LoadPage reads the load by
 * id, Answer passes it on once it is there, and Shown lays out the facts, the goods, the printable
 * loading list and the actions. An open load can be dispatched, which makes its challan; a
 * dispatched one leads on to the bill of that challan; a cancelled one keeps its papers but has no
 * further steps. Dispatching and cancelling both go through the shared client calls.
 */
import { formatPaise, paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { ChallanBill } from '#/desks/kit/ChallanBill'
import { DeedButton } from '#/desks/kit/DeedButton'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { Stack } from '#/desks/kit/Stack'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  cancelLoad,
  dispatchLoad,
  getLoad,
  type LoadDetail,
  loadPdfSource,
  type MfgLoadLine,
} from '../client'
import { bpsToPct } from '../rules/bpsText'
import { PACKS } from '../rules/packs'
import { loadTag, totalsText } from './loadWords'

export function LoadPage({ id, onBack }: { id: string; onBack: () => void }) {
  // The id is also the dependency, so another id leads to another read.
  const load = useLoad(() => getLoad(id), [id])
  return (
    <>
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Back to the loads')} onPress={onBack} />
      </BtnRow>
      <Answer load={load} rows={4}>
        {(shown) => <Shown load={shown} />}
      </Answer>
    </>
  )
}

function Shown({ load }: { load: LoadDetail }) {
  const { id, number, kind, status, cancelReason, challanId } = load
  // totalsText answers with a single dash when there is nothing to count or value. The comparison
  // below relies on exactly that character to leave the note out, so the two must change together.
  const totals = totalsText(load.totals, kind)
  // Cancelling is offered both before and after dispatch, but the question differs, because
  // cancelling a dispatched load also cancels the challan and brings the stock back. The reason is
  // limited to between 3 and 240 characters. The bill needs a challan id as well as the DISPATCHED
  // status, since the id may be null in the type.
  return (
    <>
      <Section>{dotted([number, load.customerName])}</Section>
      <Facts load={load} />
      {load.lines.map((line) => (
        <LineCard key={line.id} line={line} kind={kind} />
      ))}
      {totals !== '—' && <Note>{totals}</Note>}
      {cancelReason && <Words tone="danger">{`${tr('Cancelled')}: ${cancelReason}`}</Words>}
      <Section>{tr('Loading list')}</Section>
      <ShareSlip name={number} source={() => loadPdfSource(id)} />
      {status === 'OPEN' && (
        <BtnRow>
          <DeedButton
            kind="primary"
            label={tr('Dispatch: make the delivery challan')}
            asks={number}
            sends={`POST /manufacturing/loads/${id}/dispatch`}
            doing={tr('send loads')}
            send={(keyed) => dispatchLoad(id, keyed)}
            onSaved={() => undefined}
          />
        </BtnRow>
      )}
      {status === 'DISPATCHED' && challanId && (
        <ChallanBill challanId={challanId} invoiceId={load.invoiceId} />
      )}
      {status !== 'CANCELLED' && (
        <Stack>
          <CancelWithReason
            label={tr('Cancel the load')}
            question={
              status === 'OPEN'
                ? tr('Why is this load cancelled?')
                : tr(
                    'Why is this load cancelled? The challan is cancelled and the stock comes back.',
                  )
            }
            least={3}
            most={240}
            sends={`POST /manufacturing/loads/${id}/cancel`}
            doing={tr('cancel loads')}
            send={(reason, keyed) => cancelLoad(id, reason, keyed)}
            onSaved={() => undefined}
          />
        </Stack>
      )}
    </>
  )
}

function Facts({ load }: { load: LoadDetail }) {
  // Pairs of label and value; a pair without a value gets no row. The label also serves as the
  // React key, so no two entries may share one.
  const facts: readonly (readonly [string, string | null | undefined])[] = [
    [tr('Status'), loadTag(load.status).label],
    [tr('Date'), fmtDay(load.loadedOn)],
    [tr('Truck'), load.truckNo],
    [tr('Driver'), load.driverName],
    [tr('Challan'), load.challanNumber],
    [tr('E-way bill'), load.ewayBillNumber],
    [tr('Test certificate'), load.certificateNo],
    [tr('Safety sheet'), load.safetySheetRef],
    [tr('Note'), load.notes],
  ]
  // The hazard note comes before the other facts and in the danger tone, and the broker part is
  // drawn only if the load has a broker.
  return (
    <Card gap={6}>
      {load.hazardNote && (
        <Words tone="danger">{`${tr('Hazardous goods')}: ${load.hazardNote}`}</Words>
      )}
      {facts.map(([label, value]) => value && <KV key={label} label={label} value={value} />)}
      {load.brokerName && <Commission load={load} />}
    </Card>
  )
}

function Commission({ load }: { load: LoadDetail }) {
  // The default turns a missing commission into null, so the checks below have one case to test.
  // Zero is not caught by them and is shown as a real amount.
  const { brokerName, brokerBps, commissionPaise = null, brokerPaidOn } = load
  // A missing rate counts as 0; 150 basis points stand for 1.5%.
  const rate = `${bpsToPct(brokerBps ?? 0)}%`
  return (
    <>
      <KV
        label={tr('Broker / agent')}
        value={`${dotted([brokerName, rate])}${
          commissionPaise === null ? '' : ` = ${formatPaise(commissionPaise)}`
        }`}
      />
      {commissionPaise === null && (
        <Words tone="quiet">{tr('Give the rates to see the commission')}</Words>
      )}
      {brokerPaidOn && <Words tone="quiet">{trf('Paid on {0}', fmtDay(brokerPaidOn))}</Words>}
    </>
  )
}

function LineCard({ line, kind }: { line: MfgLoadLine; kind: LoadDetail['kind'] }) {
  const { packKind, packCount, palletCount, packSize, valuePaise } = line
  // PACKS holds pairs of code and word for each kind of load. When the line has no pack kind, or
  // one that is not in this kind's list, the result is undefined and the count is shown without a
  // word.
  const pack = PACKS[kind].find(([code]) => code === packKind)?.[1]
  // Each part may be empty. A packCount of 0 stays the number 0 here, and the `one || null`
  // further down turns it into null so that no stray zero is passed to dotted. With 40 packs, 2
  // pallets and no size, two parts remain.
  const packing = [
    packCount && trf('{0} {1}', packCount, pack ? tr(pack) : ''),
    palletCount ? trf('{0} pallets', palletCount) : null,
    packSize,
  ]
  const isTiles = kind === 'TILES'
  // Tiles are told apart by shade, calibre and grade, chemicals by batch, so the second row
  // changes both its label and its source. The `||` puts a dash where the text is empty, not just
  // where it is null.
  return (
    <Card gap={4}>
      <KV strong label={line.productName} value={withUnit(line.quantity, line.unit)} />
      <KV
        label={isTiles ? tr('Shade') : tr('Batch')}
        value={(isTiles ? dotted([line.shade, line.calibre, line.grade]) : line.batchNo) || '—'}
      />
      <KV label={tr('Packing')} value={dotted(packing.map((one) => one || null)) || '—'} />
      <KV label={trc('load', 'Value')} value={paiseOrDash(valuePaise)} />
    </Card>
  )
}
