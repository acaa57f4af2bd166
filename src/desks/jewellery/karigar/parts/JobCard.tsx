/*
 * Shows a karigar's job as an entry with its totals and, when opened, the metal lines, the forms
 * for giving and taking back, and the buttons to print, close, pay or cancel. The job passed in is
 * the one source for all of it, and the weights are shown as the server worked them out, not added
 * up here. Status, open lines and the right to write together decide which steps are offered.
 * Giving and taking back may be repeated until the job is closed.
 */
import { View } from 'react-native'
import { useShopHead } from '#/billing/useSeller'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { metalWord } from '#/desks/jewellery/rules/rateRows'
import { PrintButton } from '#/desks/jewellery/slips/PrintButton'
import { useShopName } from '#/desks/jewellery/slips/useShopName'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import {
  cancelKarigarJob,
  closeKarigarJob,
  issueToKarigar,
  type KarigarJob,
  type MetalSource,
  receiveFromKarigar,
} from '../client'
import { GIVEN, NO_STOCK, TAKEN_BACK } from '../rules/boxes'
import { karigarSlipHtml } from '#/desks/jewellery/slips/karigarSlip'
import { labourText } from '../rules/labourText'
import { IssueLines, ReceiptLines } from './JobLines'
import { PayLabour } from './PayLabour'

/**
 * These are keys for translation, not finished words; JobCard looks them up with trc when it
 * draws, so they follow the language in use.
 */
const STATUS: Readonly<Record<KarigarJob['status'], string>> = {
  OPEN: trk('karigar|Open'),
  CLOSED: trk('Closed'),
  CANCELLED: trk('Cancelled'),
}

/** "2.08%"; a dash while the job is open. */
const percentText = (bps: number | null): string =>
  bps === null ? '—' : `${(bps / 100).toFixed(2)}%`

/** One job: the metal that was given for it, what came back, and what is still to come. */
export function JobCard({ job, mayWrite }: { job: KarigarJob; mayWrite: boolean }) {
  const t = useTheme()
  // Weights arrive as text and are printed untouched. Only the test for going over the allowance
  // turns one into a number, so "0.000" shows no warning and "0.120" does.
  const { number, karigarName, status, title, metal, purity, totals } = job
  return (
    <Entry
      item={job}
      name={`${number} · ${karigarName}`}
      what={trc('karigar', STATUS[status])}
      label={tr('Metal and ornaments')}
      form={<Job job={job} mayWrite={mayWrite} />}
    >
      <Body>
        {dotted([
          `${title} (${tr(metalWord(metal))} ${purity})`,
          job.dueOn && `${tr('Due on')} ${fmtDay(job.dueOn)}`,
        ])}
      </Body>
      <Body dim>
        {trf(
          'Given {0} g · back {1} g · still with the karigar {2} g fine · wastage {3} g fine ({4}) · labour {5}',
          totals.issuedGrams,
          totals.receivedNetGrams,
          totals.withKarigarFineGrams,
          totals.wastageFineGrams,
          percentText(totals.wastageBps),
          labourText(totals, formatPaise),
        )}
      </Body>
      {Number(totals.overAllowanceFineGrams) > 0 && (
        <Body style={{ color: t.danger }}>
          {trf(
            '{0} g fine over the {1} g allowed.',
            totals.overAllowanceFineGrams,
            totals.allowedFineGrams,
          )}
        </Body>
      )}
    </Entry>
  )
}

function Job({ job, mayWrite }: { job: KarigarJob; mayWrite: boolean }) {
  const { id, issues, receipts, totals } = job
  // One figure serves both the question and the request. The person agrees to the loss of exactly
  // this weight, and the server is told the same weight, so it can refuse if the balance has moved
  // since.
  const notBack = totals.withKarigarFineGrams
  // Giving, taking back, closing and cancelling all hang on this. Paying does not: it needs the
  // right to write and labour still due, so a closed job can be paid afterwards.
  const isOpen = mayWrite && job.status === 'OPEN'
  const shopName = useShopHead(useShopName())
  const doing = tr('give metal to karigars')
  // Struck-out lines do not count. A job whose only issue was voided can be cancelled, but one
  // with a single live issue or receipt has to be closed instead.
  const hasLines = [...issues, ...receipts].some(({ voided }) => !voided)
  return (
    <View style={{ gap: 8 }}>
      <IssueLines job={job} isOpen={isOpen} />
      {receipts.length > 0 && <ReceiptLines job={job} isOpen={isOpen} />}
      {isOpen && (
        <>
          <GiveMetal job={job} />
          <TakeBack id={id} />
        </>
      )}
      <BtnRow>
        <PrintButton
          label={tr('Print job slip')}
          html={() => karigarSlipHtml(shopName, job, slipWords(job), formatPaise)}
        />
        {isOpen && (
          <DeedButton
            kind="primary"
            label={tr('Close the job')}
            asks={trf('Close the job? {0} g fine are not back, and become the wastage.', notBack)}
            sends={`POST /jewellery/karigar-jobs/${id}/close`}
            doing={doing}
            send={(keyed) => closeKarigarJob(id, notBack, keyed)}
          />
        )}
      </BtnRow>
      {mayWrite && totals.duePaise > 0 && <PayLabour job={job} />}
      {isOpen && !hasLines && (
        <DeedButton
          kind="danger"
          label={tr('Cancel the job')}
          asks={tr('Cancel the job')}
          sends={`POST /jewellery/karigar-jobs/${id}/cancel`}
          doing={doing}
          send={(keyed) => cancelKarigarJob(id, tr('Cancelled'), keyed)}
        />
      )}
    </View>
  )
}

/** The card stays open: more may be weighed. */
const stay = () => undefined

/**
 * Records metal handed over, and the stock item it came from if there is one. With no sources
 * there is nothing to choose, so the chips are left out and only the weight is asked.
 */
function GiveMetal({ job: { id, sources = [] } }: { job: KarigarJob }) {
  // A single source is chosen beforehand. With two or more none is, so that metal is not taken off
  // the wrong item by default.
  const only = sources.length === 1 ? sources[0]?.id : undefined
  const form = useDeskForm({
    sends: `POST /jewellery/karigar-jobs/${id}/issue`,
    fields: GIVEN,
    start: { barId: only },
    doing: tr('give metal to karigars'),
    // NO_STOCK is a choice on the screen, not an item, so it must not reach the server as an id.
    // In that case, as with no choice at all, barId is left out, and the metal is taken off no
    // stock.
    send: ({ barId, weightG }, keyed) =>
      issueToKarigar(id, { weightG, ...(barId && barId !== NO_STOCK && { barId }) }, keyed),
    // This is the total given for the job so far, not the weight just typed: after 10 g and then 5
    // g it says 15 g.
    tell: ({ totals }) => trf('{0} g', totals.issuedGrams),
    onSaved: stay,
  })
  return (
    <>
      {sources.length > 0 && <TakenOff sources={sources} {...form.of('barId')} />}
      <Boxes of={form} names={['weightG']} />
      <FormFoot form={form} kind="ghost" label={tr('Give metal')} />
    </>
  )
}

/**
 * Apart from sources, these are the props that form.of('barId') spreads in, so the names have to
 * match what the form hands out.
 */
interface TakenOffProps {
  sources: readonly MetalSource[]
  label: string
  value: string | null
  onChange: (id: string) => void
  problem: string | undefined
}

/**
 * Draws one chip for each item, and last the one for metal that comes from none of them. While
 * nothing is chosen the value is an empty string, since Chips is given text and not null.
 */
const TakenOff = ({ sources, label, value, onChange, problem }: TakenOffProps) => (
  <View style={{ marginTop: 4 }}>
    <FormLabel>{label}</FormLabel>
    <Chips
      options={[
        ...sources.map(({ id, name }) => [id, name] as const),
        [NO_STOCK, tr('None of these')],
      ]}
      value={value ?? ''}
      onChange={onChange}
    />
    {problem !== undefined && <Words tone="danger">{problem}</Words>}
  </View>
)

/**
 * Records finished work, scrap metal or both in one go. It changes the karigar's account only; the
 * ornaments are put in stock elsewhere, as the line under the button says.
 */
function TakeBack({ id }: { id: string }) {
  const form = useDeskForm({
    sends: `POST /jewellery/karigar-jobs/${id}/receive`,
    fields: TAKEN_BACK,
    doing: tr('give metal to karigars'),
    // Either weight is enough, so scrap can come back without any ornament. Only null counts as
    // missing here, and pieces or a description alone do not pass.
    check: ({ netG, scrapG }) =>
      netG === null && scrapG === null ? tr('Type the weight of what came back.') : null,
    send: (back, keyed) => receiveFromKarigar(id, back, keyed),
    // Tells the net weight received over the whole job. Scrap is not in this figure, so giving
    // back scrap alone leaves it as it was.
    tell: ({ totals }) => trf('{0} g', totals.receivedNetGrams),
    onSaved: stay,
  })
  return (
    <>
      <Boxes of={form} names={['description', 'pieces', 'netG', 'scrapG']} />
      <FormFoot form={form} kind="ghost" label={tr('Take back')} />
      <Words tone="quiet">{tr('Put the ornaments in stock under “Stock in / out”.')}</Words>
    </>
  )
}

/**
 * Gathers the translated words for the printed slip, so that karigarSlipHtml gets them ready-made.
 * Just one depends on the job: once something is paid, the labour line reads as plain labour,
 * since the whole sum is no longer what is due; with paidPaise at 0 it reads as labour due.
 */
const slipWords = ({ totals }: KarigarJob) => ({
  title: tr('Karigar job'),
  karigar: tr('Karigar'),
  job: tr('Job'),
  metalLine: tr('Metal'),
  due: tr('Due on'),
  issued: tr('Metal given'),
  received: tr('Ornaments received'),
  back: tr('Account'),
  pieces: tr('pieces'),
  gramsShort: tr('g'),
  fine: tr('fine'),
  withKarigar: tr('Still with the karigar'),
  wastage: trc('gold', 'Wastage'),
  allowed: tr('Wastage allowed'),
  over: tr('Over the allowance'),
  labour: totals.paidPaise > 0 ? trc('wages', 'Labour') : tr('Labour due'),
  paid: tr('Paid to the karigar'),
  left: tr('Still due to the karigar'),
  signGiven: tr('Given by'),
  signTaken: tr('Karigar'),
})
