/*
 * Shows the eye test linked to a bill, or offers the customer's open ones to link or remove.
 * `readVisits` fetches both sides, and `VisitOfBill` draws whichever applies. Each button sends
 * its request through `run`, which reads the visits again after a success, so the panel follows
 * the server and keeps no copy of its own to update. Offline it shows nothing.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/page/Btn'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  deleteEyeVisit,
  type EyeVisit,
  eyeVisitOfInvoice,
  linkEyeVisit,
  listEyeVisits,
} from './client'
import { isServerId } from './isServerId'
import { PastRow } from './PastRow'
import { visitLine } from './rxWords'

/**
 * Of eight open visits the first five are shown, in the order the server lists them; removing one
 * brings the sixth up.
 */
const MOST_OFFERED = 5

interface EyeVisitOnBillProps {
  /** Both by their ids on the server. */
  invoiceId: string
  /**
   * Null, or an id that is not the server's, means that no visits are offered; one already linked
   * is still shown.
   */
  contactId: string | null
  status: string
}

async function readVisits({ invoiceId, contactId, status }: EyeVisitOnBillProps) {
  const canLink = status === 'ISSUED' && isServerId(contactId)
  // The two reads run side by side, and if one fails the whole load fails.
  const [{ visit }, { items }] = await Promise.all([
    eyeVisitOfInvoice(invoiceId),
    canLink ? listEyeVisits(contactId) : { items: [] },
  ])
  // A visit that already has a bill is left out, so linking here cannot take it from another bill
  // in the list just read.
  return { linked: visit, open: items.filter((one) => !one.invoiceId) }
}

/** The eye test that a saved bill came from. */
export function EyeVisitOnBill(bill: EyeVisitOnBillProps) {
  const { online } = useConnection()
  // The key starts the panel afresh for another bill, so a problem or a running request of the
  // last one is not shown on it.
  return online ? <VisitOfBill key={bill.invoiceId} {...bill} /> : null
}

function VisitOfBill(bill: EyeVisitOnBillProps) {
  const { invoiceId, contactId, status } = bill
  const { data, error, reload } = useLoad(() => readVisits(bill), [invoiceId, contactId, status])
  const {
    busy: isBusy,
    problem,
    book,
  } = useBooking({
    form: `eye test on ${invoiceId}`,
    why: (reason) => problemText(reason),
  })
  // A failed read hides the panel without a word, just as having nothing to show does.
  if (!data || error || (!data.linked && data.open.length === 0)) return null

  // After a failure nothing is read again: the rows stay as they were and `problem` is shown below
  // them.
  const run = async (send: (keyed: Keyed) => Promise<unknown>) => {
    if (await book(send)) await reload()
  }
  const remove = ({ id }: EyeVisit) =>
    alert(tr('Remove this eye-test visit?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        onPress: () => void run((keyed) => deleteEyeVisit(id, keyed)),
      },
    ])
  const { linked, open } = data
  return (
    <>
      <Section>{tr('Eye-test visit')}</Section>
      {linked ? (
        <PastRow text={visitLine(linked, false)}>
          <Btn
            small
            ghost
            disabled={isBusy}
            label={tr('Unlink')}
            onPress={() => void run(() => linkEyeVisit(linked.id, null))}
          />
        </PastRow>
      ) : (
        <>
          <View style={styles.question}>
            <Words tone="quiet">{tr('Link the eye test this bill came from:')}</Words>
          </View>
          {open.slice(0, MOST_OFFERED).map((visit) => (
            <PastRow key={visit.id} text={visitLine(visit, false)}>
              <Btn
                small
                ghost
                disabled={isBusy}
                label={tr('Link to this bill')}
                onPress={() => void run(() => linkEyeVisit(visit.id, invoiceId))}
              />
              <Btn
                small
                ghost
                danger
                disabled={isBusy}
                label={tr('Remove')}
                onPress={() => remove(visit)}
              />
            </PastRow>
          ))}
        </>
      )}
      {problem !== '' && <Note tone="warning">{problem}</Note>}
    </>
  )
}

const styles = StyleSheet.create({ question: { marginBottom: 8 } })
