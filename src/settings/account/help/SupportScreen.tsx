/*
 * Holds the state of the help area and picks which of its three views is drawn: home, the form, or
 * one thread. The draft, the banner and the loaded answers live here, so they outlast a change of
 * view.
 */
import { useState } from 'react'
import { trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { AskForHelp, type Question } from './AskForHelp'
import { HelpHome } from './HelpHome'
import { listFaqs, listTickets, listTopics } from './client'
import { TicketThread } from './TicketThread'

/**
 * The three lists load together, and if one fails the whole load fails, so the page never has
 * tickets without their topics.
 */
const loadHelp = async () => {
  const [{ topics }, { faqs }, { data: tickets }] = await Promise.all([
    listTopics(),
    listFaqs(),
    listTickets(),
  ])
  return { topics, faqs, tickets }
}

export type Help = Awaited<ReturnType<typeof loadHelp>>

type View = { at: 'home' } | { at: 'ask' } | { at: 'thread'; id: string }

/** Answers to what shops ask most, and a way to ask support. */
export function SupportScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const load = useLoad(online ? loadHelp : null)
  const [view, setView] = useState<View>({ at: 'home' })
  // What was typed outlives a look at the answers.
  const [question, setQuestion] = useState<Question>({ topic: null, subject: '', message: '' })
  const [banner, setBanner] = useState('')
  // Reloads on each return, so that a new ticket or a changed status shows in the list.
  const home = () => {
    setView({ at: 'home' })
    void load.reload()
  }
  // Inside a view the phone's back button leads home instead of leaving.
  useBackGuard(view.at !== 'home', home)
  const isAsking = question.subject.trim() !== '' || question.message.trim() !== ''
  // Asks at home alone, because going from the form to home loses nothing. A picked topic without
  // text does not count as a draft.
  const leave = useAskedBack(view.at === 'home' && isAsking, onBack)

  if (view.at === 'ask') {
    return (
      <AskForHelp
        topics={load.data?.topics ?? []}
        question={question}
        onChange={(changes) => setQuestion((now) => ({ ...now, ...changes }))}
        onBack={home}
        onSent={({ reference }) => {
          // Emptied once sent, or leaving would still ask about it.
          setQuestion({ topic: null, subject: '', message: '' })
          setBanner(
            trf(
              'Ticket {0} is open. The answer will appear on this screen — Orvanta does not email or message you about it, so come back here to check.',
              reference,
            ),
          )
          home()
        }}
      />
    )
  }
  // The key gives each ticket a fresh thread, so a reply begun for one never appears under
  // another.
  if (view.at === 'thread') return <TicketThread key={view.id} id={view.id} onBack={home} />
  return (
    <HelpHome
      load={load}
      online={online}
      banner={banner}
      onBanner={() => setBanner('')}
      onAsk={() => setView({ at: 'ask' })}
      onOpen={(id) => setView({ at: 'thread', id })}
      onBack={leave}
    />
  )
}
