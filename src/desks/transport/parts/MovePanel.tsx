/*
 * Asks when and how the goods set off or arrived, and hands the answer to onMove. The step decides
 * the form: a delivery has a receiver and a proof, and a start today may have a time. Typed values
 * stay in local state until save has them checked by lrMoment; the panel neither sends nor closes
 * by itself.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { useHeld } from '#/ui/page/leaving'
import type { LrMove } from '../client'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { lrMoment } from '../rules/lrMoment'
import { LR_STEP_WORDS } from '../rules/statusWords'
import { PodPicker } from './PodPicker'

interface MovePanelProps {
  lr: LorryReceipt
  step: 'IN_TRANSIT' | 'DELIVERED'
  busy: boolean
  onMove: (move: LrMove) => void
  onClose: () => void
}

/** When and how the goods moved on. */
export function MovePanel({ lr, step, busy, onMove, onClose }: MovePanelProps) {
  const today = indiaDay()
  const isDelivery = step === 'DELIVERED'
  // Starts at today, and an emptied date picker falls back to today too, so there is always a day
  // to check.
  const [day, setDay] = useState(today)
  const [time, setTime] = useState('')
  // A delivery is expected at the receipt's destination, so that is filled in and can be changed;
  // for a start the box is empty.
  const [place, setPlace] = useState(isDelivery ? lr.toPlace : '')
  // Kept apart from the state so that the name filled in can be told from one the user typed.
  const usualReceiver = isDelivery ? (lr.consigneeName ?? '') : ''
  const [receiverName, setReceiver] = useState(usualReceiver)
  const [remarks, setRemarks] = useState('')
  const [podPhoto, setPhoto] = useState<string | null>(null)
  const [podSignature, setSignature] = useState<string | null>(null)

  // Only what the user added counts. Spaces alone don't, and the receiver counts in the next line
  // only when it differs from the name filled in; otherwise an untouched delivery form would be
  // held as typed.
  const isTyped = Boolean(time.trim() || remarks.trim() || podPhoto || podSignature)
  useHeld(isTyped || receiverName !== usualReceiver ? 'typed' : null)

  const save = () => {
    // lrMoment gets the LR date and today as the limits for the day. It answers with either an
    // 'at' or a 'wrong', and the test below tells the two apart.
    const moment = lrMoment({ step, day, time, today, lrDate: lr.lrDate })
    if ('at' in moment) {
      // All fields go along for both steps. For a start the receiver is '' and both proofs are
      // null, as their boxes were never shown.
      return onMove({ ...moment, place, receiverName, remarks, podPhoto, podSignature })
    }
    // Each kind of mistake gets its own message, and the form stays as typed so that it can be
    // mended.
    if (moment.wrong === 'day') {
      return alert(tr('Check the date'), tr('Pick a day from the LR date up to today.'))
    }
    alert(tr('Check the times'), tr('Write the time as HH:MM, like 10:00 or 18:30.'))
  }
  return (
    <>
      <Section>{tr(LR_STEP_WORDS[step])}</Section>
      <Card gap={8}>
        <DatePick
          value={day}
          onChange={(next) => setDay(next || today)}
          hint={tr('Date')}
          label={tr('Date')}
          style={styles.day}
        />
        {!isDelivery && day === today && (
          <Input
            placeholder={tr('Time, like 10:00 (optional)')}
            name={tr('Time')}
            value={time}
            onChangeText={setTime}
            keyboardType="numbers-and-punctuation"
            maxLength={5}
          />
        )}
        <Input
          placeholder={tr('Place')}
          value={place}
          onChangeText={setPlace}
          maxLength={80}
          editable={!busy}
        />
        {isDelivery && (
          <Input
            placeholder={tr('Received by')}
            value={receiverName}
            onChangeText={setReceiver}
            maxLength={80}
            editable={!busy}
          />
        )}
        <Input
          placeholder={tr('Remarks')}
          value={remarks}
          onChangeText={setRemarks}
          maxLength={300}
          editable={!busy}
        />
        {isDelivery && (
          <PodPicker
            photo={podPhoto}
            signature={podSignature}
            onPhoto={setPhoto}
            onSignature={setSignature}
            busy={busy}
          />
        )}
        <View style={styles.buttons}>
          <Btn kind="ghost" flex={1} label={tr('Not now')} disabled={busy} onPress={onClose} />
          <Btn flex={1} label={busy ? tr('Working…') : tr('Save')} disabled={busy} onPress={save} />
        </View>
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  day: { marginBottom: 0 },
  buttons: { flexDirection: 'row', gap: 8 },
})
