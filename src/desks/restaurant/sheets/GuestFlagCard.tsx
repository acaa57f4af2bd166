import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Field } from '#/ui/page/Field'
import { composeFlag, GUEST_FLAG_MAX, parseFlag } from '../rules/guestFlag'

export interface GuestFlagCardProps {
  flag: string | null
  onSave: (flag: string) => void
}

const LONGEST_ALLERGY = GUEST_FLAG_MAX - 'JAIN, ALLERGY: '.length

/**
 * Tells the kitchen of a Jain guest or an allergy. Each letter is kept as it is typed: on a phone, the button
 * that sends the dishes takes no focus from the field, and the ticket would lack what stands in it.
 */
export function GuestFlagCard({ flag, onSave }: GuestFlagCardProps) {
  const { jain, allergy } = parseFlag(flag)
  const [typed, setTyped] = useState<string | null>(null)
  const isTyping = useRef(false)
  useEffect(() => {
    if (!isTyping.current) setTyped(null)
  }, [flag])
  const text = typed ?? allergy
  // What joined tables brought along stays whole.
  const mostLetters = Math.max(LONGEST_ALLERGY, allergy.length)
  const save = (isJain: boolean, what: string) => {
    const next = composeFlag(isJain, what)
    if (next !== (flag ?? '')) onSave(next)
  }
  return (
    <Card>
      <View style={styles.head}>
        <Body strong style={styles.title}>
          {tr('Tell the kitchen')}
        </Body>
        <Chip label={tr('Jain guest')} active={jain} onPress={() => save(!jain, text)} />
      </View>
      <Field
        aria-label={tr('Allergy (e.g. peanuts)')}
        placeholder={tr('Allergy (e.g. peanuts)')}
        maxLength={mostLetters}
        hint={
          text.length >= mostLetters
            ? tr('This box is full. Write the rest as a note on the dish.')
            : undefined
        }
        danger={text.length >= mostLetters}
        value={text}
        onFocus={() => {
          isTyping.current = true
        }}
        onBlur={() => {
          isTyping.current = false
          save(jain, text)
        }}
        onChangeText={(next) => {
          setTyped(next)
          save(jain, next)
        }}
      />
      {flag ? <Body dim>{trf('Printed on every KOT: {0}', flag)}</Body> : null}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
})
