/*
 * Lists the credit held in stock for form ITC-01 or ITC-03 when the shop's GST status changes. The
 * form and start day are drafts until the button is pressed; the press copies them into asked, and
 * asked alone drives the request. A change to either draft clears asked, so a list does not stay
 * on screen beside inputs it was not made for. StockList then renders the server's answer with its
 * deadline, invoices, total and remarks.
 */
import { StyleSheet } from 'react-native'
import { useState } from 'react'
import { said } from '#/net/said'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { getItcStock, type ItcStock } from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { dayBefore, isDay } from '../rules/lossMonth'
import { TabCard } from '../parts/TabCard'

/**
 * These strings serve both as the keys of the chips and as the form that getItcStock is asked for,
 * so the two must stay the same.
 */
type Form = 'ITC-01' | 'ITC-03'

/** The credit in the shelves on the day before the shop's registration changes. */
export function OpeningStockCard() {
  const [kind, setKind] = useState<Form>('ITC-01')
  const [start, setStart] = useState(() => indiaDay(Date.now()))
  // The question as it stood when the button was pressed, or null when there is none. It holds the
  // day before the start: with a start of 2027-04-01 the stock is asked for as on 2027-03-31.
  const [asked, setAsked] = useState<{ kind: Form; asOn: string } | null>(null)
  // Depends on asked and not on the drafts, so typing a date sends nothing. A press builds a new
  // object, which makes asked a new value even if form and day are the same as before.
  const load = useLoad(asked && (() => getItcStock(asked.kind, asked.asOn)), [asked])
  return (
    <TabCard>
      <Label>{tr('Stock credit when your GST status changes')}</Label>
      <Foot style={styles.above}>
        {tr('A helper list for form ITC-01 or ITC-03. It files nothing.')}
      </Foot>
      <Chips<Form>
        items={[
          { key: 'ITC-01', label: tr('Now regular (ITC-01)') },
          { key: 'ITC-03', label: tr('Moving to composition (ITC-03)') },
        ]}
        value={kind}
        onChange={(next) => {
          setKind(next)
          // Without this, a list for ITC-01 would stay under the ITC-03 chip.
          setAsked(null)
        }}
      />
      <Field
        isDay
        label={tr('New status starts on (YYYY-MM-DD)')}
        value={start}
        onChangeText={(typed) => {
          // Trimmed before it is stored, so a pasted space does not make isDay refuse a good date.
          setStart(typed.trim())
          setAsked(null)
        }}
        inputMode="numeric"
        maxLength={10}
      />
      <Btn
        label={tr('Show the list')}
        disabled={!isDay(start)}
        onPress={() => setAsked({ kind, asOn: dayBefore(start) })}
      />
      {!isDay(start) && <Foot>{tr('Write the day as 2027-04-01.')}</Foot>}
      {asked && (
        <ComplianceFigures load={load} rows={3}>
          {(stock) => <StockList stock={stock} />}
        </ComplianceFigures>
      )}
    </TabCard>
  )
}

/**
 * Goes by the kind in the answer, not by the chip, so the title fits the figures below it.
 */
const openingTitle = ({ kind }: ItcStock): string =>
  kind === 'ITC-01'
    ? tr('Stock credit to claim (form ITC-01)')
    : tr('Stock credit to pay back (form ITC-03)')

/**
 * Zero days left still counts as in time: daysLeft 0 gives the wording with the days left, and -1
 * gives the wording for a day that has passed.
 */
function openingDeadline({ kind, deadline, daysLeft }: ItcStock): string {
  const form = kind === 'ITC-01' ? 'ITC-01' : 'ITC-03'
  const day = dateText(deadline, getLang())
  return daysLeft < 0
    ? trf('The last day for form {0} was {1}. Ask your CA.', form, day)
    : trf('Last day for form {0}: {1} (days left: {2})', form, day, daysLeft)
}

/**
 * The total row is shown even when no invoice was found, so an empty list still ends in a figure.
 * Invoices are keyed by billId, because two suppliers can use the same bill number. Missing names
 * and numbers become a dash.
 */
function StockList({ stock }: { stock: ItcStock }) {
  // The need for a certificate and the count of items without an invoice come from the server;
  // nothing here works them out from the total.
  const { invoices, totals, needsCaCertificate, itemsWithoutInvoice, notes, asOn } = stock
  return (
    <>
      <Label>{openingTitle(stock)}</Label>
      <Foot>
        {`${trf('Stock held on {0}', dateText(asOn, getLang()))} · ${openingDeadline(stock)}`}
      </Foot>
      {invoices.length === 0 && (
        <Foot>{tr('No stock with a supplier invoice was found for that day.')}</Foot>
      )}
      {invoices.map(({ billId, vendorName, vendorGstin, billNumber, billDate, ...invoice }) => (
        <SupplierInvoice
          key={billId}
          name={`${vendorName ?? '-'} · ${billNumber ?? '-'} · ${dateText(billDate, getLang())}`}
          creditPaise={invoice.creditPaise}
          goods={`${vendorGstin ?? ''} · ${invoice.items.map((item) => `${item.name} x ${item.quantity}`).join(', ')}`}
        />
      ))}
      <Row strong label={tr('Total credit')} value={formatPaise(totals.creditPaise)} />
      {needsCaCertificate && (
        <Note>
          {tr(
            'This is above Rs 2 lakh, so a CA or cost accountant must certify the claim (Rule 40(1)(d)).',
          )}
        </Note>
      )}
      {itemsWithoutInvoice > 0 && (
        <Foot>
          {trf(
            'Items in stock with no purchase invoice that can carry credit: {0} (no GSTIN, too old, blocked, or opening stock). They are not in the list.',
            itemsWithoutInvoice,
          )}
        </Foot>
      )}
      {notes.map((note) => (
        <Foot key={note}>{said(note)}</Foot>
      ))}
    </>
  )
}

interface SupplierInvoiceProps {
  name: string
  /**
   * In paise; formatPaise turns it into rupees for display.
   */
  creditPaise: number
  goods: string
}

/**
 * Puts the goods in small print under the invoice's row. The zero top margin keeps them close to
 * the row they belong to.
 */
function SupplierInvoice({ name, creditPaise, goods }: SupplierInvoiceProps) {
  return (
    <>
      <Row label={name} value={formatPaise(creditPaise)} />
      <Foot style={{ marginTop: 0 }}>{goods}</Foot>
    </>
  )
}

const styles = StyleSheet.create({ above: { marginTop: 0, marginBottom: 12 } })
