/*
 * Loads the versions of one document from the server and lists them with who, when, why and what
 * changed. HistorySheet deals with loading, failure and an empty history, and Version draws a
 * single entry. The wording of each changed field is left to changeText, with the phrases from
 * CHANGE_WORDS.
 */
import { StyleSheet, Text, View } from 'react-native'
import { documentHistory, type DocumentVersion } from '#/auth/client'
import { tr, trf, trk } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { shortDateTime } from '#/ui/dates'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { CHANGE_WORDS } from './changeWords'
import { changeText } from './rules/changeText'

/**
 * Kept untranslated and passed through tr when drawn, so the words follow the current language. An
 * action that is not listed shows its raw name.
 */
const ACTIONS: Readonly<Record<string, string>> = {
  original: trk('As first saved'),
  edit: trk('Edited'),
  cancel: trk('Cancelled'),
  delete: trk('Withdrawn'),
  void: trk('Payment voided'),
  allocate: trk('Payment matched to bills'),
  refund: trk('Refunded'),
}

interface HistorySheetProps {
  type: string
  id: string
  onClose: () => void
}

/** Who changed a document, when, why, and what. */
export function HistorySheet({ type, id, onClose }: HistorySheetProps) {
  const t = useTheme()
  // Loads again when type or id changes.
  const { data, error, reload } = useLoad(() => documentHistory(type, id), [type, id])
  // Data outranks an error: once versions are there, a failed reload does not take them off the
  // screen. The skeleton shows only while there is neither.
  return (
    <Sheet visible title={tr('History')} onClose={onClose}>
      <SheetScroll>
        <ScreenState
          loading={!data && error === undefined}
          error={data ? undefined : error}
          skeletonRows={3}
          onRetry={() => void reload()}
        >
          {data?.versions.length === 0 && (
            <Text style={[styles.line, { color: t.textSecondary }]}>
              {tr('Not changed since it was saved.')}
            </Text>
          )}
          {data?.versions.map((version) => (
            <Version key={version.version} {...version} />
          ))}
        </ScreenState>
      </SheetScroll>
    </Sheet>
  )
}

function Version({ version, action, at, userName, deviceLabel, reason, changes }: DocumentVersion) {
  const t = useTheme()
  // A missing device label is filtered out below, so no separator is left dangling; a missing user
  // name reads as Someone.
  const who = [shortDateTime(at), userName || tr('Someone'), deviceLabel]
  // Each change is keyed by its field, which therefore should occur once per version. An empty
  // reason gets no line.
  return (
    <View style={[styles.version, { borderBottomColor: t.divider }]}>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {trf('Version {0} · {1}', version, tr(ACTIONS[action] ?? action))}
      </Text>
      <Text style={[styles.who, { color: t.textTertiary }]}>{who.filter(Boolean).join(' · ')}</Text>
      {reason ? (
        <Text style={[styles.line, { color: t.textPrimary }]}>{trf('Reason: {0}', reason)}</Text>
      ) : null}
      {changes.map(({ field, from, to }) => (
        <Text key={field} style={[styles.line, { color: t.textSecondary }]}>
          {changeText(field, from, to, CHANGE_WORDS)}
        </Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  version: { gap: 3, paddingVertical: 12, borderBottomWidth: StyleSheet.hairlineWidth },
  title: { fontFamily: fonts.semibold, fontSize: 14.5 },
  who: { fontFamily: fonts.medium, fontSize: textSize.label },
  line: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 19 },
})
