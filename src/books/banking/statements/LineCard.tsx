/*
 * Shows one bank line and offers the actions that fit its status: a matched line can be unmatched,
 * an ignored one brought back, and an unmatched one confirmed, picked for, written as an entry or
 * ignored. Match, unmatch and ignore all run through act(), which sends the change and tells the
 * parent when it succeeded. The card does not alter its own line; the new status has to come back
 * through the props. Making an entry is handed to the parent through onWrite.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import type { Keyed } from '#/net/requestHeaders'
import { useMaySave } from '#/settings/team/useMaySave'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { shortDate } from '#/ui/dates'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  type BookEntry,
  type ChangedLine,
  ignoreLine,
  matchLine,
  type StatementLine,
  unmatchLine,
} from '../client'
import { candidatesFor } from '../rules/candidatesFor'
import { Amount } from './Amount'
import { EntryRow } from './EntryRow'

/**
 * The words are marked here and translated with tr() when drawn. A confidence that is not in this
 * table is shown as it came.
 */
const CONFIDENCE: Readonly<Record<string, string>> = {
  high: trk('Very likely'),
  medium: trk('Likely'),
  low: trk('Maybe'),
}
/**
 * The most entries that can be ticked for one line. Once 20 are ticked, a tap on another does
 * nothing, while a tap on a ticked one still frees its place.
 */
const MOST_PICKED = 20
/**
 * Candidates drawn at first. Show more multiplies by four: 30, then 120, then 480.
 */
const FIRST_SHOWN = 30
/**
 * Up to 5 entries are drawn at once without a button. With 6, the first 5 are drawn and Show more
 * brings the rest.
 */
const MOST_ENTRIES = 5

/**
 * The kind is part of the key, so two entries of different kinds with the same id stay apart, both
 * as list keys and in the picked set.
 */
export const keyOf = ({ kind, id }: Pick<BookEntry, 'kind' | 'id'>): string => `${kind}:${id}`

interface LineCardProps {
  accountId: string
  line: StatementLine
  /** What the books have that no line is matched with. */
  book: readonly BookEntry[]
  /** With the sentence that tells of it. */
  onDone: (sentence: string) => void
  /** Makes an entry for it. */
  onWrite: () => void
}

/** A line of the bank's, and what can be done with it. */
export function LineCard({ accountId, line, book, onDone, onWrite }: LineCardProps) {
  const t = useTheme()
  const { online } = useConnection()
  const mayMatch = useMaySave('POST /bank-accounts')
  // Without a connection or the permission, the card can still be read, but its action buttons are
  // left out.
  const canAct = online && mayMatch
  const [isPicking, setPicking] = useState(false)
  const {
    busy,
    problem,
    book: send,
  } = useBooking<ChangedLine>({
    form: `bank line ${line.id}`,
    doing: tr('match bank lines'),
    refused: tr('Your account cannot change bank matching. Ask the owner.'),
    // Adding both sides gives the line's amount as long as one of them is 0: a credit of 50000 and
    // a debit of 0 make 50000 paise.
    tell: ({ creditPaise, debitPaise }) => formatPaise(creditPaise + debitPaise),
  })
  // The matches may be absent, and Entries reads the length of its list, so they fall back to an
  // empty one.
  const { id, narration, txnDate, reference, status, matches = [] } = line

  // The sentence is passed on just when the send gave an answer. Otherwise the card stays as it
  // is, and the problem from useBooking shows at its foot.
  async function act(
    work: (keyed: Keyed) => Promise<ChangedLine>,
    sentence: string,
  ): Promise<void> {
    if (await send(work)) onDone(sentence)
  }
  // Serves both ways to match: the entries of a confirmed suggestion, and those ticked by hand in
  // Picking.
  const match = (entries: readonly BookEntry[]) =>
    void act((keyed) => matchLine(accountId, id, entries, keyed), tr('Matched.'))
  // One call goes both ways: true takes the line out of the matching, false brings it back. The
  // sentence has to follow the same flag.
  const ignore = (isIgnored: boolean) =>
    void act(
      (keyed) => ignoreLine(accountId, id, isIgnored, keyed),
      isIgnored ? tr('Ignored. It stays out of the matching.') : tr('Back in the list to match.'),
    )

  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={styles.left}>
          {/* Whole: some banks write who paid at its end, and that tells whose money it is. */}
          <Text style={[styles.title, { color: t.textPrimary }]}>{narration}</Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {[shortDate(txnDate), reference].filter(Boolean).join(' · ')}
          </Text>
        </View>
        <Amount inPaise={line.creditPaise} outPaise={line.debitPaise} />
      </View>
      {status === 'MATCHED' && (
        <View style={styles.part}>
          <Label>{tr('MATCHED WITH')}</Label>
          <Entries entries={matches} />
          {canAct && (
            <Btn
              kind="ghost"
              label={tr('Unmatch')}
              busy={busy}
              onPress={() =>
                void act((keyed) => unmatchLine(accountId, id, keyed), tr('Unmatched.'))
              }
            />
          )}
        </View>
      )}
      {status === 'IGNORED' && canAct && (
        <Btn
          kind="ghost"
          label={tr('Bring back to match')}
          busy={busy}
          onPress={() => ignore(false)}
          style={styles.part}
        />
      )}
      {status === 'UNMATCHED' && isPicking && (
        <Picking
          line={line}
          book={book}
          busy={busy}
          onMatch={match}
          onCancel={() => setPicking(false)}
        />
      )}
      {status === 'UNMATCHED' && !isPicking && (
        <>
          <Suggestion line={line} online={canAct} busy={busy} onMatch={match} onWrite={onWrite} />
          {canAct && (
            <View style={[styles.buttons, styles.part]}>
              <Btn
                kind="ghost"
                label={tr('Pick entries')}
                disabled={busy}
                onPress={() => setPicking(true)}
                style={styles.button}
              />
              <Btn
                kind="ghost"
                label={tr('Make entry')}
                disabled={busy}
                onPress={onWrite}
                style={styles.button}
              />
              <Btn
                kind="ghost"
                label={tr('Ignore')}
                disabled={busy}
                onPress={() => ignore(true)}
                style={styles.button}
              />
            </View>
          )}
        </>
      )}
      <ErrorNote message={problem} />
    </Card>
  )
}

/** A line that pays all UPI of a day has hundreds, which a phone takes seconds to draw. */
function Entries({ entries }: { entries: readonly BookEntry[] }) {
  // Decided when the list is first drawn. A list that grows past the limit later, while mounted,
  // stays shown whole.
  const [isWhole, setWhole] = useState(entries.length <= MOST_ENTRIES)
  return (
    <>
      {entries.slice(0, isWhole ? entries.length : MOST_ENTRIES).map((entry, at) => (
        <EntryRow key={keyOf(entry)} entry={entry} first={at === 0} />
      ))}
      {!isWhole && <Btn kind="ghost" label={tr('Show more')} onPress={() => setWhole(true)} />}
    </>
  )
}

interface SuggestionProps {
  line: StatementLine
  /**
   * Gets canAct from LineCard, so it stands for the permission as well as the connection. With
   * false, the suggestion is still shown, without its button.
   */
  online: boolean
  busy: boolean
  onMatch: (entries: readonly BookEntry[]) => void
  onWrite: () => void
}

/**
 * Entries already in the books come before an unpaid invoice: when a line has both suggestions,
 * just the first is shown. The two end differently. Confirming entries matches them at once, while
 * the invoice has no entry to match yet, so its button goes to onWrite to make one.
 */
function Suggestion({ line, online, busy, onMatch, onWrite }: SuggestionProps) {
  const t = useTheme()
  const { suggestion, invoiceSuggestion: bill } = line
  const box = [styles.box, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]
  const words = [styles.small, { color: t.textSecondary }]
  if (suggestion) {
    const { confidence, reasons, entries } = suggestion
    return (
      <View style={box}>
        <Text style={words}>
          {`${tr(CONFIDENCE[confidence] ?? confidence)} — ${reasons.map((reason) => said(reason)).join(' · ')}`}
        </Text>
        <Entries entries={entries} />
        {online && <Btn label={tr('Confirm match')} busy={busy} onPress={() => onMatch(entries)} />}
      </View>
    )
  }
  if (!bill) return null
  return (
    <View style={box}>
      <Text style={words}>
        {`${bill.exact ? tr('Sure') : tr('Likely')} — ${tr('Names an unpaid invoice')}`}
      </Text>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {trf(
          '{0}{1} · owes {2}',
          bill.invoiceNumber ?? tr('Invoice'),
          bill.partyName ? ` · ${shownName(bill.partyName)}` : '',
          formatPaise(bill.balanceDuePaise),
        )}
      </Text>
      {online && (
        <Btn
          label={trf('Record against {0}', bill.invoiceNumber ?? tr('this invoice'))}
          disabled={busy}
          onPress={onWrite}
          style={styles.part}
        />
      )}
    </View>
  )
}

interface PickingProps {
  line: StatementLine
  book: readonly BookEntry[]
  busy: boolean
  onMatch: (entries: readonly BookEntry[]) => void
  onCancel: () => void
}

/**
 * The ticks live in this component, so Cancel, which takes it off the screen, also forgets them.
 */
function Picking({ line, book, busy, onMatch, onCancel }: PickingProps) {
  const t = useTheme()
  // Holds keys, not entries, so a tick still finds its entry after a reload has brought new
  // objects for the same entries.
  const [picked, setPicked] = useState<ReadonlySet<string>>(new Set())
  const [most, setMost] = useState(FIRST_SHOWN)
  const candidates = candidatesFor(line, book)
  // Taken from all candidates, not just from those drawn, and in the order of the candidates, not
  // of the taps. A ticked entry that is no longer a candidate drops out here, so it is neither
  // counted on the button nor sent.
  const chosen = candidates.filter((entry) => picked.has(keyOf(entry)))
  const toggle = (key: string) =>
    setPicked((now) => {
      // A copy, because React would not redraw for a set that was changed in place, and the old
      // state must stay as it was.
      const next = new Set(now)
      // delete() returns true when the key was there, so that tap is an untick and nothing more
      // happens. When it was not there, the key is added while fewer than 20 are in: the 20th goes
      // in, the 21st does not.
      if (!next.delete(key) && next.size < MOST_PICKED) next.add(key)
      return next
    })
  return (
    <View style={styles.part}>
      <Label>{tr('PICK THE ENTRIES THAT MAKE UP THIS LINE')}</Label>
      {candidates.length === 0 && (
        <Text style={[styles.small, { color: t.textSecondary }]}>
          {tr('No unmatched entries going this way. Make an entry for it instead.')}
        </Text>
      )}
      {candidates.slice(0, most).map((entry, at) => (
        <EntryRow
          key={keyOf(entry)}
          entry={entry}
          first={at === 0}
          on={picked.has(keyOf(entry))}
          onPress={() => toggle(keyOf(entry))}
        />
      ))}
      {candidates.length > most && (
        <Btn kind="ghost" label={tr('Show more')} onPress={() => setMost(most * 4)} />
      )}
      <Btn
        label={chosen.length > 0 ? trf('Match {0} picked', chosen.length) : tr('Match picked')}
        disabled={chosen.length === 0}
        busy={busy}
        onPress={() => onMatch(chosen)}
        style={styles.part}
      />
      <Btn kind="ghost" label={tr('Cancel')} onPress={onCancel} style={styles.part} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  left: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label, lineHeight: 19 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18 },
  part: { marginTop: 10 },
  box: { borderWidth: 1, borderRadius: 11, padding: 12, marginTop: 10 },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})
