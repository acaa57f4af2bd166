/*
 * Draws one customer who pays late, with the rate charged, the interest run up and a row for each
 * late bill. Two kinds of change start here and take different paths. A new rate goes through the
 * parent's onRun, while a draft debit note is booked by the bill itself and then reported through
 * onDrafted. The parent holds a single open id for rate forms and bill confirmations alike, so
 * opening one closes whichever was open before, under any customer.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Button } from '#/ui/form/Button'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { ratePercent } from '#/books/loans/rules/instalments'
import { Line } from '#/books/reports/parts/Line'
import { type InterestOverdue, makeInterestDebitNote, setPartyInterestRate } from '../client'
import { bookDay } from '../parts/bookDay'
import { RateForm } from './RateForm'

/**
 * Derived from the answer's type, so party and bill follow the client when its shape changes.
 */
type Party = InterestOverdue['parties'][number]
type Invoice = Party['invoices'][number]

interface InterestPartyProps {
  party: Party
  /** What is being saved, by the id of the party or the bill. */
  running: string | null
  /** The one form that is open, by the same ids. */
  open: string | null
  onOpen: (id: string | null) => void
  /**
   * The key comes back as running while the work goes on, which is how a card knows that its own
   * save is under way. The promise tells whether the work was done.
   */
  onRun: (key: string, work: () => Promise<unknown>, success: string) => Promise<boolean>
  /** A draft was made that charges the interest on this bill. */
  onDrafted: (invoiceNumber: string) => void
}

/** A customer who pays late, with each late bill. */
export function InterestParty(props: InterestPartyProps) {
  const { party, running, open, onOpen, onRun } = props
  const t = useTheme()
  const { contactId, partyName, rateBps, rateSource, interestPaise, outstandingPaise } = party

  // Null is what the button for the shop's rate sends, in place of a number. A rate of 0 is a rate
  // of its own, so the two must not be merged by a test for falsy values.
  async function setRate(rate: number | null): Promise<void> {
    const save = () => setPartyInterestRate(contactId, rate)
    // The form closes only on success; after a failure the typed rate is still there to be saved
    // again.
    if (await onRun(contactId, save, tr('Rate saved.'))) onOpen(null)
  }

  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
            {partyName}
          </Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {trf(
              '{0} a year · {1}',
              ratePercent(rateBps),
              rateSource === 'party' ? tr('their own rate') : tr('your rate'),
            )}
          </Text>
        </View>
        <View style={styles.right}>
          <Text style={[styles.name, { color: t.danger }]}>{formatPaise(interestPaise)}</Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {trf('on {0}', formatPaise(outstandingPaise))}
          </Text>
        </View>
      </View>
      {open === contactId ? (
        <RateForm
          label={tr('THEIR RATE, % A YEAR')}
          rateBps={rateBps}
          saveLabel={tr('Save')}
          busy={running === contactId}
          onSave={(rate) => void setRate(rate)}
        >
          <Button
            label={tr('Use your rate')}
            disabled={running !== null}
            onPress={() => void setRate(null)}
          />
        </RateForm>
      ) : (
        <Btn
          kind="ghost"
          label={tr('Change their rate')}
          onPress={() => onOpen(contactId)}
          style={styles.button}
        />
      )}
      {party.invoices.map((invoice) => (
        <LateBill key={invoice.invoiceId} {...props} invoice={invoice} />
      ))}
    </Card>
  )
}

/**
 * Each bill has its own booking, so its problem shows under that bill alone. The confirmation is
 * also busy while the parent runs a rate change. A bill with no interest gets no button, but a
 * confirmation that is already open stays until it is finished or cancelled.
 */
function LateBill({
  invoice,
  running,
  open,
  onOpen,
  onDrafted,
}: InterestPartyProps & { invoice: Invoice }) {
  const { invoiceId, invoiceNumber, balanceDuePaise, daysOverdue, dueDate, interestPaise } = invoice
  // The invoice id in the form name gives each bill a name of its own.
  const { busy, problem, book } = useBooking<true>({
    form: `interest ${invoiceId}`,
    doing: tr('charge interest'),
    refused: tr('Your account cannot change this. Ask the owner or your accountant.'),
    tell: () => invoiceNumber,
  })

  async function draft(): Promise<void> {
    // Returns true in place of the request's own answer, so a note that was made counts as made
    // whatever the answer holds, and a falsy result can only mean that it was not.
    const isMade = await book(async (keyed) => {
      await makeInterestDebitNote(invoiceId, keyed)
      return true
    })
    // Leaves the confirmation open, with the problem shown inside it.
    if (!isMade) return
    // Both calls act on the parent: the first closes the confirmation, the second leads to the
    // done message and a reload.
    onOpen(null)
    onDrafted(invoiceNumber)
  }

  return (
    <>
      <Line
        title={invoiceNumber}
        note={trf(
          '{0} due · {1} days late · due {2}',
          formatPaise(balanceDuePaise),
          daysOverdue,
          bookDay(dueDate),
        )}
        right={formatPaise(interestPaise)}
      />
      {open === invoiceId ? (
        <Confirm
          text={trf(
            'Make a DRAFT debit note for {0} interest on bill {1}? Nothing is sent or issued — you check it in Notes first.',
            formatPaise(interestPaise),
            invoiceNumber,
          )}
          confirmLabel={tr('Make draft')}
          busy={busy || running !== null}
          onConfirm={() => void draft()}
          onCancel={() => onOpen(null)}
        >
          <ErrorNote message={problem} />
        </Confirm>
      ) : (
        interestPaise > 0 && (
          <Btn
            kind="ghost"
            label={tr('Make interest debit note (draft)')}
            onPress={() => onOpen(invoiceId)}
            style={styles.button}
          />
        )
      )}
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12 },
  head: { flexDirection: 'row', gap: 10 },
  words: { flex: 1, minWidth: 0 },
  right: { alignItems: 'flex-end' },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, marginTop: 2 },
  button: { marginTop: 8, alignSelf: 'flex-start' },
})
