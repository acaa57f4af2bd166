/*
 * Lays out the GSTR-3B figures of a period from a single answer, and hands that same answer to the
 * shareable table. Tables draws the rows and leaves out most optional ones when they hold nothing.
 * NotAccepted and FromFiled explain bills that affect the credit or belong to another month.
 * TurnoverWarnings loads on its own, so its failure leaves the figures standing.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { TableShare } from '#/books/reports/parts/TableShare'
import { gstr3bTable } from '#/books/reports/rules/gstTables'
import { getLang, tr, trf } from '#/i18n/tr'
import { said } from '#/net/said'
import { getDashboardReport } from '#/money/dues/client'
import { Foot } from '#/ui/compact/Foot'
import { dateText } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getGstr3b, type Gstr3b, type LateDocument } from '../client'
import { Figures } from '../parts/Figures'
import { boundsOf } from '../rules/boundsOf'
import { lateEffect, lateName } from '../rules/lateDocuments'
import { turnoverLine } from '../rules/limitLines'

/**
 * The leading spaces indent it as a line under the row above. The order of the heads must match
 * the one in headsText.
 */
const HEADS_LABEL = '   IGST · CGST · SGST/UTGST'

/**
 * Gives three amounts in fixed order, with an absent head as 0: { cgstPaise: 900, sgstPaise: 900 }
 * becomes the formatted texts of 0, 900 and 900 paise. The defaults also let callers pass an empty
 * object.
 */
const headsText = ({
  igstPaise = 0,
  cgstPaise = 0,
  sgstPaise = 0,
}: {
  igstPaise?: number
  cgstPaise?: number
  sgstPaise?: number
}): string => [igstPaise, cgstPaise, sgstPaise].map((paise) => formatPaise(paise)).join(' · ')

/**
 * Missing heads count as no tax. A negative amount counts as tax, since only zero is ruled out.
 */
const hasTax = (heads: Gstr3b['itcPaidBack']): boolean =>
  Object.values(heads ?? {}).some((paise) => paise !== 0)

/** What the shop owes for a period, table by table. */
export function Gstr3bView({ period }: { period: string }) {
  const { from, to } = boundsOf(period)
  const load = useLoad(() => getGstr3b({ from, to }), [period])
  // Ten characters are the length of a YYYY-MM-DD date, so any time of day after it is cut off.
  const subtitle = `${from.slice(0, 10)} to ${to.slice(0, 10)}`
  return (
    <Figures load={load} rows={3}>
      {(answer) => (
        <>
          <Tables answer={answer} />
          <Foot>
            {tr(
              'Indicative — how IGST credit is set off against CGST and SGST is decided when filing, with your CA.',
            )}
          </Foot>
          <Foot>
            {tr("Input credit shown is what your bills allow, subject to your CA's check.")}
          </Foot>
          <TurnoverWarnings />
          <TableShare table={gstr3bTable(answer, subtitle, tr)} />
        </>
      )}
    </Figures>
  )
}

function Tables({ answer }: { answer: Gstr3b }) {
  const t = useTheme()
  const { outwardTaxableSupplies: taxed, nonGstSupplies, inwardReverseCharge } = answer
  // A missing block becomes 0, which hides its row below.
  const appPaise = answer.appSupplies?.taxableAmountPaise ?? 0
  // Both amounts matter only below zero. Their rows turn the sign round, so -500 is shown as 500
  // paise under a label that already says which way it goes.
  const { rcmBroughtPaise = 0, rcmLeftPaise = 0 } = answer
  const { commonItcReviewNote, itcIneligiblePaise, itcBlocked } = answer
  // These two are parts of itcBlocked.paise and get rows of their own, so they are taken out of
  // the row for credit blocked by law. With 1000 blocked, 300 by scheme and 200 by owner, the rows
  // show 500, 200 and 300, which again make 1000.
  const { scheme = 0, owner = 0 } = itcBlocked?.byClause ?? {}
  // Pairs of label and paise, drawn in this order and only when above zero. The label is also the
  // React key, so no two may be the same.
  const unclaimed = [
    [tr('Not claimable (supplier has no GSTIN)'), itcIneligiblePaise],
    [tr('Entered after the last day to claim its credit'), answer.itcTooLatePaise ?? 0],
    [tr('Credit blocked by law (s.17(5))'), (itcBlocked?.paise ?? 0) - scheme - owner],
    [tr('Credit not claimed (your choice)'), owner],
    [tr('Credit not claimed (5% scheme)'), scheme],
  ] as const
  // Amounts to pay are shown as the answer gives them; nothing is added up here. The notes on
  // unaccepted bills and late documents stand before the total, so they are read first. The
  // non-GST row tests for "not zero" and so also shows a negative amount, while the reverse charge
  // rows need one above zero.
  return (
    <>
      <Row label={tr('3.1(a) Taxable sales')} value={formatPaise(taxed.taxableAmountPaise)} />
      <Row label={HEADS_LABEL} value={headsText(taxed)} />
      <Row
        label={tr('3.1(b) Exports / SEZ')}
        value={formatPaise(answer.zeroRatedSupplies.taxableAmountPaise)}
      />
      <Row
        label={tr('3.1(c) Nil / exempt')}
        value={formatPaise(answer.exemptNilSupplies.taxableAmountPaise)}
      />
      {nonGstSupplies && nonGstSupplies.taxableAmountPaise !== 0 && (
        <Row
          label={tr('3.1(e) Non-GST outward supplies')}
          value={formatPaise(nonGstSupplies.taxableAmountPaise)}
        />
      )}
      {appPaise !== 0 && (
        <Row
          label={tr('3.1.1(ii) Sold through apps that pay the GST')}
          value={formatPaise(appPaise)}
        />
      )}
      {commonItcReviewNote ? (
        <Text style={[styles.note, { color: t.warning }]}>{tr(commonItcReviewNote)}</Text>
      ) : null}
      {inwardReverseCharge && inwardReverseCharge.taxableAmountPaise > 0 && (
        <>
          <Row
            label={tr('3.1(d) Purchases on reverse charge')}
            value={formatPaise(inwardReverseCharge.taxableAmountPaise)}
          />
          <Row
            label={`   ${tr('GST you pay on them, in cash')}`}
            value={formatPaise(answer.rcmCashPayablePaise ?? 0)}
          />
        </>
      )}
      {rcmBroughtPaise < 0 && (
        <Row
          label={`   ${tr('Less: GST on goods that had gone back before')}`}
          value={formatPaise(-rcmBroughtPaise)}
        />
      )}
      {rcmLeftPaise < 0 && (
        <Row
          label={`   ${tr('GST on goods that went back, for the reverse charge of the next return')}`}
          value={formatPaise(-rcmLeftPaise)}
        />
      )}
      <Row
        label={tr('4(A) Input credit IGST · CGST · SGST/UTGST')}
        value={headsText(answer.eligibleItc)}
      />
      {hasTax(answer.itcPaidBack) && (
        <Row
          label={`   ${tr('4(B)(1) Paid back on lost stock, taken off above')}`}
          value={headsText(answer.itcPaidBack ?? {})}
        />
      )}
      {hasTax(answer.creditBrought) && (
        <Row
          label={tr('Credit left from earlier months')}
          value={headsText(answer.creditBrought ?? {})}
        />
      )}
      {unclaimed.map(
        ([label, paise]) =>
          paise > 0 && <Row key={label} label={label} value={formatPaise(paise)} tone="warning" />,
      )}
      <NotAccepted bills={answer.notAccepted ?? []} />
      <FromFiled documents={answer.fromFiled ?? []} />
      {answer.untoldCredit ? (
        <Text style={[styles.note, { color: t.warning }]}>{said(answer.untoldCredit)}</Text>
      ) : null}
      <Row
        strong
        label={tr('To pay IGST · CGST · SGST/UTGST')}
        value={headsText(answer.netPayable)}
      />
      {answer.cessPayablePaise > 0 && (
        <Row strong label={tr('Cess to pay')} value={formatPaise(answer.cessPayablePaise)} />
      )}
    </>
  )
}

/** The tax office would ask for their credit back, with interest. */
function NotAccepted({ bills }: { bills: NonNullable<Gstr3b['notAccepted']> }) {
  const t = useTheme()
  // Without bills the warning would stand over an empty list. The caller turns a missing list into
  // an empty one, so this covers both.
  if (bills.length === 0) return null
  // A missing supplier name or number is dropped before joining, so no stray dot is left in the
  // label.
  return (
    <>
      <Text style={[styles.note, { color: t.danger }]}>
        {tr(
          'You rejected these supplier bills or keep them pending, and their credit is claimed above. Correct each bill under Purchases so that its credit is not claimed, or accept it:',
        )}
      </Text>
      {bills.map(({ partyName, number, creditPaise }) => (
        <Row
          key={`${partyName} ${number}`}
          label={`   ${[partyName, number].filter(Boolean).join(' · ')}`}
          value={formatPaise(creditPaise)}
          tone="danger"
        />
      ))}
    </>
  )
}

/** A return that was prepared stays as it is, so that what comes later is told here. */
function FromFiled({ documents }: { documents: readonly LateDocument[] }) {
  const t = useTheme()
  if (documents.length === 0) return null
  // The key joins type and id, so documents of two types may share an id without clashing. The
  // wording comes from the lateDocuments rules, which are given the formatters and translators to
  // use.
  return (
    <>
      <Text style={[styles.note, { color: t.warning }]}>
        {tr('Came or changed after the return of its own month was prepared, so it counts here:')}
      </Text>
      {documents.map((document) => (
        <Row
          key={`${document.type} ${document.documentId}`}
          label={`   ${lateName(document, (day) => dateText(day, getLang()), tr)}`}
          value={lateEffect(document, formatPaise, trf)}
        />
      ))}
    </>
  )
}

/** Part of the figures: without them nothing is said, and a failure says nothing. */
function TurnoverWarnings() {
  const t = useTheme()
  // Asks for the dashboard report without a period, so these warnings don't follow the period
  // picked on the screen. While data is missing, the empty list below draws nothing.
  const { data } = useLoad(() => getDashboardReport())
  return (data?.gstPayable.turnoverWarnings ?? []).map((warning) => (
    <Text key={warning.code} style={[styles.note, { color: t.warning }]}>
      {turnoverLine(warning, tr, trf)}
    </Text>
  ))
}

const styles = StyleSheet.create({
  note: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginVertical: 6 },
})
