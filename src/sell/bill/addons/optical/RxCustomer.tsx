/*
 * Ties the prescription on a bill to the customer's record on this phone. Saving goes from the
 * bill to the record, through `rxSaveFor` and `updateCustomer`; bringing back goes the other way,
 * from the history or an eye-test visit through `withPastPrescription` to `onChange`. The bill's
 * own values are never changed here, just handed back to the caller. The customer is read again
 * after a save, which is what brings the history and the "already saved" line up to date.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { updateCustomer } from '#/store/writes/parties'
import {
  rxHistoryOf,
  type RxHistoryEntry,
  rxOf,
  rxSame,
  rxSaveFor,
} from '#/trade/rules/eyePrescription'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { dotted } from '#/ui/dotted'
import { errorText } from '#/ui/form/failures'
import { Btn } from '#/ui/page/Btn'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { EyeVisitsPanel } from './EyeVisitsPanel'
import { PastRow } from './PastRow'
import { dayText, eyesText, withPastPrescription } from './rxWords'

interface RxCustomerProps {
  /** By either of its ids. */
  customer: { id: string; name: string }
  value: FieldValues
  /**
   * Null when no trade value is left in the header.
   */
  onChange: (header: TradeValues | null) => void
}

/**
 * The prescription's own date comes first, then the day it was replaced, and plain "Earlier" when
 * neither is known.
 */
function whenOf({ rx, replacedOn }: RxHistoryEntry): string {
  if (typeof rx.rxDate === 'string') return dayText(rx.rxDate)
  return replacedOn ? trf('Until {0}', dayText(replacedOn)) : tr('Earlier')
}

/** Keeps the bill's prescription with the customer, and brings earlier ones back. */
export function RxCustomer({ customer, value, onChange }: RxCustomerProps) {
  const {
    data: record,
    loading,
    reload,
  } = useLoad(() => findLocalCustomer(customer.id), [customer.id])
  const [isDone, setDone] = useState(false)
  const {
    busy: isSaving,
    problem,
    book,
  } = useBooking({
    why: (error) => errorText(error, tr('Could not save the prescription')),
  })
  // Without this right the save button is missing, but earlier prescriptions can still be used on
  // the bill.
  const mayKeep = canDo(useMyBoxes(), 'contacts.edit')
  // The hooks stand above this return because React needs them to run in the same order on each
  // render. A customer not found on the phone shows nothing.
  if (!record) return loading ? <Words tone="quiet">{tr('Reading the customer…')}</Words> : null

  const isEmpty = Object.keys(rxOf(value)).length === 0
  // An empty prescription does not count as saved, even for a customer who has none either.
  const isSaved = !isEmpty && rxSame(record.tradeFields, value)
  const save = async () => {
    // Takes the last success message away, so it cannot stand beside a new failure.
    setDone(false)
    const isKept = await book(async () => {
      // All of the customer's trade values are written: what a sync brought since must be among them.
      const now = (await findLocalCustomer(record.id)) ?? record
      // When this gives nothing to write, the update is skipped and the save still ends as done.
      const tradeFields = rxSaveFor(now.tradeFields, value, indiaDay())
      if (tradeFields) await updateCustomer(now, { tradeFields })
    })
    if (!isKept) return
    setDone(true)
    await reload()
  }
  const history = rxHistoryOf(record.tradeFields)
  return (
    <View style={styles.column}>
      {mayKeep && (
        <Btn
          ghost
          busy={isSaving}
          disabled={isEmpty || isSaved}
          label={trf('Save this prescription for {0}', customer.name)}
          onPress={() => void save()}
        />
      )}
      {isSaved && (
        <Words tone="quiet">
          {tr('This is the prescription already saved for this customer.')}
        </Words>
      )}
      {isDone && (
        <Words tone="success">
          {tr('Saved on this phone — it syncs when the connection returns.')}
        </Words>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <EyeVisitsPanel
        customerId={record.serverId}
        rx={value}
        onUse={(rx) => onChange(withPastPrescription(value, rx))}
      />
      {history.length > 0 && <Section>{tr('Earlier prescriptions')}</Section>}
      {history.map((entry, at) => (
        <PastRow key={at} text={dotted([whenOf(entry), eyesText(entry.rx)])}>
          <Btn
            small
            ghost
            label={tr('Use')}
            onPress={() => onChange(withPastPrescription(value, entry.rx))}
          />
        </PastRow>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ column: { gap: 8 } })
