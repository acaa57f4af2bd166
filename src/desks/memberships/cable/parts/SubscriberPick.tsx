/*
 * Lets staff search for a subscriber and hands the choice to the parent, which owns it through
 * `value` and `onChange`. Without a value it shows the search box and its results; with one it
 * shows the name and a button that sets the value back to null. What is typed becomes a query only
 * on submit, and a value that comes without a name has its enrolment fetched to fill the name in.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { findSubscribers, getEnrolment } from '../../client'
import type { ChosenSubscriber } from '../../rules/cableBoxes'
import type { EnrolmentRow } from '../../rules/enrolment'

/**
 * The cut is made after the answer arrives, so a ninth match is dropped without a word and a
 * narrower search is needed to reach it.
 */
const MOST_SHOWN = 8

interface SubscriberPickProps {
  value: ChosenSubscriber | null
  onChange: (chosen: ChosenSubscriber | null) => void
  problem?: string | undefined
}

type Found = Pick<EnrolmentRow, 'id' | 'customerName' | 'tradeFields'>

/**
 * May come out empty, so each place that uses it has something to fall back on: the id for a
 * result, or '…' for a chosen value.
 */
const nameOf = ({ customerName, tradeFields }: Found): string =>
  dotted([customerName, tradeFields?.['accountNo'], tradeFields?.['area']])

/** Finds a subscriber by name, number or area. */
export function SubscriberPick({ value, onChange, problem }: SubscriberPickProps) {
  const [typed, setTyped] = useState('')
  // The query that was sent, kept apart from `typed` so that keystrokes alone fetch nothing. While
  // it is empty there is no search to load.
  const [asked, setAsked] = useState('')
  const load = useLoad(asked === '' ? null : () => findSubscribers(asked), [asked])
  // A receipt that the server refused names the enrolment alone.
  const unnamed = value && !value.name ? value.id : null
  const known = useLoad(unnamed === null ? null : () => getEnrolment(unnamed), [unnamed])
  const find = () => setAsked(typed.trim())
  const choose = (e: Found) => {
    // The next one is looked for anew.
    setTyped('')
    setAsked('')
    // Falling back to the id keeps the name filled, so a choice made here does not set off the
    // extra enrolment lookup above.
    onChange({ id: e.id, name: nameOf(e) || e.id })
  }
  // This return must stay below the hooks: React needs them to run in the same order whether or
  // not a subscriber is chosen.
  if (value) {
    return (
      <View style={styles.box}>
        <FormLabel>{tr('Subscriber')}</FormLabel>
        <View style={styles.row}>
          <View style={styles.grow}>
            <Body strong>{value.name || (known.data && nameOf(known.data)) || '…'}</Body>
          </View>
          <Btn kind="ghost" label={tr('Change')} onPress={() => onChange(null)} />
        </View>
      </View>
    )
  }
  return (
    <View style={styles.box}>
      <FormLabel>{tr('Subscriber')}</FormLabel>
      <View style={styles.row}>
        <Input
          name=""
          placeholder={tr('Name, account no. or area')}
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={find}
          returnKeyType="search"
          style={styles.grow}
        />
        <Btn kind="ghost" label={tr('Search')} disabled={typed.trim() === ''} onPress={find} />
      </View>
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
      <Answer load={load} rows={1}>
        {(found) =>
          found.length === 0 ? (
            <Words>{tr('Nobody found.')}</Words>
          ) : (
            found
              .slice(0, MOST_SHOWN)
              .map((e) => (
                <Btn key={e.id} kind="ghost" label={nameOf(e) || e.id} onPress={() => choose(e)} />
              ))
          )
        }
      </Answer>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { gap: 6, marginVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
})
