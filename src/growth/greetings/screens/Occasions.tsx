/*
 * Lists the birthdays and anniversaries of the coming week and lets the owner send a wish, with a
 * one-time offer code if wanted. The offer setting is shared by all the cards, while a code
 * belongs to one row and is made only on request. Sending, making codes and remembering both are
 * left to the greetings object. When nobody is listed, the trade and the switched-on fields decide
 * whether the section shows a hint or disappears.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useTradeView } from '#/trade/useTradeView'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { OccasionRow } from '../client'
import { notAgreed } from './AudienceCard'
import { type GreetingsOfVisit, hasAgreed } from './useGreetings'

/**
 * These names are used as they stand in the trade profile and, behind "party.", as field names, so
 * they must match both.
 */
const DAYS = ['birthday', 'anniversary'] as const

/** Whose birthday or anniversary comes, and the wish for it. */
export function Occasions({ greetings }: { greetings: GreetingsOfVisit }) {
  // setOffer takes just the part that changes, so switching the offer off leaves the typed
  // percentage alone. The percentage is kept as text, which lets the box be empty while somebody
  // types.
  const { data, offer, setOffer } = greetings
  const { profile, fieldOn } = useTradeView()
  const occasions = data?.occasions
  // Days the trade has at all. Whether the shop has switched the field on is a separate question,
  // asked through fieldOn below.
  const kept = DAYS.filter((day) => profile.party.includes(day))
  // Occasions that are not there yet give undefined, which is not "none", so no hint appears too
  // early.
  const isNone = occasions?.length === 0
  // A wholesaler's customers are shops, and have no birthdays.
  if (isNone && kept.length === 0) return null
  // One person can have a birthday and an anniversary in the same week, so the row key below joins
  // contact and occasion; the contact alone would give duplicate keys.
  return (
    <>
      <Section>{tr('Birthdays & anniversaries · next 7 days')}</Section>
      {isNone && (
        <Note whole>
          {kept.some((day) => fieldOn(`party.${day}`))
            ? tr(
                'Nobody has a birthday or anniversary in the next 7 days. Fill in Birthday or Anniversary on a customer to see them here.',
              )
            : tr(
                'To greet customers on their birthday, switch it on under Menu › Invoice & print, in "Fields on your bills". Then fill it in on each customer.',
              )}
        </Note>
      )}
      <Card>
        <ToggleRow
          first
          label={tr('Add a one-time offer to the wish')}
          value={offer.isOn}
          onChange={(isOn) => setOffer({ isOn })}
        />
        {offer.isOn && (
          <View style={styles.percent}>
            <Input
              name=""
              aria-label={tr('Percent off')}
              inputMode="numeric"
              maxLength={3}
              value={offer.percent}
              onChangeText={(percent) => setOffer({ percent })}
              style={styles.percentBox}
            />
            <Words>{tr('% off, works once, 7 days')}</Words>
          </View>
        )}
      </Card>
      {occasions?.map((row) => (
        <OccasionCard key={`${row.contactId}:${row.occasion}`} row={row} greetings={greetings} />
      ))}
    </>
  )
}

function whenOf({ daysAway, monthDay }: OccasionRow): string {
  // Turns "MM-DD" round to day first: "04-09" becomes "09-04".
  const day = `${monthDay.slice(3, 5)}-${monthDay.slice(0, 2)}`
  if (daysAway === 0) return `${tr('Today')} · ${day}`
  // Zero has already returned above, so 1 reads "Tomorrow" and 5 reads "In 5 days".
  return `${daysAway === 1 ? tr('Tomorrow') : trf('In {0} days', daysAway)} · ${day}`
}

function OccasionCard({ row, greetings }: { row: OccasionRow; greetings: GreetingsOfVisit }) {
  const t = useTheme()
  // Decides the whole card: a row that is not ready is faded and has neither buttons nor code.
  const isReady = greetings.isReady(row)
  const { name, occasion, turns, consent } = row
  // Nothing until a code has been made for this row. From then on the code is shown and the button
  // for making it goes away. Switching the offer off hides both, but the wish can still be sent.
  const code = greetings.codeOf(row)
  const what = occasion === 'birthday' ? tr('Birthday') : tr('Anniversary')
  // Parts that do not apply are false and are filtered out below, which gives for example
  // "Tomorrow · 09-04 · sent".
  const state = [
    whenOf(row),
    greetings.wasWished(row) && tr('sent'),
    !hasAgreed(row) && notAgreed(consent),
  ]
  // The number in brackets after the occasion is left out when turns is missing, as not everybody
  // gives the year, and also when it is 0.
  return (
    <View style={!isReady && styles.faded}>
      <Card>
        <Text style={[styles.name, { color: t.textPrimary }]}>
          {`${name} · ${what}${turns ? ` (${turns})` : ''}`}
        </Text>
        <Text style={[styles.line, { color: t.textSecondary }]}>
          {state.filter(Boolean).join(' · ')}
        </Text>
        {isReady && greetings.offer.isOn && code && (
          <>
            <Text selectable style={[styles.code, { color: t.textPrimary }]}>
              {code.code}
            </Text>
            <Words>
              {trf('The code counts under "{0}", not at the counter.', tr('New Invoice'))}
            </Words>
          </>
        )}
        {isReady && (
          <BtnRow>
            <Btn flex={1} label={tr('Send wish on WhatsApp')} onPress={() => greetings.wish(row)} />
            {greetings.offer.isOn && !code && (
              <Btn
                flex={1}
                kind="ghost"
                label={tr('Make the offer code')}
                disabled={!greetings.mayMakeCode}
                onPress={() => greetings.makeCode(row)}
              />
            )}
          </BtnRow>
        )}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  faded: { opacity: 0.55 },
  percent: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 6 },
  percentBox: { width: 76 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  line: { fontFamily: fonts.body, fontSize: textSize.label, marginTop: 2 },
  code: { fontFamily: fonts.bold, fontSize: textSize.body, marginTop: 8 },
})
