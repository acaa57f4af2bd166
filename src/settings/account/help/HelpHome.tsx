/*
 * Draws the first page of help: common questions with their answers, the way to ask support, and
 * the questions already asked. It fetches nothing for these itself; the parent passes the load
 * state in, and taps go back out through the callbacks. The filter and the opened answer are kept
 * inside Faqs, as no one else needs them. Loading and errors are passed on while online and
 * without data, so a page that already has its answers keeps showing them during a reload.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { startTour } from '#/auth/setup/firstRun'
import { getLang, tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type TicketSummary, topicLabel } from './client'
import { ContactUs } from './ContactUs'
import type { SupportFaq, SupportTopic } from './rules/faqs'
import type { Help } from './SupportScreen'
import { TICKET_STATUS } from './ticketStatus'

/**
 * The key of the chip for no filter. Chips are told apart by a string key, while the filter itself
 * is null in that case; a topic with this same key could not be chosen.
 */
const ALL = 'ALL'

interface HelpHomeProps {
  load: LoadState<Help>
  online: boolean
  /** What was just done. */
  banner: string
  /**
   * Pressing the banner calls this; the parent empties the text.
   */
  onBanner: () => void
  onAsk: () => void
  onOpen: (ticketId: string) => void
  onBack: () => void
}

/**
 * Offline, neither loading nor an error is passed to ScreenState: the note above explains the
 * state, and the button to ask is disabled and says to reconnect. The list of tickets is left out
 * when it is empty.
 */
export function HelpHome({ load, online, banner, onBanner, onAsk, onOpen, onBack }: HelpHomeProps) {
  const t = useTheme()
  const { data, error, loading, reload } = load
  return (
    <Screen title={tr('Help & support')} onBack={onBack} online={online}>
      <DoneNote text={banner} onPress={onBanner} />
      {!online && (
        <Note>
          {tr(
            'Help answers and your questions are kept on the server, not on this phone. Reconnect to read them or to ask something new.',
          )}
        </Note>
      )}
      <Btn kind="ghost" label={`▶ ${tr('Take the tour again')}`} onPress={startTour} />
      <ScreenState
        loading={online && loading && !data}
        error={online && !data ? error : undefined}
        onRetry={() => void reload()}
        skeletonRows={5}
      >
        {data && <Faqs faqs={data.faqs} topics={data.topics} />}
        <View style={styles.section}>
          <Label>{tr('STILL STUCK')}</Label>
          <Card style={styles.stuck}>
            <Text style={[styles.text, { color: t.textSecondary }]}>
              {tr(
                'Ask us in your own words. The answer comes back on this screen — Orvanta does not email or text you about a question, so check here for the reply.',
              )}
            </Text>
            <Btn
              label={online ? tr('Ask for help') : tr('Reconnect to ask')}
              disabled={!online}
              onPress={onAsk}
            />
            <ContactUs online={online} />
          </Card>
        </View>
        {data && data.tickets.length > 0 && (
          <View style={styles.section}>
            <Label>{tr('YOUR QUESTIONS')}</Label>
            <Card flush>
              {data.tickets.map((ticket, at) => (
                <TicketRow
                  key={ticket.id}
                  ticket={ticket}
                  topics={data.topics}
                  first={at === 0}
                  onPress={() => onOpen(ticket.id)}
                />
              ))}
            </Card>
          </View>
        )}
      </ScreenState>
      <Foot>
        {tr(
          'Only people in your business can see these questions and their answers. Orvanta cannot attach files to a question — there is nowhere on our side to keep them.',
        )}
      </Foot>
    </Screen>
  )
}

/**
 * Lists the questions as rows that unfold their answer, with chips to narrow them by topic.
 */
function Faqs({ faqs, topics }: { faqs: readonly SupportFaq[]; topics: readonly SupportTopic[] }) {
  const t = useTheme()
  // Null shows all topics. Pressing the chosen chip again sets it back to null, as the chip for
  // all does.
  const [topic, setTopic] = useState<string | null>(null)
  // Holds the text of the one open question, so opening another closes it. Changing the topic does
  // not clear it: a question filtered away is still open when it comes back.
  const [open, setOpen] = useState<string | null>(null)
  // Topics without a question get no chip, as it would lead to an empty list. With five topics of
  // which two have questions, there are two chips beside the one for all; with a single such topic
  // there is nothing to choose, and the chips are left out.
  const asked = topics.filter(({ key }) => faqs.some((faq) => faq.topic === key))
  const shown = topic === null ? faqs : faqs.filter((faq) => faq.topic === topic)
  return (
    <View style={styles.section}>
      <Label>{tr('COMMON QUESTIONS')}</Label>
      {asked.length > 1 && (
        <Chips
          label={tr('COMMON QUESTIONS')}
          items={[
            { key: ALL, label: tr('All') },
            ...asked.map(({ key, label }) => ({ key, label: tr(label) })),
          ]}
          value={topic ?? ALL}
          onChange={(key) => setTopic(key === ALL || key === topic ? null : key)}
        />
      )}
      <Card flush>
        {shown.map(({ question, answer }, at) => {
          // The question text serves as both identity and React key, so two entries with the same
          // wording would open together.
          const isOpen = question === open
          return (
            <Pressable
              key={question}
              role="button"
              aria-expanded={isOpen}
              onPress={() => setOpen(isOpen ? null : question)}
              style={[styles.faq, at > 0 && [styles.line, { borderTopColor: t.divider }]]}
            >
              <Text style={[styles.question, { color: t.textPrimary }]}>{tr(question)}</Text>
              {isOpen && (
                <Text style={[styles.text, { color: t.textSecondary }]}>{tr(answer)}</Text>
              )}
            </Pressable>
          )
        })}
      </Card>
    </View>
  )
}

interface TicketRowProps {
  ticket: TicketSummary
  topics: readonly SupportTopic[]
  /**
   * The first row draws no line above itself, since the card's edge is already there.
   */
  first: boolean
  onPress: () => void
}

/**
 * One asked question as a row: its subject over a line of details, with its status at the right.
 * The subject is cut to a single line.
 */
function TicketRow({ ticket, topics, first, onPress }: TicketRowProps) {
  const t = useTheme()
  const { subject, reference, topic, lastMessageAt, status } = ticket
  // The status gives a word, translated when drawn, and the name of a theme colour, looked up in t
  // so that it follows the theme.
  const { word, colour } = TICKET_STATUS[status]
  // Reads like 'Q0001 · Printing and scanning' followed by a date. The date is that of the last
  // message, not of the day the question was asked.
  const about = [reference, tr(topicLabel(topics, topic)), dateText(lastMessageAt, getLang())]
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[styles.ticket, !first && [styles.line, { borderTopColor: t.divider }]]}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.question, { color: t.textPrimary }]}>
          {subject}
        </Text>
        <Text style={[styles.small, { color: t.textTertiary }]}>{about.join(' · ')}</Text>
      </View>
      <Text style={[styles.small, { color: t[colour] }]}>{tr(word)}</Text>
    </Pressable>
  )
}

/**
 * In words, flex with minWidth 0 lets a long subject shrink and be cut instead of pushing the
 * status out of the row.
 */
const styles = StyleSheet.create({
  section: { marginTop: 20 },
  stuck: { gap: 12 },
  faq: { gap: 6, paddingHorizontal: 14, paddingVertical: 13 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  ticket: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 58,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  question: { fontFamily: fonts.semibold, fontSize: textSize.body, lineHeight: 20 },
  text: { fontFamily: fonts.body, fontSize: textSize.chip, lineHeight: 19 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small },
})
