/*
 * Shows one ticket with its messages, and a box to reply or close it while it is not closed.
 * TicketThread loads the ticket and holds the reply being typed; Reply sends it. Both requests
 * return the whole ticket, which replaces the loaded one through setData, so the new message or
 * status appears without another load.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  closeTicket,
  getTicket,
  replyToTicket,
  type SupportTicket,
  type TicketMessage,
} from './client'
import { Multiline } from './Multiline'
import { TICKET_STATUS } from './ticketStatus'

/** One question to support, and what was said about it. */
export function TicketThread({ id, onBack }: { id: string; onBack: () => void }) {
  // An error takes the page just while there is no ticket; once one is there, it stays visible.
  const t = useTheme()
  const plate = usePlate()
  const { online } = useConnection()
  // Loads again when the id changes. Until the first answer the title is a general word in place
  // of the reference.
  const { data, error, setData, reload } = useLoad(() => getTicket(id), [id])
  // Kept here and not in Reply, because the back arrow has to know whether something is typed.
  const [reply, setReply] = useState('')
  // Spaces alone do not count as a reply, so leaving then asks nothing.
  const back = useAskedBack(reply.trim() !== '', onBack)
  return (
    <Screen title={data?.reference ?? tr('Question')} onBack={back} online={online}>
      <ScreenState
        loading={!data && !error}
        error={data ? undefined : error}
        onRetry={() => void reload()}
        skeletonRows={3}
      >
        {data && (
          <>
            <Text role="heading" style={[styles.subject, { color: t.textPrimary }, plate]}>
              {data.subject}
            </Text>
            <Text style={[styles.status, { color: t[TICKET_STATUS[data.status].colour] }, plate]}>
              {trf(
                '{0} · opened {1}',
                tr(TICKET_STATUS[data.status].word),
                dateText(data.createdAt, getLang()),
              )}
            </Text>
            {data.messages.map((message) => (
              <Bubble key={message.id} message={message} />
            ))}
            {data.status === 'CLOSED' ? (
              <Note>{tr('This question is closed. Ask a new one if it comes back.')}</Note>
            ) : (
              <Reply ticket={data} text={reply} onText={setReply} onAnswer={setData} />
            )}
          </>
        )}
      </ScreenState>
    </Screen>
  )
}

/**
 * One message with its author and day. The two sides differ by background and border as well as by
 * the name above the text.
 */
function Bubble({ message: { authorKind, createdAt, body } }: { message: TicketMessage }) {
  const t = useTheme()
  // Any kind other than CUSTOMER is shown as support.
  const isOurs = authorKind === 'CUSTOMER'
  const look = isOurs
    ? { backgroundColor: t.chipBg, borderColor: t.cardBorder }
    : { backgroundColor: t.surface, borderColor: t.accent }
  return (
    <View style={[styles.bubble, look]}>
      <Text style={[styles.author, { color: t.textTertiary }]}>
        {[isOurs ? tr('You') : tr('Kelmora support'), dateText(createdAt, getLang())].join(' · ')}
      </Text>
      <Text style={[styles.body, { color: t.textPrimary }]}>{body}</Text>
    </View>
  )
}

interface ReplyProps {
  ticket: SupportTicket
  text: string
  /**
   * Gets every change of the text, and an empty string once the reply is sent.
   */
  onText: (text: string) => void
  /**
   * Expects the full ticket, as it takes the place of the one on screen.
   */
  onAnswer: (ticket: SupportTicket) => void
}

/**
 * Sending and closing are two separate bookings, each with its own busy state and problem. Their
 * form names differ and contain the ticket id, so they are told apart from each other and from
 * those of other tickets.
 */
function Reply({ ticket: { id }, text, onText, onAnswer }: ReplyProps) {
  const reply = useBooking<SupportTicket>({
    form: `answer ticket ${id}`,
    doing: tr('answer support'),
    // The reference stands for the ticket here, as in the form for a new question.
    tell: ({ reference }) => reference,
    onFound: onAnswer,
  })
  const closing = useBooking<SupportTicket>({
    form: `close ticket ${id}`,
    doing: tr('answer support'),
  })
  // Either request disables both buttons, so a ticket cannot be closed while a reply is on its
  // way. The busy look stays on the button that was pressed.
  const busy = reply.busy || closing.busy

  async function send(): Promise<void> {
    // Outer spaces are cut from what is sent; the box keeps them until then.
    const sent = await reply.book((keyed) => replyToTicket(id, text.trim(), keyed))
    // Without a ticket in return the text stays in the box, ready to be sent again.
    if (!sent) return
    // Cleared after success alone. With the text gone, the back arrow no longer asks.
    onText('')
    onAnswer(sent)
  }
  async function close(): Promise<void> {
    const closed = await closing.book((keyed) => closeTicket(id, keyed))
    // The returned ticket has its new status, and once that is CLOSED the thread draws a note in
    // place of this box.
    if (closed) onAnswer(closed)
  }
  return (
    <View style={styles.reply}>
      <Multiline
        placeholder={tr('Add something')}
        value={text}
        onChangeText={onText}
        height={100}
      />
      <Btn
        label={tr('Send')}
        busy={reply.busy}
        disabled={busy || text.trim() === ''}
        onPress={() => void send()}
      />
      <Btn
        kind="ghost"
        label={tr('This is sorted — close it')}
        disabled={busy}
        busy={closing.busy}
        onPress={() => void close()}
      />
      <ErrorNote message={reply.problem || closing.problem} />
    </View>
  )
}

/**
 * Subject and status also take the plate style from usePlate, listed after these and so winning
 * where both set the same property.
 */
const styles = StyleSheet.create({
  subject: { fontFamily: fonts.bold, fontSize: 16, lineHeight: 22 },
  status: { fontFamily: fonts.medium, fontSize: textSize.label, marginTop: 4, marginBottom: 14 },
  bubble: { borderWidth: 1, borderRadius: 13, padding: 13, gap: 6, marginBottom: 10 },
  author: { fontFamily: fonts.medium, fontSize: textSize.small },
  body: { fontFamily: fonts.body, fontSize: textSize.body, lineHeight: 20 },
  reply: { gap: 10, marginTop: 6 },
})
