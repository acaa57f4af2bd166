import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import { Btn } from '../../../ui/compact/Btn'
import { Card } from '../../../ui/compact/Card'
import { Foot } from '../../../ui/compact/Foot'
import { Label } from '../../../ui/compact/Label'
import { Note } from '../../../ui/compact/Note'
import { useSave } from '../../../ui/compact/useSave'

interface FormCardProps {
  title: string
  text?: string | undefined
  /** What is tried, as a translated verb phrase. */
  doing: string
  action: string
  danger?: boolean
  disabled?: boolean
  /** Gives the sentence for what was done. */
  onSend: () => Promise<string>
  onDone: (sentence: string) => void
  onCancel: () => void
  children?: ReactNode
}

/** One step at the portal: it closes once that is done, and stays with its reason when it failed. */
export function FormCard(props: FormCardProps) {
  const { title, text, doing, action, danger = false, disabled = false, children } = props
  const { busy, problem, save } = useSave(doing)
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
          onPress={() => save(async () => props.onDone(await props.onSend()))}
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
