/*
 * Shows whether a party files its GST returns and lets its own TCS rate be set. The outer
 * component only decides whether the server can be asked; the inner Panel, mounted once there is a
 * server id and a connection, holds the state. Panel runs two separate jobs, checking the filing
 * and saving the rate, which share one busy flag and one place for messages. A saved rate is
 * followed by a sync, and a filing that was found is drawn by FilingWords.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { AFTER_REGISTRATION } from '#/growth/rules/registration'
import { useRegistration } from '#/growth/useRegistration'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Field } from '#/ui/compact/Field'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getPartyFiling, type PartyFiling, setPartyTcs } from '../client'
import { tcsRateOf } from '../rules/tcsRate'

interface PartyGstPanelProps {
  /** Null until the party has reached the server. */
  serverId: string | null
  /**
   * Null, undefined and an empty text all count as no GSTIN, and then the check is not offered.
   */
  gstin: string | null | undefined
  online: boolean
  /** Null while the party follows the shop's rate. */
  tcsRateBps: number | null
  /** Nobody collects tax from a supplier. */
  supplier?: boolean
}

/** Whether a party files its returns, and what tax is collected from it. */
export function PartyGstPanel({ serverId, online, ...party }: PartyGstPanelProps) {
  const t = useTheme()
  // TypeScript carries the null check through this constant, so Panel gets its serverId as a plain
  // string.
  const isOpen = serverId !== null && online
  return (
    <Card style={styles.card}>
      {isOpen ? (
        <Panel key={serverId} serverId={serverId} {...party} />
      ) : (
        <Text style={[styles.text, { color: t.textSecondary }]}>
          {serverId === null
            ? tr('Available once this party has synced.')
            : tr('Checking GST filing needs a connection.')}
        </Text>
      )}
    </Card>
  )
}

/**
 * The inner panel may take the id for granted, and needs no word on the connection because it is
 * not mounted without one.
 */
type PanelProps = Omit<PartyGstPanelProps, 'serverId' | 'online'> & { serverId: string }

/**
 * The caller keys this by serverId, so another party starts with fresh state instead of the last
 * one's filing and typed rate. Losing the connection unmounts it as well, and a rate that was
 * typed but not saved goes with it.
 */
function Panel({ serverId, gstin, tcsRateBps, supplier = false }: PanelProps) {
  const t = useTheme()
  // Gates the filing check alone; the TCS rate can be saved without it.
  const isRegistered = useRegistration('gstin')
  // Chooses between the input field and a line that only tells the rate. For a supplier neither is
  // drawn.
  const mayEdit = canDo(useMyBoxes(), 'contacts.edit')
  const [filing, setFiling] = useState<PartyFiling | null>(null)
  // The rate is kept in hundredths of a percent: 10 shows as "0.1" and 100 as "1". Null becomes an
  // empty field, which save turns back into null. This is read on mounting only, so a rate that
  // changes later does not overwrite what is being typed.
  const [typed, setTyped] = useState(tcsRateBps === null ? '' : String(tcsRateBps / 100))
  const [note, setNote] = useState('')
  const [done, setDone] = useState('')
  const check = useAsking(tr('see parties'))
  // The form name carries the party's id, so the bookings of two parties do not go by the same
  // name.
  const keep = useBooking({ form: `TCS of ${serverId}`, doing: tr('change tax settings') })
  // Either job makes both buttons busy, so a check and a save do not run side by side from here.
  const busy = check.busy || keep.busy

  // Runs before each job. The two hooks keep problems of their own, so all four have to be
  // emptied, or the error of an earlier check would still stand under a rate that was just saved.
  function clear(): void {
    setNote('')
    setDone('')
    check.clear()
    keep.clear()
  }

  // The second argument is false for the first check and true once a filing is on the screen, when
  // the button reads "Check again". A check that brings nothing leaves the earlier filing
  // standing, with the problem below it.
  async function ask(): Promise<void> {
    clear()
    const found = await check.ask(() => getPartyFiling(serverId, filing !== null))
    if (found) setFiling(found)
  }

  async function save(): Promise<void> {
    clear()
    // Three outcomes have to be told apart: null for a blank field (follow the shop's rate), a
    // number for the party's own rate, and undefined for text that is no rate or is above 10%. The
    // test must be for undefined exactly, since 0 and null are both valid and a plain falsy test
    // would refuse them.
    const rateBps = tcsRateOf(typed, null)
    if (rateBps === undefined) {
      setNote(tr('Type a rate between 0 and 10%'))
      return
    }
    const saved = await keep.book((keyed) => setPartyTcs(serverId, rateBps, keyed), {
      replaces: true,
    })
    // On failure the typed rate stays in the field and keep.problem says why; nothing is synced
    // and no "Saved" appears.
    if (!saved) return
    // The next bill to this party takes its rate from this phone.
    void syncNow()
    // Shown as soon as the server has taken the rate, without waiting for the sync.
    setDone(tr('Saved'))
  }

  const words = [styles.text, { color: t.textSecondary }]
  return (
    <>
      {gstin ? (
        <>
          <Btn
            label={filing ? tr('Check again') : tr('Check GST filing')}
            kind="ghost"
            disabled={!isRegistered}
            busy={busy}
            onPress={() => void ask()}
          />
          {!isRegistered && <Text style={words}>{tr(AFTER_REGISTRATION)}</Text>}
          {filing && <FilingWords filing={filing} />}
        </>
      ) : (
        <Text style={words}>{tr('No GSTIN — there are no GST returns to check.')}</Text>
      )}
      {!supplier && !mayEdit && (
        <Text style={words}>
          {tcsRateBps === null
            ? tr('TCS for this party: the shop’s rate')
            : trf('TCS for this party: {0}%', tcsRateBps / 100)}
        </Text>
      )}
      {!supplier && mayEdit && (
        <>
          <Field
            label={tr('TCS for this party (%) — blank = shop rate')}
            value={typed}
            onChangeText={setTyped}
            inputMode="decimal"
          />
          <Btn label={tr('Save TCS')} kind="ghost" busy={busy} onPress={() => void save()} />
        </>
      )}
      <DoneNote text={done} onPress={() => setDone('')} />
      <ErrorNote message={note || check.problem || keep.problem} />
    </>
  )
}

/**
 * Each colour is the name of a theme colour, looked up when drawn so that it follows the theme in
 * use. The const assertion keeps these names literal instead of plain strings.
 */
const BADGES = {
  REGULAR: { words: trk('Files regularly'), colour: 'success' },
  LATE: { words: trk('Files late'), colour: 'warning' },
  NOT_FILING: { words: trk('Not filing'), colour: 'danger' },
} as const

/**
 * The connection and the badge are told separately, so a filing that is not connected but has a
 * badge shows both. The last return is drawn only along with a badge, with a dash where its filing
 * day is unknown. The warning on lost credit goes with LATE and NOT_FILING.
 */
function FilingWords({
  filing: { connected, message, badge, lastFiled },
}: {
  filing: PartyFiling
}) {
  const t = useTheme()
  const words = [styles.text, { color: t.textSecondary }]
  return (
    <View style={styles.words}>
      {!connected && <Text style={words}>{message ?? tr('Not connected — add your key')}</Text>}
      {badge && (
        <>
          <Text style={[styles.badge, { color: t[BADGES[badge].colour] }]}>
            {tr(BADGES[badge].words)}
          </Text>
          {lastFiled && (
            <Text style={words}>
              {trf(
                'Last {0} for {1}, filed {2}',
                lastFiled.returnType,
                lastFiled.period,
                lastFiled.filedOn ?? '—',
              )}
            </Text>
          )}
          {badge !== 'REGULAR' && (
            <Text style={words}>
              {tr('If a supplier does not file, you may not get the GST credit on their bills.')}
            </Text>
          )}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  words: { gap: 4 },
  badge: { fontFamily: fonts.bold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.chip, lineHeight: 18 },
})
