/*
 * Takes one snapshot through a restore in three stages: an invitation to look, the plan with a
 * password field, and the result. Looking fetches a preview, whose job id and confirmation token
 * are then sent along with the password to apply it. Nothing can be applied without a preview,
 * because the token comes from there. Both requests go through useBooking, which supplies their
 * busy state and problem text.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { timeText } from '#/ui/dates'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { isForbidden } from '#/ui/form/failures'
import { Body } from '#/ui/page/Body'
import { Field } from '#/ui/page/Field'
import { useBooking } from '#/ui/page/useBooking'
import { notDone } from '#/settings/data/notDone'
import { applyRestore, previewRestore, type RestorePreview } from '../client'
import { hasBillsToBringBack, restoreLabel } from '../rules/restoreWords'
import { restoredText } from '../restoredText'

interface RestoreProps {
  backupId: string
  onClose: () => void
}

/** Shows what a snapshot would bring back, and brings it back. */
export function Restore({ backupId, onClose }: RestoreProps) {
  const [preview, setPreview] = useState<RestorePreview>()
  // Holds the result text and also marks the end: once it is not empty it replaces the plan and
  // turns Cancel into Close.
  const [done, setDone] = useState('')
  const [password, setPassword] = useState('')
  // Shared by both requests, so a refusal for lack of rights reads the same whether it comes on
  // looking or on restoring.
  const why = (error: unknown) =>
    isForbidden(error) ? tr('Only the owner can restore a snapshot.') : notDone(error)
  const looking = useBooking({ why })
  // The backup id is part of the form name, which keeps the restore of one snapshot apart from
  // that of another.
  const applying = useBooking({ form: `restore ${backupId}`, why })

  async function look(): Promise<void> {
    // A failed look leaves the preview unset, so the first stage stays on screen with its button
    // and the problem below it.
    const found = await looking.book(() => previewRestore(backupId))
    if (found) setPreview(found)
  }
  // Takes the preview as an argument, so the job and token sent are those of the plan the user was
  // reading when pressing the button.
  async function apply({ restoreJobId, confirmationToken }: RestorePreview): Promise<void> {
    // The request keeps its own copy of the password, so the field can be emptied before the
    // answer arrives. After a failure the Restore button is disabled until the password is typed
    // again.
    const confirmed = { restoreJobId, confirmationToken, password }
    // It stays nowhere, whatever the answer is.
    setPassword('')
    const restored = await applying.book((keyed) => applyRestore(backupId, confirmed, keyed))
    if (restored) setDone(restoredText(restored))
  }

  // The result is tested before the preview because the preview stays set after a restore. The
  // other way round, the password form would remain after the work was done.
  return (
    <View style={{ marginTop: 10 }}>
      {done ? (
        <Body strong>{done}</Body>
      ) : preview ? (
        <>
          <Plan {...preview} />
          {preview.plan.totalToCreate > 0 && (
            <>
              <Field
                aria-label={tr('Your password, to confirm')}
                placeholder={tr('Your password, to confirm')}
                secureTextEntry
                autoCapitalize="none"
                value={password}
                onChangeText={setPassword}
              />
              <Button
                label={tr('Restore')}
                disabled={password === ''}
                busy={applying.busy}
                onPress={() => void apply(preview)}
              />
            </>
          )}
        </>
      ) : (
        <>
          <Body>
            {tr('First see what this snapshot would bring back. Nothing is changed by looking.')}
          </Body>
          <Button label={tr('Preview restore')} busy={looking.busy} onPress={() => void look()} />
        </>
      )}
      <ErrorNote message={looking.problem || applying.problem} />
      <Button kind="ghost" label={done ? tr('Close') : tr('Cancel')} onPress={onClose} />
    </View>
  )
}

/**
 * Draws the preview answer and sends nothing itself. Amounts of money arrive in paise, so 12550
 * stands for 125.50 rupees.
 */
function Plan({ plan, expiresAt }: RestorePreview) {
  // With totalToCreate at 0 the headline says that nothing is missing, and Restore leaves out the
  // password field and button. With 3 it announces three records, and the lines below split them
  // by kind.
  const { totalToCreate, entities, notRestorable, bills } = plan
  return (
    <>
      <Body strong>
        {totalToCreate === 0
          ? tr('Nothing to restore — everything in this snapshot is already here.')
          : trf(
              '{0} missing record{1} would be added back.',
              totalToCreate,
              pluralS(totalToCreate),
            )}
      </Body>
      {entities.map(({ entity, toCreate, alreadyPresent }) => (
        <Body key={entity} style={styles.line}>
          {trf(
            '{0}: {1} to add, {2} already here (left alone)',
            tr(restoreLabel(entity)),
            toCreate,
            alreadyPresent,
          )}
        </Body>
      ))}
      {notRestorable.map(({ entity, rows, reason }) => (
        <Body key={entity} dim style={styles.line}>
          {trf('{0} ({1}) not restored — {2}', tr(restoreLabel(entity)), rows, said(reason))}
        </Body>
      ))}
      {hasBillsToBringBack(bills) && (
        <Body style={{ marginTop: 8 }}>
          {trf(
            'Bills that would come back as read-only old bills: {0}, {1} in all, of which {2} was still owed. Each keeps its own number and date, is not counted in GST returns again and cannot be edited.',
            bills.count,
            formatPaise(bills.totalPaise),
            formatPaise(bills.stillOwedPaise),
          )}
        </Body>
      )}
      <Body dim style={{ marginTop: 8 }}>
        {trf(
          'This confirmation expires at {0}. A fresh snapshot is taken before anything is added.',
          timeText(expiresAt),
        )}
      </Body>
    </>
  )
}

// Most of them take two lines on a phone.
const styles = StyleSheet.create({ line: { marginTop: 4 } })
