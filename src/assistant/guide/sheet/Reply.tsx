/*
 * Draws an answer from top to bottom: the words, figures, choices, a setting or confirm card, and
 * last the question whether it helped. Each part depends on a field of the reply or of its entry,
 * so one answer can show several. Presses go to the flow functions with the talk and mostly the
 * entry id, and what these change in the entry comes back as new props.
 */
import { useDeferredValue } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { replyForNode } from '#/assistant/answers/engine'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { guideSay, replyLangOf } from '#/assistant/rules/languages'
import { readAloud } from '#/assistant/voice/readAloud'
import { pickVoice } from '#/assistant/voice/rules/speechText'
import { getLang, tr } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { act, canLead, lead } from '../flow/act'
import { takeChosen } from '../flow/ask'
import { notWanted } from '../flow/feedback'
import { goToScreen } from '../flow/go'
import { guideIndex } from '../flow/guideIndex'
import { type GuideEntry, useGuideState, useTalk } from '../GuideTalk'
import { FeedbackRow } from '../parts/FeedbackRow'
import { ConfirmCard } from './ConfirmCard'
import { Figures } from './Figures'
import { PlaceRow } from './Matches'
import { SendList } from './SendList'
import { SettingCard } from './SettingCard'

interface ReplyProps {
  entry: GuideEntry
  reply: GuideReply
}

export function Reply({ entry, reply }: ReplyProps) {
  const t = useTheme()
  const talk = useTalk()
  const voices = useGuideState('voices')
  const { say, kind, figures, related = [], prepared, via } = reply
  // The voice has to fit the language of the reply, which may differ from that of the app. While
  // voices is null, or none fits, there is no link.
  const canSpeak = voices !== null && pickVoice(voices, replyLangOf(reply)) !== null
  return (
    <>
      <Text role="status" style={[styles.say, { color: t.textPrimary }]}>
        {say}
      </Text>
      {canSpeak && <Link label={tr('Read aloud')} onPress={() => void readAloud(reply, voices)} />}
      {entry.noVoice && <Words tone="quiet">{guideSay('noVoice', entry.noVoice)}</Words>}
      {figures && <Figures figures={figures} />}
      {via === 'map' && <Words tone="quiet">{tr('Answered on this phone — no AI used.')}</Words>}
      <Choices entry={entry} reply={reply} />
      {kind === 'change' && <SettingCard entry={entry} reply={reply} />}
      {canLead(talk, reply) && (
        <Link label={tr('Show me again')} onPress={() => lead(talk, reply, entry.id)} />
      )}
      {related.length > 0 && (
        <View style={styles.related}>
          <Words tone="quiet">{tr('Also see:')}</Words>
          {related.map(({ screenId, label }) => (
            <Link key={screenId} label={label} onPress={() => goToScreen(talk, screenId)} />
          ))}
        </View>
      )}
      {prepared && <ConfirmCard entry={entry} reply={reply} prepared={prepared} />}
      {(prepared?.action === 'share' || prepared?.action === 'remind') && (
        <SendList prepared={prepared} />
      )}
      <After entry={entry} reply={reply} />
    </>
  )
}

/** Places, work and figures of which the person picks the right one. */
function Choices({ entry, reply }: ReplyProps) {
  const talk = useTalk()
  const { choices = [] } = reply
  // Turns a picked node into a full reply on the phone, from an index built over the screens the
  // talk knows. The answer keeps the language of the reply that offered the choice, and the app's
  // language is passed beside it.
  async function choose(node: string): Promise<void> {
    const index = await guideIndex(talk.world.screens)
    const context = { lang: replyLangOf(reply), appLang: getLang(), tr }
    const chosen = replyForNode(index, node, context)
    // A node that yields no reply leaves the entry as it was, with its choices still there to
    // press.
    if (chosen) act(talk, chosen, entry.id)
  }
  // What was answered in words stands on a later card: both would be booked.
  if (entry.replaced) return null
  // A choice that carries its own reply is taken as it is; the others are looked up by anchorId.
  // Where anchorId is empty the label serves as key, so such labels must differ within one reply.
  return choices.map(({ anchorId, label, where, reply: own }) => (
    <PlaceRow
      key={anchorId || label}
      name={label}
      about={where}
      onPress={() => (own ? takeChosen(talk, entry.id, own) : void choose(anchorId))}
    />
  ))
}

/** Whether it was the right answer. */
function After({ entry, reply }: ReplyProps) {
  const talk = useTalk()
  // The answer is read first: its buttons are drawn right after it.
  const isRead = useDeferredValue(true, false)
  // The first render gets false and draws nothing; React then renders again in the background with
  // true. Without the second argument the value would be true at once and the delay would be lost.
  if (!isRead) return null
  // An answer of this kind ends here: it offers neither the link for a wrong answer nor the
  // feedback row.
  if (reply.kind === 'cannot') {
    return reply.logged ? <Words tone="quiet">{tr('Noted for the team.')}</Words> : null
  }
  // Once noted, the thanks take the place of both the link and the feedback row.
  if (entry.noted) return <Words tone="quiet">{tr('Thank you — noted for the team.')}</Words>
  // The link is there from the start, but feedback waits for finished, which a card sets when it
  // is saved, declined or otherwise done.
  return (
    <>
      <Link label={tr("That's not what I wanted")} onPress={() => void notWanted(talk, entry)} />
      {entry.finished && (
        <FeedbackRow
          entry={entry}
          fed={entry.fed}
          onAsk={() => talk.patch(entry.id, { fed: 'asking' })}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  say: { fontFamily: fonts.medium, fontSize: textSize.body, lineHeight: 20 },
  related: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
})
