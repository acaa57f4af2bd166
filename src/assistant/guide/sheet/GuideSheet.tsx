/*
 * Lays out the guide as a tall sheet: hints and notices on top, the conversation in the middle,
 * the question row at the bottom. The parts pass nothing to one another; conversation and question
 * row meet in the shared talk, which also holds whether the sheet is open. The top follows the
 * connection and the AI consent.
 */
import { StyleSheet, Text, View } from 'react-native'
import { askLineFor } from '#/auth/setup/rules/tradeTexts'
import { getLang, tr } from '#/i18n/tr'
import { askAiNotice } from '#/shell/consent/aiGate'
import { useAiGate } from '#/shell/consent/useAiGate'
import { useConnection } from '#/store/useConnection'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/doc/Btn'
import { Link } from '#/ui/Link'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { useGuideState, useTalk } from '../GuideTalk'
import { AskRow } from './AskRow'
import { Conversation } from './Conversation'

interface GuideSheetProps {
  /** What the assistant has drafted; left out while nothing reads it. */
  onDrafts: (() => void) | undefined
}

export function GuideSheet({ onDrafts }: GuideSheetProps) {
  const talk = useTalk()
  const isOpen = useGuideState('isOpen')
  // Closing sets isOpen and nothing else, so the questions and the text typed so far are kept in
  // the talk for the next opening.
  return (
    <Sheet tall visible={isOpen} title={tr('Guide')} onClose={() => talk.set({ isOpen: false })}>
      <Top onDrafts={onDrafts} />
      <Conversation />
      <AskRow />
    </Sheet>
  )
}

/**
 * At most one notice shows. Being offline comes first: the offer to turn on AI help needs both
 * online and off, so it waits until the connection is back.
 */
function Top({ onDrafts }: GuideSheetProps) {
  const t = useTheme()
  // May be unset; the ask line then uses the wording for 'other'.
  const trade = useTrade()
  const { online } = useConnection()
  const { off } = useAiGate()
  // Built on each render, so that tr is asked again when the language has changed.
  const examples = [tr("I don't like this invoice look"), tr('Where do I change my phone number?')]
  return (
    <View style={styles.top}>
      <Text style={[styles.line, { color: t.textPrimary }]}>
        {askLineFor(trade ?? 'other', getLang())}
      </Text>
      <Words tone="quiet">
        {`${tr('Try:')} ${examples.map((example) => `"${example}"`).join(' ')}`}
      </Words>
      {onDrafts && <Link label={tr('Assistant drafts')} onPress={onDrafts} />}
      {!online && (
        <Words tone="warning">
          {tr(
            'No internet. I will answer when internet is back. Meanwhile, these screens match your words:',
          )}
        </Words>
      )}
      {online && off && (
        <View style={[styles.box, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}>
          <Text style={[styles.heading, { color: t.textPrimary }]}>{tr('AI help is off')}</Text>
          <Words>
            {tr('The guide uses AI on our servers. Your question is sent there to be understood.')}
          </Words>
          <Btn label={tr('Turn on AI help')} onPress={() => askAiNotice(() => undefined)} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  top: { gap: 6, marginBottom: 10 },
  line: { fontFamily: fonts.semibold, fontSize: textSize.body, lineHeight: 20 },
  box: { borderWidth: 1, borderRadius: 13, padding: 12, gap: 8 },
  heading: { fontFamily: fonts.bold, fontSize: textSize.body },
})
