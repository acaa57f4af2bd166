/*
 * Shows the received payments as a list with filters, and beside or over it the one that is open.
 * The list is loaded with the chosen filter and a growing count, while the open payment is held
 * apart from it, so it stays open when the filter or the list changes. It gets there by a tap on a
 * row or by the id in the route. Whatever PaymentView changes comes back through changed, which
 * replaces the open payment and loads the list again. Without a connection a note takes the place
 * of the list.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { dateText } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { isForbidden, problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { fonts, useTheme } from '#/ui/theme/theme'
import { getPaymentDetail, listPayments, type PaymentDetail } from '../client'
import {
  PAYMENT_FILTERS,
  PAYMENT_STATUS_TEXT,
  paymentSource,
  PAYMENTS_PAGE,
  waitingWords,
} from '../rules/inbox'
import { PaymentView } from './PaymentView'
import { usePayerNames } from './usePayerNames'

interface PaymentInboxScreenProps {
  onBack: () => void
  /** Opened at once. */
  paymentId?: string | undefined
}

/**
 * Taken from the filters themselves, so a new filter widens the type by itself. It includes
 * undefined, with which the screen starts.
 */
type Status = (typeof PAYMENT_FILTERS)[number]['status']

/** The payments that came in: which bills they paid, and what is left of them. */
export function PaymentInboxScreen({ onBack, paymentId }: PaymentInboxScreenProps) {
  const { online } = useConnection()
  // taps goes up with each press on a filter. A press on the filter that is already chosen changes
  // no status, and without the count it would load nothing.
  const [asked, setAsked] = useState<{ status: Status; taps: number }>({
    status: undefined,
    taps: 0,
  })
  // A ref and not state: raising it must not draw or load by itself. The next load reads whatever
  // it holds then.
  const count = useRef(PAYMENTS_PAGE)
  const list = useLoad(() => listPayments(asked.status, count.current), [asked.status, asked.taps])
  const [open, setOpen] = useState<PaymentDetail | null>(null)

  // A route names a payment once: a connection that returns does not lay it over what is open by then.
  const isNamedOpen = useRef(false)
  // Waits for a connection and then fetches the payment of the route. A failed fetch leaves
  // isNamedOpen false, so the next time the connection returns it is tried again; after a success
  // it is not.
  useEffect(() => {
    if (!paymentId || !online || isNamedOpen.current) return
    getPaymentDetail(paymentId).then(
      (payment) => {
        // Asked a second time, because the user may have opened a row while the request was on its
        // way, and that choice stays.
        if (isNamedOpen.current) return
        isNamedOpen.current = true
        setOpen(payment)
      },
      () => {
        // The list is there.
      },
    )
  }, [paymentId, online])

  const items = list.data?.items ?? []
  // The open payment is added because it need not be among the rows: the route can name an older
  // one, and a change can move it out of the chosen filter.
  const names = usePayerNames(open ? [...items, open] : items)
  // Undefined both for a payment without a contact and for a contact whose name is not found; the
  // row and the view then fall back to other words.
  const nameOf = ({ contactId }: PaymentDetail) => (contactId ? names.get(contactId) : undefined)

  // Also settles the matter of the route: an answer for its payment that arrives after this tap is
  // dropped.
  function show(payment: PaymentDetail): void {
    isNamedOpen.current = true
    setOpen(payment)
  }
  // Handed to PaymentView, which may call it long after it was drawn. The updater therefore
  // compares with what is open at that moment, and not with what was open when the action began.
  function changed(after: PaymentDetail): void {
    // An answer that comes after the payment was closed does not open it again.
    setOpen((now) => (now?.id === after.id ? after : now))
    // On a tablet the list stands beside it.
    void list.reload()
  }
  function close(): void {
    setOpen(null)
    void list.reload()
  }
  function pick(status: Status): void {
    // Back to one page before the filter changes, since the load that follows reads this count.
    // Otherwise a new filter would start with as many rows as the last one had grown to.
    count.current = PAYMENTS_PAGE
    setAsked(({ taps }) => ({ status, taps: taps + 1 }))
  }
  // Asks for the whole list again with one page more, and does not append. So the second press
  // asks for three pages, and rows that changed meanwhile come along fresh.
  function showMore(): void {
    count.current += PAYMENTS_PAGE
    void list.reload()
  }

  function body() {
    const { data, error, loading } = list
    // The error takes the whole place only while there is nothing to show. If a later reload
    // fails, the rows that are already there stay.
    if (!data && error) {
      return (
        <ErrorState
          error={error}
          body={isForbidden(error) ? problemText(error, tr('payments')) : undefined}
          onRetry={() => void list.reload()}
        />
      )
    }
    if (!data) return <LoadingRows />
    if (items.length === 0) {
      return (
        <EmptyState
          of="money"
          title={tr('No payments here')}
          body={tr(
            'Payments you record, and ones taken at the counter, show up here once they reach your books.',
          )}
        />
      )
    }
    // The total is the server's count for this filter. Once as many rows are here, the button for
    // more goes away.
    const { total } = data.pagination
    return (
      <>
        <Card style={styles.rows}>
          {items.map((payment, at) => (
            <PaymentRow
              key={payment.id}
              first={at === 0}
              payment={payment}
              partyName={nameOf(payment)}
              onPress={() => show(payment)}
            />
          ))}
        </Card>
        {items.length < total && (
          <Btn
            ghost
            label={trf('Show more ({0} of {1})', items.length, total)}
            busy={loading}
            onPress={showMore}
          />
        )}
      </>
    )
  }

  // The view is keyed by the payment's id, so going from one payment to another starts it anew.
  // Without the key an open sheet or a receipt of the first would stand over the second.
  return (
    <ListAndRecord
      onClose={close}
      list={
        <Page
          title={tr('Payments received')}
          sub={tr('Apply, match, refund, receipt')}
          onBack={onBack}
          online={online}
        >
          {online ? (
            <>
              <View style={styles.chips}>
                <Chips>
                  {PAYMENT_FILTERS.map(({ label, status }) => (
                    <Chip
                      key={label}
                      label={tr(label)}
                      active={status === asked.status}
                      onPress={() => pick(status)}
                    />
                  ))}
                </Chips>
              </View>
              {body()}
            </>
          ) : (
            <Note>
              {tr(
                'Payments are applied and refunded in your books on the server. Reconnect to see them. Cash taken against a bill with Mark paid still saves on this phone.',
              )}
            </Note>
          )}
        </Page>
      }
      record={
        open && (
          <PaymentView
            key={open.id}
            payment={open}
            partyName={nameOf(open)}
            onBack={close}
            onChanged={changed}
          />
        )
      }
    />
  )
}

interface PaymentRowProps {
  payment: PaymentDetail
  /**
   * Undefined when the payment has no contact or its name is not known here.
   */
  partyName: string | undefined
  first: boolean
  onPress: () => void
}

/**
 * The name falls through payer, party, reference and source with ||, so an empty text counts as
 * missing and the row still has a heading. The amount left is drawn only above zero.
 */
function PaymentRow({ payment, partyName, first, onPress }: PaymentRowProps) {
  const t = useTheme()
  const source = paymentSource(payment)
  const { receivedAt, reference, payerName, unappliedAmountPaise } = payment
  // A status without words in the table is shown as the server sent it, so the row does not lose
  // that part.
  const status = PAYMENT_STATUS_TEXT[payment.status]
  const day = dateText(receivedAt, getLang(), { pad: true })
  return (
    <Row first={first} onPress={onPress}>
      <View style={styles.words}>
        <Body strong lines={1}>
          {shownName(payerName || partyName || reference || source)}
        </Body>
        <Body dim lines={1}>
          {[source, day, status ? tr(status) : payment.status].join(' · ')}
        </Body>
      </View>
      <View style={styles.figures}>
        <Money paise={payment.amountPaise} style={[styles.amount, { color: t.textPrimary }]} />
        {unappliedAmountPaise > 0 && (
          <Body dim style={{ color: t.warning }}>
            {waitingWords(payment)}
          </Body>
        )}
      </View>
    </Row>
  )
}

const styles = StyleSheet.create({
  chips: { marginBottom: 14 },
  rows: { paddingVertical: 4 },
  words: { flex: 1 },
  figures: { alignItems: 'flex-end' },
  amount: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
