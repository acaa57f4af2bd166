/*
 * Takes a question by keyboard or by voice and passes both to the same ask flow. Typed text is
 * written to the shared talk as well as to local state, so a row mounted later starts from what
 * was left there. Connection and AI consent decide whether the microphone is live, dimmed or left
 * out.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { spokenLangOf } from '#/assistant/rules/languages'
import { MicDisc } from '#/assistant/voice/parts/MicDisc'
import { TalkButton } from '#/assistant/voice/TalkButton'
import { tr } from '#/i18n/tr'
import { askAiNotice } from '#/shell/consent/aiGate'
import { useAiGate } from '#/shell/consent/useAiGate'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { ask, type HowAsked } from '../flow/ask'
import { useGuideState, useTalk } from '../GuideTalk'

/** Where a question is typed or spoken. */
export function AskRow() {
  const talk = useTalk()
  const busy = useGuideState('busy')
  const { online } = useConnection()
  const { off } = useAiGate()
  // Read on the first render only: a later change of talk.typed does not reach the field by
  // itself.
  const [text, setText] = useState(talk.typed)
  const type = (typed: string) => {
    talk.keepTyped(typed)
    setText(typed)
  }
  const send = () => {
    // The field is reset first, yet text still holds this render's value, so ask gets the question
    // as it was written.
    type('')
    void ask(talk, text)
  }
  const hear = (heard: string, language: string | null, asSpoken: string | null) => {
    // Words decide where the language is not known: it would be answered in English.
    const spoken = spokenLangOf(language)
    const how: HowAsked = spoken ? { spoken, asSpoken } : { isSpoken: true, asSpoken }
    void ask(talk, heard, how)
  }
  return (
    <View style={styles.row}>
      <Input
        placeholder={tr('Type your question')}
        value={text}
        onChangeText={type}
        maxLength={500}
        onSubmitEditing={send}
        submitBehavior="submit"
        enterKeyHint="send"
        style={styles.grow}
      />
      {online && (off ? <Greyed /> : <TalkButton disabled={busy} onHeard={hear} />)}
      <Btn label={tr('Ask')} disabled={busy || !text.trim()} onPress={send} />
    </View>
  )
}

/** What speaks to a server is off: a press tells how it is switched on. */
function Greyed() {
  // The callback is empty: the press opens the notice and starts no recording afterwards.
  return (
    <Pressable
      role="button"
      aria-label={tr('Hold to talk')}
      onPress={() => askAiNotice(() => undefined)}
    >
      <MicDisc dim />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 10 },
  grow: { flex: 1 },
})
