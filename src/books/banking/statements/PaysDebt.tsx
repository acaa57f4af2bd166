/*
 * Shows what a bank line would settle if it is not a plain expense or income: a debt of the shop,
 * money a customer owes, a loan instalment, a card machine payout or a bounced payment. The draft
 * brings those findings, and the parent holds the choice in isOn. While it is on, the details are
 * drawn and the button offers to refuse them; while it is off, just the button remains, worded by
 * againstWhat().
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { shortDate } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import type { LineDraft } from '../client'
import { isPaidAhead } from '../rules/lineDraftBody'

interface PaysDebtProps {
  draft: LineDraft
  isOn: boolean
  onChange: (isOn: boolean) => void
}

/**
 * One item of the list in owed, taken from the draft's type so that it follows any change there.
 */
type Part = NonNullable<LineDraft['owed']>['parts'][number]

/**
 * The opening balance is tested before the kind, so it wins whatever kind the part has. A kind
 * without a branch of its own reads as a bill, and a missing number shows as a dash.
 */
function partName({ kind, isOpening, billNumber }: Part): string {
  if (isOpening) return tr('Opening balance')
  if (kind === 'advance') return tr('Advance')
  if (kind === 'note') return trf('Credit note {0}', billNumber ?? '—')
  if (kind === 'patti') return trf('Patti {0}', billNumber ?? '—')
  if (kind === 'milk') return trf('Milk {0}', billNumber ?? '—')
  return trf('Bill {0}', billNumber ?? '—')
}

/** What a line pays of the shop's own debts. As an expense it would be a cost a second time, and still be owed. */
export function PaysDebt({ draft, isOn, onChange }: PaysDebtProps) {
  const { kind, amountPaise, owed, owing, loan, bounced, cards } = draft
  // With none of the five findings there is nothing to choose between, so not even the button is
  // drawn.
  if (!owed && !owing && !loan && !bounced && !cards) return null
  // The kind here is that of a part and hides the draft's kind from the line above. One advance
  // among the parts is enough to hold back the warning about paying too much. Without one, a line
  // of 120000 paise against 90000 owed gets the warning, while 90000 against 90000 does not.
  const isAdvance = owed?.parts.some(({ kind }) => kind === 'advance')
  return (
    <>
      {owing && isOn && (
        <Row label={trf('{0} owes you', owing.to.name)} value={formatPaise(owing.owesPaise)} />
      )}
      {cards && isOn && (
        <>
          <Row
            label={
              cards.hasUpi
                ? trf('Paid by card and UPI on {0}', shortDate(cards.day))
                : trf('Paid by card on {0}', shortDate(cards.day))
            }
            value={formatPaise(cards.takenPaise)}
          />
          <Row label={tr('Bank charges')} value={formatPaise(cards.feePaise)} />
        </>
      )}
      {bounced && isOn && (
        <Row
          label={kind === 'receipt' ? tr('Your payment') : tr('Cheque')}
          value={[bounced.chequeNumber, bounced.name].filter(Boolean).join(' · ')}
        />
      )}
      {loan && isOn && <Row label={tr('Instalment of the loan')} value={loan.lenderName} />}
      {owed && isOn && (
        <>
          <Row label={trf('Owed to {0}', owed.to.name)} value={formatPaise(owed.owedPaise)} />
          {owed.parts.map((part, at) => (
            // The parts of one answer keep their places.
            <Row key={at} label={partName(part)} value={formatPaise(part.amountPaise)} />
          ))}
          {amountPaise > owed.owedPaise && !isAdvance && (
            <Words tone="danger">
              {tr(
                'That is less than this line. A bill is missing, or this was for something else.',
              )}
            </Words>
          )}
        </>
      )}
      <Btn
        kind="ghost"
        label={isOn ? tr('It was for something else') : againstWhat(draft)}
        onPress={() => onChange(!isOn)}
        style={styles.button}
      />
    </>
  )
}

/**
 * The first finding that is set gives the words: card machine, bounced, owed to the shop, then the
 * shop's own debts. A loan has no words of its own and is left to the last line.
 */
function againstWhat({ kind, owed, owing, bounced, cards }: LineDraft): string {
  if (cards) return tr('It is from the card machine')
  if (bounced)
    return kind === 'receipt'
      ? tr('It is your payment that failed')
      : tr('It is a cheque that bounced')
  if (owing) return tr('Put it against what they owe you')
  return isPaidAhead({ owed }) ? tr('It is an advance') : tr('Put it against what you owe')
}

const styles = StyleSheet.create({ button: { marginTop: 6, marginBottom: 14 } })
