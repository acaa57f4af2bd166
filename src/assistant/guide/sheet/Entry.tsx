/*
 * Draws one question as a bubble and under it whatever has come back so far. The parts are not
 * exclusive: a note, offline matches, an error, a reply and matching screens each appear when the
 * entry has them. The waiting line shows only while there is no reply, error, note or said.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { guideSay } from '#/assistant/rules/languages'
import { tr } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { GuideEntry } from '../GuideTalk'
import { Matches } from './Matches'
import { Reply } from './Reply'

interface EntryProps {
  entry: GuideEntry
}

/** One question, with what came of it. Those that were answered are not drawn anew with each question. */
export const Entry = memo(function Entry({ entry }: EntryProps) {
  const t = useTheme()
  // The result is not used. The call is there for the redraw on a change of language, which memo
  // would otherwise hold back.
  useLang()
  const { q, note, said, offline, error, hits = [], reply } = entry
  return (
    <View style={styles.entry}>
      <View style={[styles.question, { backgroundColor: t.accentSoft }]}>
        <Text style={[styles.asked, { color: t.textPrimary }]}>{q}</Text>
      </View>
      {note ? <Words>{note}</Words> : null}
      {said && (
        <>
          <Words>{guideSay('offline', said)}</Words>
          {offline?.length ? (
            <Matches screens={offline} />
          ) : (
            <Words tone="quiet">{tr('No screen matches those words.')}</Words>
          )}
        </>
      )}
      {error ? (
        <Words alert tone="danger">
          {error}
        </Words>
      ) : null}
      {!reply && !error && !note && !said && <Words tone="quiet">{tr('Thinking…')}</Words>}
      {reply && <Reply entry={entry} reply={reply} />}
      {hits.length > 0 && (
        <>
          <Words>{tr('These screens match your words:')}</Words>
          <Matches screens={hits} />
        </>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  entry: { gap: 8 },
  question: {
    alignSelf: 'flex-end',
    maxWidth: '88%',
    borderRadius: 14,
    borderBottomRightRadius: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  asked: { fontFamily: fonts.medium, fontSize: textSize.body, lineHeight: 19 },
})
