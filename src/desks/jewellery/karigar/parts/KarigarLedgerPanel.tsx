/*
 * Shows how much fine metal each karigar holds and what labour is due to him, with a total for
 * each metal above the accounts. One read of the ledger feeds both: its totals go to the summary,
 * its accounts to the entries, and the same block of figures draws either. The statement inside an
 * entry is a read of its own, by contact and metal. What is shown of it and what is printed come
 * from that one loaded answer.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Entry } from '#/desks/kit/Entry'
import { Register } from '#/desks/kit/Register'
import { metalWord } from '#/desks/jewellery/rules/rateRows'
import { PrintSlip } from '#/desks/jewellery/slips/PrintSlip'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import {
  type KarigarAccount,
  karigarLedger,
  type KarigarStatement,
  karigarStatement,
  type MetalAccount,
} from '../client'

/** What each karigar has of the shop's metal, and what his work comes to. */
export const KarigarLedgerPanel = () => (
  <Register
    read={() => karigarLedger()}
    offline={tr('This needs the internet.')}
    top={
      <Body>
        {tr(
          'Pure metal with each karigar, in grams: what was given, what came back, what is still with them and what was lost. Job work carries GST on the labour.',
        )}
      </Body>
    }
    empty={{
      title: tr('No karigar accounts yet'),
      body: tr('Give metal to a karigar on a job and the account shows here.'),
    }}
    renderSummary={({ totals }) => (
      <>
        {totals.map((total) => (
          <Card key={total.metal} gap={4}>
            <Body strong>{`${tr('Total')} · ${tr(metalWord(total.metal))}`}</Body>
            <KV label={tr('With karigar (fine g)')} value={total.withKarigarFineGrams} />
            <Figures of={total} lost={total.lostFineGrams} />
          </Card>
        ))}
        <Body dim style={{ marginBottom: 8 }}>
          {tr(
            'Job work on gold, silver and platinum carries GST at 5 percent, on diamonds 1.5 percent, and a karigar who is not registered charges none. Set it when you start the job.',
          )}
        </Body>
      </>
    )}
    renderEntry={(account) => <Account key={account.id} account={account} />}
  />
)

/**
 * Draws the figures that a total and a single account have in common. `lost` comes in apart from
 * `of` because an account may add a note to it, while a total passes its grams plain. Grams are
 * strings and are shown as they come; sums are in paise and go through formatPaise.
 */
const Figures = ({ of, lost }: { of: MetalAccount; lost: string }) => (
  <>
    <KV label={tr('Given (fine g)')} value={of.issuedFineGrams} />
    <KV label={tr('Back (fine g)')} value={of.returnedFineGrams} />
    <KV label={tr('Lost (fine g)')} value={lost} />
    <KV label={trc('wages', 'Labour')} value={formatPaise(of.labourPaise)} />
    <KV label={tr('GST on labour')} value={formatPaise(of.gstPaise)} />
    <KV label={tr('Paid to the karigar')} value={formatPaise(of.paidPaise)} />
    <KV label={tr('Still due to the karigar')} value={formatPaise(of.duePaise)} />
  </>
)

/**
 * One karigar's account in one metal. The grams still with him stand in the entry's own line, so
 * the figures below leave them out, whereas the summary has to add that row itself.
 */
function Account({ account }: { account: KarigarAccount }) {
  const { karigarName, metal, withKarigarFineGrams, lostFineGrams, overAllowanceFineGrams } =
    account
  // The grams are a string, so they are compared as a number: '0.000' would count as true by
  // itself, but Number() makes it 0 and no note is added. With '0.500' lost and '0.200' over the
  // allowance, the figure reads "0.500 (0.200 over)" in English.
  const over = Number(overAllowanceFineGrams) > 0
  return (
    <Entry
      item={account}
      name={`${karigarName} · ${tr(metalWord(metal))}`}
      what={`${tr('With karigar (fine g)')}: ${withKarigarFineGrams}`}
      label={tr('Karigar account')}
      form={<Statement account={account} />}
    >
      <Figures
        of={account}
        lost={
          over ? `${lostFineGrams} (${trf('{0} over', overAllowanceFineGrams)})` : lostFineGrams
        }
      />
    </Entry>
  )
}

/**
 * The Record type asks for a word for each kind of line, so a kind added to the statement fails
 * the type check until it is named here. The words still go through tr() where they are drawn, on
 * the screen and on the slip alike.
 */
const KINDS: Readonly<Record<KarigarStatement['lines'][number]['kind'], string>> = {
  GIVEN: trk('Metal given'),
  BACK: trk('Ornaments received'),
  METAL_BACK: trk('Metal returned'),
  LOST: trk('gold|Wastage'),
}

/**
 * Each line shows the fine grams it moved and, after the arrow, the balance it left. The lines are
 * keyed by their position, which does for rows that keep no state of their own. The slip takes its
 * sections as a function, so they are put together when PrintSlip asks for them.
 */
function Statement({ account: { contactId, metal } }: { account: KarigarAccount }) {
  // Contact and metal together name the account, so both are in the call and in the list of what
  // it depends on. Leaving one out of the list could keep another account's statement in view.
  const load = useLoad(() => karigarStatement(contactId, metal), [contactId, metal])
  return (
    <Answer load={load} rows={2}>
      {(statement) => (
        <>
          <Section>{tr('Karigar account')}</Section>
          {statement.lines.map((line, at) => (
            <KV
              key={at}
              label={`${fmtDay(line.date)} ${tr(KINDS[line.kind])} ${line.text}`.trim()}
              value={`${line.fineGrams} → ${line.balanceFineGrams}`}
            />
          ))}
          <KV
            strong
            label={tr('Labour with GST')}
            value={formatPaise(statement.labourWithGstPaise)}
          />
          <PrintSlip
            label={tr('Print account')}
            title={`${tr('Karigar account')} · ${tr(metalWord(metal))}`}
            number={statement.karigarName}
            sections={() => sectionsOf(statement)}
            signatures={[tr('Given by'), tr('Karigar')]}
          />
        </>
      )}
    </Answer>
  )
}

/**
 * Turns a statement into the two parts of the slip: a table of lines and a list of sums. The cells
 * of a row have to keep the order of the six heads, as nothing but position ties them together.
 * The slip also has the job and the plain grams of each line, which the screen leaves out. `as
 * const` keeps each label and sum a pair instead of a loose array of strings.
 */
const sectionsOf = ({
  lines,
  labourPaise,
  gstPaise,
  labourWithGstPaise,
  paidPaise,
  duePaise,
}: KarigarStatement) => [
  {
    head: [
      tr('Date'),
      tr('Job'),
      tr('What'),
      tr('Grams'),
      tr('Fine g'),
      tr('Still with karigar (fine g)'),
    ],
    rows: lines.map((line) => [
      fmtDay(line.date),
      line.job,
      `${tr(KINDS[line.kind])} ${line.text}`.trim(),
      line.grams,
      line.fineGrams,
      line.balanceFineGrams,
    ]),
  },
  {
    kv: [
      [trc('wages', 'Labour'), formatPaise(labourPaise)],
      [tr('GST on labour'), formatPaise(gstPaise)],
      [tr('Labour with GST'), formatPaise(labourWithGstPaise)],
      [tr('Paid to the karigar'), formatPaise(paidPaise)],
      [tr('Still due to the karigar'), formatPaise(duePaise)],
    ] as const,
  },
]
