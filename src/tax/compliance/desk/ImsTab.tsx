/*
 * Lets the shop accept, reject or keep pending the supplier bills of one month, and send those
 * answers to the portal. The tab loads the month and hands it to Month, which keeps the ticked
 * bills. An answer goes through the booking hook and brings back the whole changed month, which
 * replaces the loaded one, so rows and totals change together. Sending is a separate step that
 * reports a count, after which the month is loaded again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { AfterRegistrationNote } from '#/growth/parts/AfterRegistration'
import { useRegistration } from '#/growth/useRegistration'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Row } from '#/ui/form/Row'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { actIms, exportIms, getIms, type ImsAction, type ImsMonth, pushIms } from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { ExportButton } from '../parts/ExportButton'
import { PeriodField, usePeriodKey } from '../parts/PeriodField'
import { imsKey, SupplierBillRow } from '../parts/SupplierBillRow'
import { lastMonthKey } from '../rules/lastPeriods'
import { isMonthKey } from '../rules/periodKeys'
import { TabCard } from '../parts/TabCard'

/**
 * Kept as a translation key, because the language is not settled until tr is called in send.
 */
const NOT_CONNECTED = trk('Not connected — add your key')

/** What the shop answers to the bills that its suppliers told the portal of. */
export function ImsTab() {
  // Takes months alone, unlike the filing tab, which takes quarters as well.
  const { typed, setTyped, key } = usePeriodKey(lastMonthKey(), isMonthKey)
  const load = useLoad(key === null ? null : () => getIms(key), [key])
  // The key on Month mounts it afresh for another period, so ticks and notes of one month do not
  // reach the next. A month without an import gets a hint on where to import it, not an empty
  // list.
  return (
    <>
      <PeriodField label={tr('Month (082026)')} value={typed} onChange={setTyped} />
      <ComplianceFigures load={load} rows={4} hasPeriod={key !== null}>
        {(month) =>
          month.imported ? (
            <Month
              key={key}
              period={key ?? ''}
              month={month}
              onChange={load.setData}
              onSent={() => void load.reload()}
            />
          ) : (
            <EmptyState
              title={tr('No 2B for this month')}
              body={tr(
                'Import the GSTR-2B in Returns & filing first. Then accept or reject each supplier bill here.',
              )}
            />
          )
        }
      </ComplianceFigures>
    </>
  )
}

/** The choice less one of its rows; null when that was none. */
function without(chosen: ReadonlySet<string>, key: string): ReadonlySet<string> | null {
  // Works on a copy, since React would not see a change made inside the set it already holds.
  // delete tells whether the key was there: {A, B} less A gives {B}, while less C gives null, and
  // the caller then adds C. That makes one toggle out of the two.
  const next = new Set(chosen)
  return next.delete(key) ? next : null
}

interface MonthProps {
  period: string
  month: ImsMonth
  /**
   * Takes the complete month as it stands after an answer, not just the rows that changed.
   */
  onChange: (month: ImsMonth) => void
  /**
   * Sending gives back a count and no month, so the parent has to load again.
   */
  onSent: () => void
}

function Month({ period, month, onChange, onSent }: MonthProps) {
  const isOpen = useRegistration('gstfiling')
  // Holds the keys that imsKey makes, not the rows, so the ticks still fit after the month is
  // replaced by a new object.
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set())
  const [note, setNote] = useState('')
  // The two actions below share this booking and its busy state, so all the buttons wait while
  // either runs; the step names tell them apart.
  const { busy, problem, book } = useBooking({
    form: `supplier bills ${period}`,
    doing: tr('file GST returns'),
  })
  const { locked, rows, totals, gspConnected } = month

  async function act(action: ImsAction): Promise<void> {
    setNote('')
    // Built from the rows on display, so a ticked key that no longer has a row is left out. The
    // portal's own pair of supplier GSTIN and invoice number names each bill.
    const items = rows
      .filter((row) => chosen.has(imsKey(row)))
      .map(({ supplierGstin, invoiceNumber }) => ({ supplierGstin, invoiceNumber }))
    if (items.length === 0) return
    const changed = await book((keyed) => actIms(period, action, items, keyed), {
      step: 'act',
      replaces: true,
    })
    // Without a result the ticks stay, so the same bills can be answered again with one press.
    if (!changed) return
    // Rows can still be ticked during the request, and chosen is the set as it was at the press.
    // If A and B were sent and C was ticked meanwhile, the filter leaves {C}; setting an empty set
    // would lose it.
    onChange(changed)
    // What was ticked while it was on its way is meant for the next press.
    setChosen((now) => new Set([...now].filter((key) => !chosen.has(key))))
  }

  async function send(): Promise<void> {
    // Sets the note or wipes the old one in a single step. Without a connection it ends here,
    // before anything is booked.
    setNote(gspConnected ? '' : tr(NOT_CONNECTED))
    if (!gspConnected) return
    const sent = await book((keyed) => pushIms(period, keyed), { step: 'send' })
    if (!sent) return
    setNote(trf('{0} sent to the GST portal', sent.pushed))
    onSent()
  }

  // The three answers need at least one tick; exporting and sending take the whole month and do
  // not.
  const isIdle = chosen.size === 0
  // A locked month loses both ways of changing it: the answer buttons are not drawn, and the rows
  // get no toggle.
  return (
    <>
      <TabCard>
        <Row strong label={tr('ITC that counts')} value={formatPaise(totals.itcCountedPaise)} />
        <Row label={tr('ITC lost (rejected)')} value={formatPaise(totals.itcRejectedPaise)} />
        <Row label={tr('ITC waiting (pending)')} value={formatPaise(totals.itcDeferredPaise)} />
        <Foot>{tr('A bill you do nothing with is taken as accepted when GSTR-3B is filed.')}</Foot>
      </TabCard>
      {locked ? (
        <Note>{tr('GSTR-3B for this month is filed — these choices are final.')}</Note>
      ) : (
        <View style={styles.buttons}>
          <Btn
            label={trf('Accept {0}', chosen.size)}
            disabled={isIdle}
            busy={busy}
            onPress={() => void act('ACCEPTED')}
          />
          <Btn
            kind="danger"
            label={trf('Reject {0}', chosen.size)}
            disabled={isIdle}
            busy={busy}
            onPress={() => void act('REJECTED')}
          />
          <Btn
            kind="ghost"
            label={trf('Keep pending {0}', chosen.size)}
            disabled={isIdle}
            busy={busy}
            onPress={() => void act('PENDING')}
          />
        </View>
      )}
      {!locked && isIdle && <Foot>{tr('Tick the bills that you mean first.')}</Foot>}
      {note !== '' && <Note whole>{note}</Note>}
      {problem !== '' && <Note tone="danger">{problem}</Note>}
      <TabCard>
        {rows.map((row) => (
          <SupplierBillRow
            key={imsKey(row)}
            row={row}
            isChosen={chosen.has(imsKey(row))}
            onToggle={
              locked
                ? undefined
                : () =>
                    setChosen(
                      (before) => without(before, imsKey(row)) ?? new Set([...before, imsKey(row)]),
                    )
            }
          />
        ))}
      </TabCard>
      <ExportButton label={trc('file', 'Export')} make={() => exportIms(period)} />
      <View style={styles.buttons}>
        <Btn
          label={gspConnected ? tr('Send to GST portal') : tr('Send to GST portal — not connected')}
          disabled={!isOpen}
          busy={busy}
          onPress={() => void send()}
        />
      </View>
      <Foot>{tr('Draft for your CA to check before filing.')}</Foot>
      {!isOpen && <AfterRegistrationNote />}
      {isOpen && !gspConnected && (
        <Foot>
          {tr(
            'Not connected — add your key. Your choices are kept here; export them and act on the portal.',
          )}
        </Foot>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 10 },
})
