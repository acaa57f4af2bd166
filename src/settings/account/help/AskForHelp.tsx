/*
 * Draws the form for a new question to support and sends it. The typed values live in the parent,
 * which gets each change through onChange, so they survive this screen being closed. Sending goes
 * through useBooking, which supplies the busy state and the problem text; the finished ticket is
 * handed to onSent, and the parent decides what is shown next.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useBooking } from '#/ui/page/useBooking'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import { createTicket, type SupportTicket } from './client'
import { Multiline } from './Multiline'
import type { SupportTopic } from './rules/faqs'
import { SUBJECT_MAX } from './rules/limits'

export interface Question {
  /**
   * Null until a topic is picked; the question cannot be sent before that.
   */
  topic: string | null
  subject: string
  message: string
}

/**
 * The fewest characters, counted after trimming: 'No slip' has 7 and passes as a subject, while '
 * no ' has 2 and does not.
 */
const SHORTEST = { subject: 4, message: 10 }

interface AskForHelpProps {
  topics: readonly SupportTopic[]
  question: Question
  /**
   * Carries just the field that changed; the parent must merge it into the rest, or the other
   * fields would be lost.
   */
  onChange: (changes: Partial<Question>) => void
  onBack: () => void
  onSent: (ticket: SupportTicket) => void
}

export function AskForHelp({ topics, question, onChange, onBack, onSent }: AskForHelpProps) {
  const t = useTheme()
  const { online } = useConnection()
  const { topic } = question
  // The trimmed copies serve the length check and the request. The fields keep showing the raw
  // text, since trimming there would eat each space as it is typed.
  const subject = question.subject.trim()
  const message = question.message.trim()
  const { busy, problem, book } = useBooking<SupportTicket>({
    form: 'ask support',
    doing: tr('ask support'),
    // A ticket can reach onSent by two ways: through onFound here, or as the result of book in
    // send. The parent has to treat both alike.
    tell: ({ reference }) => reference,
    onFound: onSent,
  })
  const isWhole =
    topic !== null && subject.length >= SHORTEST.subject && message.length >= SHORTEST.message

  async function send(): Promise<void> {
    // The button is already disabled without a topic; this check also narrows the type for
    // createTicket.
    if (topic === null) return
    const sent = await book((keyed) => createTicket({ topic, subject, message }, keyed))
    // Without a ticket the form stays as it is, with its text kept for another try.
    if (sent) onSent(sent)
  }
  return (
    <Screen title={tr('Ask for help')} onBack={onBack} online={online}>
      <Label>{tr('WHAT IS IT ABOUT')}</Label>
      <Chips
        label={tr('WHAT IS IT ABOUT')}
        items={topics.map(({ key, label }) => ({ key, label: tr(label) }))}
        value={topic}
        onChange={(key) => onChange({ topic: key })}
      />
      <TextField
        t={t}
        placeholder={tr('One line — what is wrong?')}
        value={question.subject}
        onChangeText={(text) => onChange({ subject: text })}
        maxLength={SUBJECT_MAX}
        autoCapitalize="sentences"
      />
      <Multiline
        placeholder={tr('Describe it in your own words')}
        value={question.message}
        onChangeText={(text) => onChange({ message: text })}
        height={150}
      />
      <Note>
        {tr(
          'You cannot attach a photo or a file here — Orvanta keeps no copies of them. Type the invoice number and the exact words you see on the screen instead. That is quicker to read than a picture.',
        )}
      </Note>
      <View style={styles.send}>
        <ErrorNote message={problem} />
        <Btn
          label={tr('Send question')}
          disabled={!isWhole || !online}
          busy={busy}
          onPress={() => void send()}
        />
      </View>
      <Foot>
        {tr(
          'The reply appears here under Help & support. No email and no SMS is sent, so nothing will arrive on your phone to tell you — open this screen to check.',
        )}
      </Foot>
    </Screen>
  )
}

const styles = StyleSheet.create({ send: { gap: 10 } })
