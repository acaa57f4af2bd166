/*
 * Lists a customer's eye tests and records the bill's present prescription as a new one dated
 * today. The outer component turns away the cases that cannot work, no connection or a customer
 * without a server id, so `Visits` can ask the server at once. Recording goes through `book` and
 * then reads the list again; using an old visit hands its prescription to the caller and changes
 * nothing here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { type Rx, rxOf } from '#/trade/rules/eyePrescription'
import type { FieldValues } from '#/trade/rules/withField'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { listEyeVisits, recordEyeVisit } from './client'
import { isServerId } from './isServerId'
import { PastRow } from './PastRow'
import { visitLine } from './rxWords'

interface EyeVisitsPanelProps {
  /** The customer's id on the server. */
  customerId: string | null
  /** The bill's trade values. */
  rx: FieldValues
  /**
   * Gets the visit's values after `rxOf`; putting them into the bill is the caller's work.
   */
  onUse: (rx: Rx) => void
}

/** The eye tests of a customer. */
export function EyeVisitsPanel({ customerId, rx, onUse }: EyeVisitsPanelProps) {
  const { online } = useConnection()
  if (!online) return <Words tone="quiet">{tr('Eye-test visits need a connection.')}</Words>
  if (!isServerId(customerId)) {
    return (
      <Words tone="quiet">{tr('Eye-test visits can be kept once this customer is saved.')}</Words>
    )
  }
  // Keyed by customer, so a tester's name typed for one is not recorded for the next.
  return <Visits key={customerId} customerId={customerId} rx={rx} onUse={onUse} />
}

function Visits({ customerId, rx, onUse }: EyeVisitsPanelProps & { customerId: string }) {
  const { data, error, reload } = useLoad(() => listEyeVisits(customerId), [customerId])
  const [testedBy, setTestedBy] = useState('')
  const { busy, problem, book } = useBooking({
    form: `eye test of ${customerId}`,
    why: (reason) => problemText(reason),
  })
  // The bill's trade values may hold other things; what `rxOf` finds is what gets recorded, and
  // with nothing found the button is disabled.
  const found = rxOf(rx)

  // This return comes before the form, so a list that cannot be read also takes the recording
  // away.
  if (error) return <Note tone="warning">{problemText(error)}</Note>
  if (!data) return <Words tone="quiet">{tr('Reading the eye-test visits…')}</Words>
  const record = async () => {
    const tester = testedBy.trim()
    // A blank name leaves `testedBy` out altogether: '  ' is trimmed to '', and spreading '' adds
    // no key.
    const visit = { visitedOn: indiaDay(), rx: found, ...(tester && { testedBy: tester }) }
    // On a failure the typed name stays in the field for another try.
    if (!(await book((keyed) => recordEyeVisit(customerId, visit, keyed)))) return
    setTestedBy('')
    await reload()
  }
  return (
    <View style={styles.panel}>
      <Section>{tr('Eye-test visits')}</Section>
      <Field label={tr('Tested by')} maxLength={60} value={testedBy} onChangeText={setTestedBy} />
      <View style={styles.record}>
        <Btn
          small
          ghost
          busy={busy}
          disabled={Object.keys(found).length === 0}
          label={tr("Record this prescription as today's eye-test visit")}
          onPress={() => void record()}
        />
      </View>
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      {data.items.length === 0 && <Words tone="quiet">{tr('No eye-test visits yet.')}</Words>}
      {data.items.map((visit) => (
        <PastRow key={visit.id} text={visitLine(visit, true)}>
          <Btn small ghost label={tr('Use')} onPress={() => onUse(rxOf(visit.rx))} />
        </PastRow>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { marginTop: 12 },
  record: { marginVertical: 10 },
})
