/*
 * Shows the bills the server suggests for a payment, with buttons to accept one, to ask for
 * suggestions again or to split the money by hand. It keeps no state: each press goes to a
 * callback, and the list changes only when a new payment is passed in.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import type { PaymentDetail, PaymentSuggestion } from '../client'
import { REASON_TEXT } from '../rules/modes'

interface MatchesProps {
  payment: PaymentDetail
  /**
   * The action now running, or null. Any value disables all the buttons here, so a second action
   * can't start over the first; "accept" and "suggest" also change how their own buttons look.
   */
  busy: string | null
  onAccept: (suggestion: PaymentSuggestion) => void
  onSuggest: () => void
  onSplit: () => void
}

/**
 * A reason without a text is shown as the server sent it. With no reasons the join gives an empty
 * string, which is why the fallback uses || and not ??.
 */
const whyLikely = (reasons: readonly string[]): string =>
  reasons.map((reason) => tr(REASON_TEXT[reason] ?? reason)).join(' · ') || tr('Same customer')

/** The bills that a payment may be for. */
export function Matches({ payment, busy, onAccept, onSuggest, onSplit }: MatchesProps) {
  // Suggestions with any other status are left out. When none is pending the card is not drawn,
  // and the button below offers to suggest bills, not to look again.
  const pending = payment.suggestions.filter(({ status }) => status === 'PENDING')
  return (
    <>
      <Section>{tr('WHICH BILL IS THIS FOR?')}</Section>
      {pending.length > 0 && (
        <Card style={styles.rows}>
          {pending.map((suggestion, at) => {
            // confidenceBps is in hundredths of a percent: 8740 is shown as 87% likely.
            const { id, invoice, confidenceBps, reasons } = suggestion
            return (
              <Row key={id} first={at === 0}>
                <View style={styles.words}>
                  <Body strong>
                    {trf(
                      '{0} · owes {1}',
                      invoice.invoiceNumber ?? tr('Bill'),
                      formatPaise(invoice.balanceDuePaise),
                    )}
                  </Body>
                  <Body dim>
                    {trf('{0}% likely · {1}', Math.round(confidenceBps / 100), whyLikely(reasons))}
                  </Body>
                </View>
                <Btn
                  small
                  label={tr('Accept')}
                  busy={busy === 'accept'}
                  disabled={busy !== null}
                  onPress={() => onAccept(suggestion)}
                />
              </Row>
            )
          })}
        </Card>
      )}
      <Btn
        ghost
        label={
          busy === 'suggest'
            ? tr('Looking…')
            : pending.length > 0
              ? tr('Look again for matching bills')
              : tr('Suggest matching bills')
        }
        disabled={busy !== null}
        onPress={onSuggest}
      />
      <Btn ghost label={tr('Split across bills…')} disabled={busy !== null} onPress={onSplit} />
      <Body dim style={styles.note}>
        {tr(
          "Suggestions are the server's guess from the amount and the reference. Nothing is applied until you accept.",
        )}
      </Body>
    </>
  )
}

const styles = StyleSheet.create({
  rows: { paddingVertical: 4, marginBottom: 0 },
  words: { flex: 1 },
  note: { marginTop: 8, marginBottom: 14 },
})
