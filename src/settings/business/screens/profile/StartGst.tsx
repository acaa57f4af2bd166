/*
 * Takes a shop through starting GST in three views: an invitation, the form, and the result once
 * GST has started. The typed values, their checks and the request live in the form object passed
 * in, so these components hold no state and just pick what to draw. In the form, a GSTIN without a
 * problem brings up the fetch, which can fill in the starting day, and the regular type adds the
 * question about prices. The start button opens once the form is ready and the phone is online.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { GstinFetch } from '#/masters/parties/form/parts/GstinFetch'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { DAY_EXAMPLE_WORDS } from '#/settings/business/rules/businessDetails'
import { GST_IN_PRICES } from '#/settings/business/rules/registrationForm'
import { dayDigits } from '#/billing/dayDigits'
import { GstStarted } from './GstStarted'
import type { StartGstForm } from './useStartGst'

/**
 * Each key is the registrationType that gets sent; the labels are translated when the chips are
 * drawn.
 */
const TYPES = [
  ['regular', trk('Regular — tax invoices with GST')],
  ['composition', trk('Composition — bills of supply, tax paid on turnover')],
] as const

interface StartGstProps {
  form: StartGstForm
  online: boolean
}

/** For a shop that bills without GST and has got its certificate. */
export function StartGst({ form, online }: StartGstProps) {
  // Cancel merely closes the form. The typed text belongs to the caller's hook, so it is there
  // again when the form is reopened.
  const { isOpen, setOpen } = form
  // A finished start outranks isOpen: while started is set, neither the invitation nor the form
  // comes back.
  if (form.started) return <GstStarted {...form.started} />
  return (
    <>
      <Section>{tr('I now have GST')}</Section>
      <Card>
        {isOpen ? (
          <StartForm form={form} online={online} onCancel={() => setOpen(false)} />
        ) : (
          <>
            <Body>
              {tr(
                'Got your GST certificate? Your bills become tax invoices from the date it starts.',
              )}
            </Body>
            <Btn
              label={tr('Start billing with GST')}
              disabled={!online}
              onPress={() => setOpen(true)}
            />
          </>
        )}
      </Card>
    </>
  )
}

interface StartFormProps extends StartGstProps {
  onCancel: () => void
}

/**
 * A blank GSTIN has no problem either, so the fetch also asks for some typed text before it
 * appears. The day goes into the start button's label only once isReady holds, which keeps an
 * empty or wrong day away from dayDigits.
 */
function StartForm({ form, online, onCancel }: StartFormProps) {
  const { typed, setTyped, day, setDay, type, setType, gstinProblem, isDayWrong } = form
  return (
    <View>
      <Field
        label={tr('GSTIN')}
        value={typed}
        onChangeText={(text) => setTyped(text.toUpperCase())}
        autoCapitalize="characters"
        maxLength={15}
        danger={gstinProblem !== null}
        hint={gstinProblem ?? undefined}
      />
      {typed.trim() !== '' && gstinProblem === null && (
        <View style={styles.fetch}>
          <GstinFetch
            gstin={typed}
            disabled={form.busy}
            onUse={({ registeredOn }) => {
              // The first ten characters are the day: '2026-11-01T00:00:00Z' becomes '2026-11-01'.
              // Without a registration day the box keeps what it had.
              if (registeredOn) setDay(registeredOn.slice(0, 10))
            }}
          />
        </View>
      )}
      <Field
        label={tr('GST starts on')}
        isDay
        placeholder="2026-11-01"
        maxLength={10}
        value={day}
        onChangeText={setDay}
        danger={isDayWrong}
        hint={tr(
          isDayWrong
            ? DAY_EXAMPLE_WORDS
            : 'The "valid from" date on your GST certificate. Bills before this date stay bills of supply.',
        )}
      />
      <Body strong style={styles.question}>
        {tr('GST registration')}
      </Body>
      <Chips>
        {TYPES.map(([key, label]) => (
          <Chip key={key} label={tr(label)} active={type === key} onPress={() => setType(key)} />
        ))}
      </Chips>
      {type === 'regular' && (
        <>
          <Body strong style={styles.question}>
            {tr('Do your prices include GST?')}
          </Body>
          <Chips>
            {GST_IN_PRICES.map(([isInside, label]) => (
              <Chip
                key={label}
                label={tr(label)}
                active={form.isInside === isInside}
                onPress={() => form.setInside(isInside)}
              />
            ))}
          </Chips>
        </>
      )}
      {form.problem ? (
        <View style={styles.problem}>
          <Note tone="warning">{form.problem}</Note>
        </View>
      ) : null}
      <Btn
        label={
          form.isReady ? trf('Start GST from {0}', dayDigits(day)) : tr('Start billing with GST')
        }
        busy={form.busy}
        disabled={!form.isReady || !online}
        onPress={form.start}
      />
      <Btn ghost label={tr('Cancel')} disabled={form.busy} onPress={onCancel} />
    </View>
  )
}

/**
 * The problem's margins of 14 and -14 cancel out, so the button below moves down by the height of
 * the note alone.
 */
const styles = StyleSheet.create({
  fetch: { marginTop: 10 },
  question: { marginTop: 14 },
  problem: { marginTop: 14, marginBottom: -14 },
})
