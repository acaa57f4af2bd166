/*
 * Draws one notification as a card that can be pressed: title, body, and a line with category,
 * time and audience. It holds no state, so an alert looks unread until the caller passes it with
 * isRead set. Unread shows in three ways: an accent border, a filled dot and a bold title.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { CHANGE_WORDS } from '#/sell/issued/history/changeWords'
import { changeText } from '#/sell/issued/history/rules/changeText'
import type { ShopNotification } from './client'
import { categoryLabel } from './rules/categories'

interface AlertRowProps {
  alert: ShopNotification
  when: string
  onPress: () => void
}

/**
 * Without a change the server's own sentence is put into the user's language. With one, the text
 * is built here from its parts: what it is about, each changed field, then the reason.
 */
function bodyOf({ body, change }: ShopNotification): string {
  if (!change) return serverSentence(body, tr, trf)
  const { about, changes, reason } = change
  // Empty parts are filtered out before joining, so a change without a reason leaves no separator
  // hanging at the end.
  return [
    about,
    ...changes.map(({ field, from, to }) => changeText(field, from, to, CHANGE_WORDS)),
    reason && trf('Reason: {0}', reason),
  ]
    .filter(Boolean)
    .join(' · ')
}

export function AlertRow({ alert, when, onPress }: AlertRowProps) {
  const t = useTheme()
  const { title, category, isRead, userId } = alert
  // An alert without a user is for the whole shop; otherwise this entry is false and is dropped
  // when the line is joined.
  const about = [tr(categoryLabel(category)), when, userId === null && tr('whole shop')]
  return (
    <Card flush style={[styles.card, !isRead && { borderColor: t.accent }]}>
      <Pressable
        role="button"
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && { backgroundColor: t.hover }]}
      >
        <View style={[styles.dot, !isRead && { backgroundColor: t.accent }]} />
        <View style={styles.words}>
          <Text style={[isRead ? styles.read : styles.title, { color: t.textPrimary }]}>
            {serverSentence(title, tr, trf)}
          </Text>
          <Text style={[styles.body, { color: t.textSecondary }]}>{bodyOf(alert)}</Text>
          <Text style={[styles.about, { color: t.textTertiary }]}>
            {about.filter(Boolean).join(' · ')}
          </Text>
        </View>
      </Pressable>
    </Card>
  )
}

/**
 * The dot keeps its 8 points of width when it has no colour, so the words do not move once an
 * alert is read.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 10, overflow: 'hidden' },
  row: { flexDirection: 'row', gap: 10, padding: 14 },
  dot: { width: 8, height: 8, borderRadius: 4, marginTop: 6 },
  words: { flex: 1, gap: 3 },
  title: { fontFamily: fonts.bold, fontSize: textSize.body },
  read: { fontFamily: fonts.medium, fontSize: textSize.body },
  body: { fontFamily: fonts.body, fontSize: textSize.chip, lineHeight: 18 },
  about: { fontFamily: fonts.medium, fontSize: textSize.small },
})
