/*
 * Shows the credit on lost stock for one month and lets the user confirm paying it back or undo
 * that. The typed month becomes a from and to pair, which drives the request for the figures, and
 * the answer goes down to Month. Month picks between the suggestion, the confirmed state and the
 * form for another amount, and sends both actions through usePayBack. After an action the figures
 * are loaded again, so the screen follows the server's answer and keeps no copy of its own.
 */
import { StyleSheet } from 'react-native'
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { redLine } from '#/billing/ruleRefusal'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { getLossReversal, type LossReversal } from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { lastMonthYm, lossReasonWords, monthBounds } from '../rules/lossMonth'
import { PayBackForm } from './PayBackForm'
import { usePayBack } from './usePayBack'
import { TabCard } from '../parts/TabCard'

/**
 * Caps the goods rows in Suggestion, after rows without credit are dropped. The suggested total
 * comes separately from the server, so it can be more than the sum of the rows shown.
 */
const MOST_LINES = 12

/** Goods that were lost carry no credit: the month's return pays it back. */
export function LostStockCard() {
  // The initialiser is a function, so the clock is read on the first render and later renders keep
  // what the user typed.
  const [month, setMonth] = useState(() => lastMonthYm(indiaDay(Date.now())))
  // Falsy while the text is not a usable month, for instance halfway through typing. That one
  // check picks the hint or the figures below.
  const bounds = monthBounds(month)
  // No loader is handed over without bounds, so getLossReversal does not see a half-typed month.
  // The month text is the dependency because it is what bounds is derived from.
  const load = useLoad(bounds && (() => getLossReversal(bounds)), [month])
  return (
    <TabCard>
      <Label>{tr('Credit on lost stock (GSTR-3B 4(B)(1))')}</Label>
      <Foot style={styles.above}>
        {tr('Suggested for you to confirm. Nothing is reversed on its own.')}
      </Foot>
      <Field
        label={tr('Month (YYYY-MM)')}
        value={month}
        onChangeText={(typed) => setMonth(typed.trim())}
        inputMode="numeric"
        maxLength={7}
      />
      {!bounds && <Foot>{tr('Write the month as 2026-04.')}</Foot>}
      {bounds && (
        <ComplianceFigures load={load} rows={3}>
          {(lost) => (
            <Month key={month} bounds={bounds} lost={lost} onChanged={() => void load.reload()} />
          )}
        </ComplianceFigures>
      )}
      <Foot>
        {tr(
          'Stock sent back to the supplier against a credit note is handled by that credit note and needs nothing here. Ask your CA if unsure.',
        )}
      </Foot>
    </TabCard>
  )
}

interface MonthProps {
  bounds: { from: string; to: string }
  lost: LossReversal
  onChanged: () => void
}

/**
 * The parent gives this the month as its key, so another month starts with a closed form and fresh
 * booking state. Suggestion and confirmation are judged apart: with a suggestion of 0 and an
 * earlier confirmation, the user reads that nothing was lost and can still take the confirmation
 * back.
 */
function Month({ bounds, lost, onChanged }: MonthProps) {
  // This suggestedPaise is the current figure, while confirmed.suggestedPaise is the one kept with
  // the confirmation. If 50000 was kept and 70000 is current, the note asks the user to take it
  // back and confirm again.
  const { suggestedPaise, confirmed, returnFiled } = lost
  const { busy, problem, payBack, takeBack } = usePayBack(bounds, onChanged)
  // Closing the form unmounts it, so a typed amount and reason are gone when it is opened again.
  const [showsForm, setShowsForm] = useState(false)
  return (
    <>
      {suggestedPaise > 0 ? (
        <Suggestion lost={lost} />
      ) : (
        <Foot>
          {tr(
            'No stock was lost, expired, damaged or given away in this month, or none of it carries credit.',
          )}
        </Foot>
      )}
      {returnFiled && (confirmed || suggestedPaise > 0) && (
        <Foot style={styles.filed}>
          {tr(
            'GSTR-3B of this month is filed. What you pay back or take back now counts in the next return, and is named there.',
          )}
        </Foot>
      )}
      {confirmed && (
        <>
          <Confirmed confirmed={confirmed} />
          {confirmed.suggestedPaise !== suggestedPaise && (
            <Note tone="danger">
              {trf(
                'What was lost has changed since: now it would be {0}. Take this back, and confirm it again.',
                formatPaise(suggestedPaise),
              )}
            </Note>
          )}
          <Btn kind="ghost" label={tr('Take this back')} busy={busy} onPress={takeBack} />
        </>
      )}
      {!confirmed && suggestedPaise > 0 && (
        <>
          <Btn
            label={trf('Pay back {0} (confirm)', formatPaise(suggestedPaise))}
            busy={busy}
            onPress={() => payBack({})}
          />
          <Btn
            kind="ghost"
            label={tr('Pay back a different amount')}
            onPress={() => setShowsForm(!showsForm)}
          />
          {showsForm && (
            <PayBackForm suggestedPaise={suggestedPaise} busy={busy} onPayBack={payBack} />
          )}
        </>
      )}
      {problem !== '' && <Note tone="danger">{problem}</Note>}
    </>
  )
}

/**
 * Filters before it cuts, so goods without credit use up no place. With 18 items of which 3 carry
 * 0 paise, 15 pass the filter and the first 12 are shown, in the order they came. The row key
 * joins product and reason, since one product may be both damaged and expired.
 */
function Suggestion({
  lost: { suggestedPaise, items, missingCostEntries },
}: {
  lost: LossReversal
}) {
  return (
    <>
      <Note>
        {trf(
          'Stock lost, expired, damaged or given away this month may carry about {0} of input credit (its cost x its GST rate). The law does not allow credit on such goods (CGST Act s.17(5)(h)), so it is paid back in GSTR-3B table 4(B)(1). This is an estimate. Nothing is reversed until you confirm.',
          formatPaise(suggestedPaise),
        )}
      </Note>
      {items
        .filter(({ itcPaise }) => itcPaise > 0)
        .slice(0, MOST_LINES)
        .map(({ productId, name, reason, quantity, unit, itcPaise }) => (
          <Row
            key={`${productId} ${reason}`}
            label={`${name} · ${tr(lossReasonWords(reason))} · ${quantity}${unit ? ` ${unit}` : ''}`}
            value={formatPaise(itcPaise)}
          />
        ))}
      {missingCostEntries > 0 && (
        <Foot>
          {trf(
            'Movements with no cost on the item: {0}. They carry no credit here.',
            missingCostEntries,
          )}
        </Foot>
      )}
    </>
  )
}

/**
 * Compares the paid amount with the suggestion kept at that time, not with today's. Paying 40000
 * against 50000 brings the red warning, with the reason behind it if one was given; paying 50000
 * or more shows the plain note alone.
 */
function Confirmed({ confirmed }: { confirmed: NonNullable<LossReversal['confirmed']> }) {
  const { at, paise, suggestedPaise, reason } = confirmed
  const warning = redLine('ITC_LOSS_REVERSAL_SKIPPED', tr, trf)
  return (
    <>
      <Note>
        {trf(
          'Confirmed on {0}: {1} is paid back in GSTR-3B table 4(B)(1).',
          dateText(at, getLang()),
          formatPaise(paise),
        )}
      </Note>
      {paise < suggestedPaise && (
        <Note tone="danger">{reason ? `${warning} ${tr('Reason')}: ${reason}` : warning}</Note>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  above: { marginTop: 0, marginBottom: 12 },
  filed: { marginBottom: 12 },
})
