/*
 * Shows a shop's issued bills with their IRN and e-way bill, or, until the shop is registered for
 * this, a card that says what to do meanwhile. `Desk` loads the list, holds which bill is
 * selected, and swaps between the list and the `Detail` of that bill. Whatever alters a bill calls
 * `changed`, which loads the list again and raises a counter that is passed down to the trip
 * sheets. The mode in the loaded list decides whether everything is worded as a sample or as
 * really reported.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { AfterRegistrationCard } from '#/growth/parts/AfterRegistration'
import { useRegistration } from '#/growth/useRegistration'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { Card } from '#/ui/compact/Card'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type EInvoiceList, listEInvoices } from '../client'
import { BulkReport } from '../parts/BulkReport'
import { GspLogin } from '../parts/GspLogin'
import { InvoiceLine } from '../parts/InvoiceLine'
import { TripSheets } from '../parts/TripSheets'
import { isLive } from '../rules/irnWords'
import { Detail } from './Detail'

interface EInvoiceScreenProps {
  /** One bill, by its id on the server, to open at once. */
  invoiceId?: string | undefined
  onBack: () => void
}

/** Bills that go to the government's portal, and the papers of goods on the road. */
export function EInvoiceScreen(props: EInvoiceScreenProps) {
  const isOpen = useRegistration('einvoice')
  // The desk is a component of its own so that its hooks, and with them the loading of bills, run
  // only for a registered shop; hooks may not follow an early return in the same component.
  if (isOpen) return <Desk {...props} />
  return (
    <Screen title={tr('E-Invoice & E-Way Bill')} onBack={props.onBack} online>
      <AfterRegistrationCard title={tr('E-invoice (IRN) and e-way bill')}>
        <Foot>
          {tr(
            'Reporting invoices to the government portal and making e-way bills need Kelmora to be registered first. Your bills, PDFs and the GST export work as always.',
          )}
        </Foot>
        <Foot>
          {tr(
            "Until then make the e-way bill yourself on the government's site, before the goods leave, and write its number into the bill's note.",
          )}
        </Foot>
      </AfterRegistrationCard>
    </Screen>
  )
}

function Desk({ invoiceId, onBack }: EInvoiceScreenProps) {
  // Holds an id and not the row, so the row can be looked up afresh in each new list. The prop
  // sets it on the first render only.
  const [selected, setSelected] = useState(invoiceId)
  // The id goes along with the request, and the list is loaded again when it changes.
  const load = useLoadOnline(() => listEInvoices(invoiceId), [invoiceId])
  const { data: list, online, reload } = load
  // Whatever is done with one bill may change the trip sheets too.
  const [changes, setChanges] = useState(0)
  // Follows the last loaded list, so banner, counts and buttons change their wording together once
  // a new list arrives.
  const sample = !isLive(list?.mode)
  // Searched on each render, so an open `Detail` gets the new state of its bill after a reload. It
  // is undefined while nothing is selected, before the first answer, and for an id that the list
  // does not hold.
  const row = list?.invoices.find((one) => one.invoiceId === selected)

  // Handed to `Detail`, `BulkReport` and `TripSheets` as their way to say that the server's data
  // has moved on. Both steps are needed: the reload renews the bills, the counter tells the trip
  // sheets.
  function changed(): void {
    setChanges((count) => count + 1)
    void reload()
  }
  // On while a bill is selected, so going back first drops the selection and does not leave the
  // screen.
  useBackGuard(selected !== undefined, () => setSelected(undefined))

  // Tests the row and not `selected`, so an id without a row falls through to the list with its
  // loading and refusal states.
  if (row) {
    // Back from a bill leaves the whole screen if the caller opened it on that bill, and otherwise
    // returns to the list.
    return (
      <Detail
        row={row}
        sample={sample}
        online={online}
        onBack={invoiceId ? onBack : () => setSelected(undefined)}
        onChanged={changed}
      />
    )
  }
  return (
    <Screen title={tr('E-Invoice & E-Way Bill')} onBack={onBack} online={online}>
      {online ? (
        <>
          <GspLogin
            onConnection={({ mode }) => {
              // `sample` is the opposite of live, so equality here means that the mode has
              // flipped. From preview to live it compares true with true and reloads; if it was
              // live and still is, it compares true with false and does nothing. Without a list
              // there is nothing to compare yet.
              if (list && isLive(mode) === sample) changed()
            }}
          />
          {sample && <SampleBanner />}
          <LoadedTab
            load={load}
            rows={4}
            refused={tr('Your account cannot see this. Ask the owner.')}
          >
            {(answer) => (
              <Invoices
                list={answer}
                sample={sample}
                changes={changes}
                onSelect={setSelected}
                onChanged={changed}
              />
            )}
          </LoadedTab>
          <Foot>
            {tr(
              'An e-way bill is required only for goods worth more than ₹50,000. An IRN can be cancelled for 24 hours; after that a credit note is the only way back.',
            )}
          </Foot>
        </>
      ) : (
        <Note>
          {tr(
            'Reporting an invoice or raising an e-way bill happens on the government portal, so it needs a connection. Nothing here is saved on the phone to send later.',
          )}
        </Note>
      )}
    </Screen>
  )
}

function SampleBanner() {
  return (
    <Card style={styles.card}>
      <Label>{tr('This is a preview — nothing is sent to the government')}</Label>
      <Foot style={styles.first}>
        {tr(
          'Not connected — add your e-invoice portal login above. Until then every IRN and e-way bill number here is a sample — not registered with the IRP. They show exactly how it will work. They are not valid and are never printed on a bill you give a customer.',
        )}
      </Foot>
    </Card>
  )
}

interface InvoicesProps {
  list: EInvoiceList
  sample: boolean
  /**
   * Goes up by one with each change; that it differs from before is what counts, not its value.
   */
  changes: number
  onSelect: (invoiceId: string) => void
  onChanged: () => void
}

/**
 * Draws the counts, the bills and the trip sheets from one loaded answer. A status that is absent
 * from `counts` is shown as 0. The trip sheets stay below even when there are no bills.
 */
function Invoices({ list, sample, changes, onSelect, onChanged }: InvoicesProps) {
  const { counts, invoices } = list
  // Ids of the bills chosen for the bulk report. They live here, so they are gone once `Detail`
  // takes the place of the list.
  const [ticked, setTicked] = useState<readonly string[]>([])
  // Works from the latest state and builds a new array: with a and b ticked, toggling a leaves b,
  // and toggling it again gives b, a. An id is therefore never in it twice.
  const toggle = (id: string) =>
    setTicked((now) => (now.includes(id) ? now.filter((one) => one !== id) : [...now, id]))
  // One pending bill is enough to offer the bulk report; with none there is nothing to get an IRN
  // for.
  const hasPending = invoices.some(({ irnStatus }) => irnStatus === 'pending')
  return (
    <>
      <Foot style={styles.counts}>
        {trf(
          '{0} {1} · {2} awaiting · {3} cancelled · {4} not required',
          counts.generated ?? 0,
          sample ? tr('sample IRNs') : tr('reported'),
          counts.pending ?? 0,
          counts.cancelled ?? 0,
          counts.not_applicable ?? 0,
        )}
      </Foot>
      {invoices.length === 0 ? (
        <EmptyState
          title={tr('No issued invoices yet')}
          body={tr('Issued invoices appear here with their IRN and e-way bill.')}
        />
      ) : (
        <>
          {hasPending && (
            <BulkReport
              ticked={ticked}
              sample={sample}
              onDone={() => {
                // The ticks belong to the run that has just ended; left in place, they would be
                // counted into the next one.
                setTicked([])
                onChanged()
              }}
            />
          )}
          <Card style={styles.card}>
            {invoices.map((row) => (
              <InvoiceLine
                key={row.invoiceId}
                row={row}
                isTicked={ticked.includes(row.invoiceId)}
                onTick={() => toggle(row.invoiceId)}
                onPress={() => onSelect(row.invoiceId)}
              />
            ))}
          </Card>
        </>
      )}
      <TripSheets rows={invoices} changes={changes} onChanged={onChanged} />
    </>
  )
}

const styles = StyleSheet.create({
  counts: { marginBottom: 8 },
  card: { marginVertical: 8 },
  first: { marginTop: 0 },
})
