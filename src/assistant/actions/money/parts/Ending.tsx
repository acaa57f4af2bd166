/*
 * Draws the closing part of a money card from the shared money state. Notices and problems come
 * first; below them a declined card gets one sentence, and any other gets the view for its stage:
 * before saving, saved as a draft, or finished. Nothing is booked here, since the buttons call the
 * handlers that the card passes in.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import type { MadeDoc, MoneyCardProps } from '../../parts/cardProps'
import { SaveBtn } from '../../parts/SaveBtn'
import type { MoneySave } from '../useMoneySave'

interface EndingProps extends Pick<MoneyCardProps, 'declined' | 'onDecline' | 'onOpenDoc'> {
  money: MoneySave
  /** What still keeps it from being saved; null for nothing. */
  notice: string | null
  saveLabel: string
  onSave: () => void
  /** A draft is given its number by a second press. */
  issue?: { label: string; say: string; press: () => void }
  formLabel: string
  onOpenForm: () => void
  /** What became of it. */
  tell: (made: MadeDoc) => string
  /**
   * Used for a finished document only; a draft's link keeps its own fixed wording.
   */
  openLabel?: string
}

/** The end of every card that books money: what is missing, its buttons, and what became of it. */
export function Ending(props: EndingProps) {
  const { money, notice, declined } = props
  // The notice and the lost-answer warning show only while the card is live, but a problem shows
  // regardless.
  const { live, problem, before } = money
  return (
    <View style={styles.column}>
      {live && notice ? <Words>{notice}</Words> : null}
      {live && before ? (
        <Words tone="warning">
          {tr(
            'Your last press here got no answer. Save again to learn what became of it: nothing is booked twice.',
          )}
        </Words>
      ) : null}
      {problem ? (
        <Words alert tone="danger">
          {problem.text}
        </Words>
      ) : null}
      {declined ? <Words>{tr('Declined. Nothing was saved.')}</Words> : <Standing {...props} />}
    </View>
  )
}

function Standing(props: EndingProps) {
  const { money, onOpenDoc, tell, openLabel = tr('Open it'), formLabel, onOpenForm } = props
  // The order of the checks matters: isNew first, then a draft, then a result without a document,
  // which shows done.said and, for a part result, the form link. Past these, made is a finished
  // document that can be opened.
  const { done, isNew } = money
  if (isNew) return <BeforeSaving {...props} />
  const made = done?.made
  if (made?.draft) return <Draft {...props} made={made} />
  if (!made) {
    return (
      <>
        <Words>{done?.said ?? tr('Saved.')}</Words>
        {done?.isPart && <Link label={formLabel} onPress={onOpenForm} />}
      </>
    )
  }
  return (
    <>
      <Words>{tell(made)}</Words>
      <Link label={openLabel} onPress={() => onOpenDoc(made)} />
    </>
  )
}

function BeforeSaving(props: EndingProps) {
  const { money, notice, saveLabel, onSave, onDecline, formLabel, onOpenForm } = props
  // isOpen and before both stand for a press whose outcome is unsettled. Either one hides Decline
  // and the promise that nothing was saved.
  const { busy, isOpen, problem, before } = money
  // After a lost answer only the next press tells whether it was booked: "nothing was saved" would be a guess.
  const isKnown = !isOpen && !before
  // A replaced card gives up its buttons only when the outcome is known and nothing is running;
  // otherwise Save must stay within reach to settle the earlier press.
  if (money.isReplaced && isKnown && !busy) {
    return <Words>{tr('Put right on a later card. Nothing was saved here.')}</Words>
  }
  // An open or running save keeps its button whatever the notice says, so it can be pressed again.
  // Otherwise any notice, such as a missing reason, or a problem that needs the form hides it.
  const canSave = isOpen || busy || (notice === null && !problem?.needsForm)
  return (
    <>
      <View style={styles.row}>
        {canSave && <SaveBtn label={saveLabel} busy={busy} onPress={onSave} />}
        {!isOpen && (
          <>
            {isKnown && (
              <Btn kind="ghost" label={tr('Decline')} disabled={busy} onPress={onDecline} />
            )}
            <View>
              <Link label={formLabel} disabled={busy} onPress={onOpenForm} />
            </View>
          </>
        )}
      </View>
      {isKnown && !busy && (
        <Words tone="quiet">{tr('Nothing is saved until you press Save.')}</Words>
      )}
    </>
  )
}

function Draft({ money, issue, onOpenDoc, made }: EndingProps & { made: MadeDoc }) {
  // Offline, the issue button goes away while the sentence and the link stay. Without issue only
  // the link is drawn.
  const { online, busy } = money
  return (
    <>
      {issue && <Words>{issue.say}</Words>}
      <View style={styles.row}>
        {issue && online && <SaveBtn label={issue.label} busy={busy} onPress={issue.press} />}
        <View>
          <Link label={tr('Open it')} disabled={busy} onPress={() => onOpenDoc(made)} />
        </View>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
})
