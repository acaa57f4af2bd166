import { StyleSheet, View } from 'react-native'
import type { Keyed } from '#/net/requestHeaders'
import { Err } from '#/desks/kit/Err'
import type { RecordOf } from '#/desks/kit/rules/form'
import { type AnyWrite, type DeedWords, useAnyDeed } from '#/desks/kit/useDeed'
import { useMayPress } from '#/desks/kit/useMayPress'
import { confirm } from '#/ui/doc/confirm'
import { Btn } from '#/ui/page/Btn'

interface SmallDeedProps<Saved, Sends extends AnyWrite> extends Omit<DeedWords<Saved>, 'settle'> {
  sends: Sends
  label: string
  send: (keyed: Keyed) => Promise<Saved>
  danger?: boolean
  /** Asked before it is done, with the word on the button that does it. */
  asks?: { title: string; words: string; yes: string }
}

/** One press that changes something on the server, in a row of several. Why it was refused stands under them. */
export function SmallDeed<Saved, Sends extends AnyWrite>({
  label,
  send,
  danger,
  asks,
  ...words
}: SmallDeedProps<Saved, Sends> & RecordOf<Sends>) {
  const { busy, problem, run, mayDo } = useAnyDeed<Saved>(words)
  const { mayPress } = useMayPress(words.sends)
  const press = () => void run(send)
  if (!mayDo) return null
  return (
    <>
      <Btn
        small
        ghost
        danger={danger}
        label={label}
        busy={busy}
        disabled={!mayPress}
        onPress={() =>
          asks ? confirm(asks.title, asks.words, asks.yes, press, danger === true) : press()
        }
      />
      {problem !== '' && (
        <View style={styles.under}>
          <Err text={problem} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  under: { width: '100%' },
})
