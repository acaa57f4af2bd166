/*
 * Gathers the shop's GST work on one screen: returns that are coming up, corrected bills still to
 * be issued, and rates that were questioned. Two loads feed it, one for flags and drafts and one
 * for filings, and both run again when the returns pages close. The desk and GstReturns swap
 * places by `showsReturns`, while the loads and the `done` sentence belong to GstScreen and
 * outlive the swap. The flags load also tells whether the shop is online; offline, the desk is
 * hidden but its state is kept.
 */
import { Activity, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useBusiness } from '#/settings/business/useBusiness'
import { isOwner } from '#/settings/business/rules/roles'
import { useBackGuard } from '#/shell/backGuards'
import { registrationHidden } from '#/trade/rules/templateFor'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { Money } from '#/ui/Money'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useLonger } from '#/ui/page/useLonger'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { listFilings, listFlags } from '../client'
import { GstReturns } from '../filings/GstReturns'
import { type ComingReturn, comingUp } from '../rules/comingUp'
import { filingStatus, returnName } from '../rules/filingWords'
import { periodLabel } from '../rules/returnPeriods'
import { FlagCard } from './FlagCard'

interface GstScreenProps {
  onBack: () => void
  /** Opens a bill that waits to be issued. */
  onOpenDraft: (draftId: string) => void
}

/** The shop's GST desk: what has to be filed by when, and which rates look wrong. */
export function GstScreen({ onBack, onOpenDraft }: GstScreenProps) {
  const business = useBusiness()
  // Grows on request: showMore asks for further flags, and the button for it stays as long as
  // `total` is above the number of items at hand.
  const flags = useLonger(listFlags)
  const filings = useLoadOnline(listFilings, [])
  const { online } = flags
  const [showsReturns, setShowsReturns] = useState(false)
  const [done, setDone] = useState('')
  // Read once, when the screen mounts, so each render counts the days to a due date from the same
  // moment. Passing Date.now itself, not its result, lets React call it for the first render
  // alone.
  const [now] = useState(Date.now)

  // Both the back button of the returns pages and the back guard come through here, so neither way
  // back skips the reloads. What was done on those pages can change the flags as well as the
  // filings.
  function closeReturns(): void {
    setShowsReturns(false)
    void flags.reload()
    void filings.reload()
  }
  // Active while the returns pages show, so that going back closes them and not the whole desk. It
  // has to stand above the early return below, because hooks must run in the same order in each
  // render.
  useBackGuard(showsReturns, closeReturns)
  if (showsReturns) return <GstReturns onBack={closeReturns} />

  // The card that leads to the returns needs two things: a connection, and a registration for
  // which 'gst' is not among the hidden entries.
  const hidesReturns = registrationHidden(
    business?.registrationType,
    business?.registeredBefore,
  ).includes('gst')
  // Without filings the list is empty and its heading is left out too, so the questioned bills do
  // not have to wait for this second load.
  const coming = comingUp(filings.data?.items ?? [], business?.stateCode, now)
  return (
    <Screen title="GST" onBack={onBack} online={online}>
      {online && !hidesReturns && <ReturnsCard onPress={() => setShowsReturns(true)} />}
      <DoneNote text={done} onPress={() => setDone('')} />
      {!online && (
        <Note>
          {tr(
            'Your GST position is worked out from your books on the server. Reconnect to see it.',
          )}
        </Note>
      )}
      {/* Hidden, not gone: a note that is being written outlives a lost connection. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        <LoadedTab
          load={flags}
          rows={4}
          refused={tr('Your account cannot see GST review. Ask the owner, or your CA, for access.')}
        >
          {({ items, drafts, pagination: { total } }) => (
            <>
              {coming.length > 0 && <Label>{tr('COMING UP')}</Label>}
              {coming.map((one) => (
                <ComingRow key={one.filing.id} coming={one} />
              ))}
              {drafts.length > 0 && <Label>{tr('CORRECTED BILLS TO ISSUE')}</Label>}
              {drafts.map(({ draftId, insteadOf }) => (
                <Btn
                  key={draftId}
                  kind="ghost"
                  label={trf('Corrected bill for {0}', insteadOf ?? tr('this bill'))}
                  onPress={() => onOpenDraft(draftId)}
                  style={styles.card}
                />
              ))}
              <Label>{tr('BILLS THE GST ENGINE QUESTIONED')}</Label>
              {total === 0 && <NothingToReview />}
              {items.map((flag) => (
                <FlagCard
                  key={flag.id}
                  flag={flag}
                  canResolve={isOwner(business)}
                  onDone={(sentence) => {
                    // The sentence is kept by the screen and not by the card, since the reload
                    // that follows can take the settled flag, and its card with it, off the list.
                    setDone(sentence)
                    void flags.reload()
                  }}
                  onDraft={onOpenDraft}
                />
              ))}
              {total > items.length && (
                <Btn
                  kind="ghost"
                  label={trf('Show more ({0} of {1})', items.length, total)}
                  busy={flags.loading}
                  onPress={flags.showMore}
                />
              )}
              <Foot>
                {tr(
                  'Orvanta never changes a rate by itself — it records the difference here, and only you decide what happens to it. Correcting a filed bill issues a correction note; a correction your CA suggests waits for you under Menu › CA suggestions.',
                )}
              </Foot>
            </>
          )}
        </LoadedTab>
      </Activity>
    </Screen>
  )
}

/**
 * Leads to the returns pages by the callback alone; GstScreen decides what opening them means and
 * whether the card is there at all.
 */
function ReturnsCard({ onPress }: { onPress: () => void }) {
  const t = useTheme()
  return (
    <Card flush style={styles.returns}>
      <Pressable
        role="button"
        onPress={onPress}
        android_ripple={ripple(t.textPrimary)}
        style={styles.row}
      >
        <View style={styles.left}>
          <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Returns & filing')}</Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {tr('GSTR-1, GSTR-3B, 2B import, input credit check, tax settings')}
          </Text>
        </View>
        <Text style={[styles.title, { color: t.textTertiary }]}>›</Text>
      </Pressable>
    </Card>
  )
}

/**
 * Shown when `total` is 0. That speaks for the questioned bills alone: coming returns and
 * corrected bills may still be listed above it.
 */
function NothingToReview() {
  const t = useTheme()
  return (
    <Card style={styles.card}>
      <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Nothing to review')}</Text>
      <Text style={[styles.small, { color: t.textTertiary }]}>
        {tr("Every rate on every bill matches the government's HSN table.")}
      </Text>
    </Card>
  )
}

/**
 * The last number of days before a due date that still gets the warning colour.
 */
const SOON_DAYS = 7

/**
 * `days` counts down to the due date and is negative after it: 5 gives "Due in 5 days", 0 gives
 * "Due today" and -3 gives "3 days late".
 */
function dueText(days: number): string {
  if (days === 0) return tr('Due today')
  if (days === -1) return tr('1 day late')
  // -1 has been answered above with its own singular, so this begins at -2. The sign is turned
  // because the sentence already says late.
  if (days < 0) return trf('{0} days late', -days)
  return days === 1 ? tr('Due in 1 day') : trf('Due in {0} days', days)
}

function ComingRow({ coming: { filing, days } }: { coming: ComingReturn }) {
  const t = useTheme()
  const { returnType, period, status, netPayablePaise } = filing
  // The order matters: -1 is also at most 7, so lateness must be tested first or a late return
  // would get the warning colour. From 0 to 7 days it is the warning colour, from 8 on the quiet
  // one.
  const ink = days < 0 ? t.danger : days <= SOON_DAYS ? t.warning : t.textTertiary
  // The border turns to the danger colour for a late return alone, while the due text changes
  // colour earlier. An amount of zero or less is left out, whatever the return.
  return (
    <Card style={[styles.card, days < 0 && { borderColor: t.danger }]}>
      <View style={styles.line}>
        <View style={styles.left}>
          <Text style={[styles.title, { color: t.textPrimary }]}>
            {`${returnName(returnType)} · ${periodLabel(period)}`}
          </Text>
          <Text style={[styles.small, { color: ink }]}>
            {`${dueText(days)} · ${tr(filingStatus(status))}`}
          </Text>
        </View>
        {/* With GSTR-1 nothing is paid: its tax is that of the month's GSTR-3B. */}
        {returnType !== 'GSTR1' && netPayablePaise > 0 && (
          <Money style={[styles.title, { color: t.textPrimary }]}>
            {formatPaise(netPayablePaise)}
          </Money>
        )}
      </View>
    </Card>
  )
}

/**
 * The returns card hides its overflow, which keeps the ripple of a press inside the card's edges.
 */
const styles = StyleSheet.create({
  returns: { marginBottom: 16, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  left: { flex: 1 },
  card: { marginBottom: 12 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})
