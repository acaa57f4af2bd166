/*
 * Shows the conversation of one grant as a full screen, with a title bar, the scrolling messages
 * and a composer at the foot. useThread holds the messages, the draft and the sending; this
 * component lays them out and passes the same state to Messages. There the messages are grouped by
 * day and drawn as bubbles, whose done button leads back to resolve. Without a connection the
 * field and the send button are disabled.
 */
import { useRef } from 'react'
import {
  ActivityIndicator,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
} from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { dayText } from '../grantWords'
import { CHAT_MAX, CHAT_WARN_AT, canSend, groupByDay } from '../rules/chat'
import { Bubble } from './Bubble'
import { Say } from './Say'
import { useThread } from './useThread'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'
import { column } from '#/ui/column'

interface CaThreadProps {
  grantId: string
  /** The professional, as the title names them. */
  who: string
  online: boolean
  /**
   * Runs by way of close below, never directly from a button.
   */
  onClose: () => void
}

/** The messages between the shop and one of its professionals. */
export function CaThread({ grantId, who, online, onClose }: CaThreadProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const thread = useThread(grantId, online)
  // The draft decides two things below: canSend refuses blank text, and the counter appears from
  // CHAT_WARN_AT on. At 1799 characters there is no counter, at 1800 it reads "1800 / 2000", and
  // maxLength stops typing at 2000.
  const { draft, setDraft, busy, problem, messages } = thread
  // Lets the list jump to its end whenever the height of its content changes, so the first load
  // and each new message end up in view. Anything else that changes the height, such as a request
  // marked done, scrolls down too.
  const list = useRef<ScrollViewInstance>(null)
  // A draft of spaces only counts as no draft. The back button and FullScreen both get this close,
  // so neither way out skips the check.
  const close = useAskedBack(draft.trim() !== '', onClose)
  return (
    <FullScreen onClose={close}>
      <KeyboardPad childKeepsInset style={{ backgroundColor: t.appBg }}>
        <View style={[styles.bar, { paddingTop: safe.top + 8, borderBottomColor: t.divider }]}>
          <Say as="strong" style={styles.title}>
            {trf('Messages with {0}', who)}
          </Say>
          <Btn kind="ghost" label={tr('Back')} onPress={close} />
        </View>
        <ScrollView
          ref={list}
          style={styles.list}
          contentContainerStyle={styles.column}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={() => list.current?.scrollToEnd({ animated: false })}
        >
          <Messages {...thread} online={online} />
        </ScrollView>
        <View style={[styles.foot, styles.column, { paddingBottom: safe.bottom + 12 }]}>
          {problem ? <Say as="danger">{problem}</Say> : null}
          {!online && messages && <Say>{tr('Messages need the internet.')}</Say>}
          <View style={styles.composer}>
            <TextInput
              value={draft}
              onChangeText={setDraft}
              multiline
              maxLength={CHAT_MAX}
              editable={online}
              aria-label={tr('Message to your accountant')}
              placeholder={tr('Write a message…')}
              placeholderTextColor={t.textTertiary}
              style={[
                styles.input,
                {
                  color: t.textPrimary,
                  backgroundColor: t.inputBg,
                  borderColor: t.inputBorder,
                  outlineColor: t.accent,
                },
              ]}
            />
            <Btn
              label={tr('Send')}
              disabled={!online || !canSend(draft)}
              busy={busy}
              onPress={() => void thread.send()}
            />
          </View>
          {draft.length >= CHAT_WARN_AT && (
            <Say as="dim" style={styles.count}>{`${draft.length} / ${CHAT_MAX}`}</Say>
          )}
        </View>
      </KeyboardPad>
    </FullScreen>
  )
}

/**
 * Takes the whole result of useThread, with online set after the spread so that the screen's own
 * value counts.
 */
function Messages({
  messages,
  error,
  reload,
  resolve,
  online,
}: ReturnType<typeof useThread> & { online: boolean }) {
  const t = useTheme()
  // No messages yet can mean three things, tested in this order: offline, still loading, or
  // failed. Offline comes first because a spinner would promise an answer that cannot arrive.
  // Messages that are already loaded stay visible in all three cases.
  if (!messages) {
    if (!online) return <Say>{tr('Messages need the internet.')}</Say>
    if (!error) return <ActivityIndicator color={t.accent} aria-label={tr('Loading')} />
    return (
      <>
        <Say>{whyNotLoaded(error)}</Say>
        <Btn kind="ghost" label={tr('Try again')} onPress={() => void reload()} />
      </>
    )
  }
  if (messages.length === 0) {
    return (
      <>
        <Say as="strong">{tr('No messages yet.')}</Say>
        <Say>{tr('Write to your accountant here instead of WhatsApp.')}</Say>
      </>
    )
  }
  // groupByDay sorts a copy by createdAt before it splits, so messages of one day stand together
  // and the day can serve as key. Messages of Monday, Tuesday and Monday again become two groups,
  // the first with two items. A group starts with a message, so items[0] exists and gives the
  // heading its date.
  return groupByDay(messages).map(({ day, items }) => (
    <View key={day}>
      <Say as="dim" style={styles.day}>
        {dayText(items[0]?.createdAt)}
      </Say>
      {items.map((message) => (
        <Bubble key={message.id} m={message} t={t} onDone={() => void resolve(message.id)} />
      ))}
    </View>
  ))
}

/**
 * The column style is used by both the messages and the foot, which keeps their edges in line.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingBottom: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: { flex: 1 },
  list: { flex: 1 },
  column: { ...column, paddingHorizontal: 16 },
  day: { textAlign: 'center', marginVertical: 12 },
  foot: { paddingTop: 8 },
  composer: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  input: {
    flex: 1,
    minHeight: control.input,
    maxHeight: 140,
    borderWidth: 1,
    borderRadius: 10,
    paddingHorizontal: 12,
    paddingVertical: 10,
    fontFamily: fonts.medium,
    fontSize: textSize.body,
  },
  count: { textAlign: 'right' },
})
