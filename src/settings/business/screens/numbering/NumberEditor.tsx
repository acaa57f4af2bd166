/*
 * Edits the numbering of one kind of document. What was typed is kept apart as a patch over the
 * saved card; both are merged into a draft, and checkNumbers turns that draft into a preview, its
 * faults and the change to send. The simple builder and the free format write into the same patch,
 * so switching between them loses neither. Saving books the change, reloads the card through
 * onSaved and then trims the patch.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { fiscalYearOf } from '#/store/numbers/fiscalYear'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { saveNumberingSeries } from '#/settings/business/client'
import {
  checkNumbers,
  defaultDraft,
  draftOf,
  type NumberDraft,
  type NumberingCard,
} from '#/settings/business/rules/numbering'
import { stillTyped } from '#/ui/form/stillTyped'
import { useBooking } from '#/ui/page/useBooking'
import { BuilderFields } from './BuilderFields'
import { Mini } from './Mini'
import { NumberPreview } from './NumberPreview'

interface NumberEditorProps {
  card: NumberingCard
  /** Of a number, in characters. */
  maxLength: number
  /**
   * Save stays disabled while this is false; typing and the preview go on working.
   */
  online: boolean
  onSaved: () => Promise<void>
  /** Told whether something is typed that would be lost. */
  onTyped?: ((isTyped: boolean) => void) | undefined
}

/** How the numbers of one kind of document are written, and which one comes next. */
export function NumberEditor({ card, maxLength, online, onSaved, onTyped }: NumberEditorProps) {
  // Bills go on while somebody types here: the next number moves, and the rest stays.
  const [typed, setTyped] = useState<Partial<NumberDraft>>({})
  // Worked out anew on each render, so a card reloaded with a higher next number shows through
  // wherever nothing has been typed.
  const saved = draftOf(card)
  const draft = { ...saved, ...typed }
  // The merge is shallow: a partial parts object given here would replace all the parts. That is
  // why the builder's handler below first spreads now.parts, or saved.parts when none was typed,
  // and then its own patch.
  const set = (next: Partial<NumberDraft>) => setTyped((now) => ({ ...now, ...next }))
  // The form name carries the document type, so that each kind of document books under a name of
  // its own.
  const { busy, problem, book } = useBooking({
    form: `numbers ${card.documentType}`,
    doing: tr('change the numbering'),
  })
  const thisYear = fiscalYearOf()
  const check = checkNumbers(card, draft, thisYear, maxLength)
  const { change, isOk, isStandard } = check
  // Typed means that there is a change to send, not that a key was pressed: a draft for which
  // checkNumbers returns no change counts as untouched.
  const isTyped = change !== null
  // The cleanup reports false when the editor goes away, or else the parent would go on believing
  // that something unsaved is open. It also runs before each new report, so an onTyped that is a
  // new function on every render would send false and true again and again.
  useEffect(() => {
    onTyped?.(isTyped)
    return () => onTyped?.(false)
  }, [isTyped, onTyped])
  const { fiscalYear, highWaterMark, locked = false, next = '', defaultFormat, rule } = card

  // Uses the change and the patch of the render in which Save was pressed. A booking that does not
  // succeed returns early and leaves the patch alone, so what was typed can be sent again.
  const send = async () => {
    if (!change) return
    const saved = await book((keyed) => saveNumberingSeries(change, keyed), { replaces: true })
    if (!saved) return
    // The reload is awaited before the patch is trimmed; the other way round, the fields would
    // fall back to the old card for a moment.
    await onSaved()
    // Here typed is the patch as it was when Save was pressed and now is the present one.
    // Comparing the two lets typing done during the save be told from what was sent.
    setTyped((now) => stillTyped(now, typed))
  }
  // A mark of 0 means that no number has been given in that year, so the text says so instead of
  // naming a highest number.
  const status =
    highWaterMark > 0
      ? trf('FY {0} · highest number given so far: {1}', fiscalYear, highWaterMark)
      : trf('FY {0} · none numbered yet', fiscalYear)
  // The next number is cut to digits and at most seven of them: '12a3' becomes '123'. It stays a
  // string in the draft, so the field can be empty while somebody types.
  return (
    <>
      <Body dim style={styles.status}>
        {isStandard ? `${status}  ·  ${tr('Standard format')}` : status}
      </Body>
      {locked && (
        <Note>
          {trf(
            'Numbers of {0} run on as {1} — one after another, with no gaps and one look. What you set here starts on 1 April.',
            fiscalYear,
            next,
          )}
        </Note>
      )}
      <View style={styles.fields}>
        {draft.isOwn ? (
          <Mini
            label={tr('Your own format')}
            autoCapitalize="characters"
            value={draft.ownFormat}
            onChangeText={(ownFormat) => set({ ownFormat })}
          />
        ) : (
          <BuilderFields
            parts={draft.parts}
            thisYear={thisYear}
            onChange={(next) =>
              setTyped((now) => ({ ...now, parts: { ...(now.parts ?? saved.parts), ...next } }))
            }
          />
        )}
        <Mini
          label={locked ? tr('First number from 1 April') : tr('Next bill number')}
          keyboardType="number-pad"
          danger={check.isTaken}
          value={draft.nextNumber}
          onChangeText={(typed) => set({ nextNumber: typed.replace(/\D/g, '').slice(0, 7) })}
        />
      </View>
      {draft.isOwn && (
        <Body dim style={styles.hint}>
          {tr(
            'Use {FY} (2026-27), {FYSHORT} (26-27), {YYYY} (2026) and {N:2} for a number with two digits. Never type the year itself — it would not change in April.',
          )}
        </Body>
      )}
      <NumberPreview check={check} longest={maxLength} highest={highWaterMark} />
      <Body dim style={styles.hint}>
        {rule
          ? trf(
              'GST rule ({0}): at most {1} characters; letters, numbers, - and / only; numbers run one after another in a financial year. Numbering starts again each April. Documents already numbered keep their number.',
              rule,
              maxLength,
            )
          : trf(
              'At most {0} characters; letters, numbers, - and / only; numbering starts again each April. Documents already numbered keep their number.',
              maxLength,
            )}
      </Body>
      {problem ? (
        <View style={styles.problem}>
          <Note tone="warning">{problem}</Note>
        </View>
      ) : null}
      <View style={styles.buttons}>
        <Btn
          small
          ghost
          label={draft.isOwn ? tr('Use the simple builder') : tr('Write your own format')}
          onPress={() => set({ isOwn: !draft.isOwn })}
        />
        {defaultFormat && !isStandard && (
          <Btn
            small
            ghost
            label={tr('Use the default format')}
            onPress={() => set(defaultDraft(card))}
          />
        )}
      </View>
      <Btn
        label={locked ? tr('Save from 1 April') : tr('Save')}
        busy={busy}
        disabled={!online || !change || !isOk}
        onPress={() => void send()}
      />
    </>
  )
}

const styles = StyleSheet.create({
  status: { marginTop: 10 },
  fields: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
  hint: { marginTop: 10 },
  problem: { marginTop: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
})
