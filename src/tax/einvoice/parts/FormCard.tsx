import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { useBooking } from '#/ui/page/useBooking'

/** What a page does with the forms that it opens. */
export interface FormEnds {
  /** With the sentence for what was done. */
  onDone: (sentence: string) => void
  onCancel: () => void
  /** The portal may know more than the page: it is read again. */
  onFailed: () => void
}

interface FormCardProps<T> extends FormEnds {
  /** The bill, the e-way bill or the trip, by its id. */
  record: string
  title: string
  text?: string | undefined
  /** What is tried, as a translated verb phrase. */
  doing: string
  action: string
  danger?: boolean
  disabled?: boolean
  onSend: (keyed: Keyed) => Promise<T>
  /** The sentence for what was done. */
  said: string
  /** What was made or changed, by its number. */
  tell: (made: T) => string
  children?: ReactNode
}

/** One step at the portal: it closes once that is done, and stays with its reason when it failed. */
export function FormCard<T>(props: FormCardProps<T>) {
  const {
    record,
    title,
    text,
    doing,
    action,
    danger = false,
    disabled = false,
    tell,
    children,
  } = props
  const { busy, problem, book } = useBooking<T>({ form: `${title} ${record}`, doing, tell })

  async function send(): Promise<void> {
    if (await book(props.onSend)) props.onDone(props.said)
    else props.onFailed()
  }
  return (
    <Card style={styles.card}>
      <Label>{title}</Label>
      {text && <Foot style={styles.text}>{text}</Foot>}
      {children}
      {problem !== '' && <Note tone="danger">{problem}</Note>}
      <View style={styles.buttons}>
        <Btn kind="ghost" label={tr('Not now')} onPress={props.onCancel} />
        <Btn
          kind={danger ? 'danger' : 'primary'}
          label={action}
          disabled={disabled}
          busy={busy}
          onPress={() => void send()}
        />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginVertical: 8 },
  text: { marginTop: 0, marginBottom: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 14 },
})
