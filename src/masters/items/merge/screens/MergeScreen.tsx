/*
 * Lets somebody pick two records of one kind, asks what merging them would move, and merges them
 * after a confirmation. The choices come from usePickRows; check stores the answer together with
 * the two picks it was asked for, and the merge button takes the place of the check button only
 * while those are still the current picks. A merge that goes through clears the screen, leaves a
 * message and starts a sync. Picks and preview belong to one kind, so changing the kind starts
 * over.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { said } from '#/net/said'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { fieldWord, valueWord } from '#/settings/account/devices/conflictWords'
import { showValue } from '#/store/device/rules/conflictFields'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { useBooking } from '#/ui/page/useBooking'
import {
  type MergeKind,
  mergeNow,
  mergePreview,
  type MergePreview,
} from '#/masters/items/catalogue/client'
import { useCategories } from '#/masters/items/catalogue/useCategories'
import { Explainer } from '#/masters/items/parts/Explainer'
import { useAsking } from '#/ui/page/useAsking'
import { PickOne } from '../parts/PickOne'
import type { PickChoice } from '../rules/pick'
import { usePickRows } from '../usePickRows'

/**
 * A preview with the very pick objects it was asked for. They are compared by reference, so a
 * record picked again from freshly built rows counts as another pick and needs a new check.
 */
interface Checked {
  keep: PickChoice
  remove: PickChoice
  preview: MergePreview
}

/** Makes one record of two that stand for the same party or item. */
export function MergeScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const [kind, setKind] = useState<MergeKind>('party')
  const [keep, setKeep] = useState<PickChoice | null>(null)
  const [remove, setRemove] = useState<PickChoice | null>(null)
  const [checked, setChecked] = useState<Checked | null>(null)
  const [done, setDone] = useState('')
  const picks = usePickRows(kind)
  const doing = tr('merge records')
  const asking = useAsking(doing)
  const merging = useBooking<{ name: string }>({
    form: `merge ${kind}`,
    doing,
    tell: ({ name }) => name,
  })

  /** A merge follows a look at the same two records, also when the answer came after another pick. */
  const isOfPicks = checked?.keep === keep && checked?.remove === remove
  // Undefined as soon as either pick differs from the checked one, which puts the check button
  // back. With nothing checked yet it is undefined too, since a missing keep is not equal to a
  // null one.
  const preview = isOfPicks ? checked?.preview : undefined
  // Empties both picks and the preview for the kind given. The chips call it without a message,
  // which also wipes the last success text; merge calls it with the same kind and its success
  // text.
  const begin = (next: MergeKind, message = '') => {
    setKind(next)
    setKeep(null)
    setRemove(null)
    setChecked(null)
    setDone(message)
    asking.clear()
  }
  // Works with the picks of the render it was pressed in. If one changes while the answer is on
  // its way, the old pair is still what gets stored with it, and the comparison above then fails.
  // Storing the current picks here instead would pair them with a preview of other records.
  const check = async () => {
    if (!keep || !remove) return
    // A success text comes before any problem in the message below, so a leftover one would hide
    // the problem of this check.
    setDone('')
    const found = await asking.ask(() => mergePreview(kind, keep.id, remove.id))
    // Without an answer the stored preview stays as it was, and the problem is shown from asking.
    if (found) setChecked({ keep, remove, preview: found })
  }
  // Takes both records from the confirmation, so what is merged is what the question named. When
  // the booking gives nothing back, picks and preview stay in place for another try.
  const merge = async (into: PickChoice, gone: PickChoice) => {
    const merged = await merging.book((keyed) => mergeNow(kind, into.id, gone.id, keyed))
    if (!merged) return
    begin(
      kind,
      trf(
        'Merged. {0} now has everything, and "{1}" is one of its other names.',
        into.name,
        gone.name,
      ),
    )
    // Not waited for: the success text is already on screen while the phone syncs.
    void syncNow()
  }
  // Only asks. The merge starts from the destructive button of the alert, and cancelling leaves
  // the screen as it was.
  const askMerge = () => {
    if (!keep || !remove) return
    alert(
      trf('Merge {0} into {1}?', remove.name, keep.name),
      tr(
        'Everything of the duplicate moves to the one you keep, and the duplicate is removed. This cannot be undone.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Merge'), style: 'destructive', onPress: () => void merge(keep, remove) },
      ],
    )
  }
  // One message at a time: the success text first, then a problem of the check, then one of the
  // merge.
  const message = done || asking.problem || merging.problem
  // Shared by both pickers, which therefore offer the same rows. Each gets the id of the other's
  // pick as exclude, so that a record cannot be merged into itself, and has the kind in its key,
  // so that it mounts afresh when the kind changes and carries nothing over.
  const picker = { ...picks, online, noun: kind }
  return (
    <Screen
      title={tr('Merge duplicates')}
      sub={tr('Same party or item entered twice')}
      onBack={onBack}
      online={online}
    >
      <Chips
        items={[
          { key: 'party', label: tr('Parties') },
          { key: 'item', label: tr('Items') },
        ]}
        value={kind}
        onChange={(next) => begin(next)}
      />
      {!online && (
        <Note>
          {tr('Merging needs a connection — bills, payments and stock move on the server.')}
        </Note>
      )}
      {message ? <Note whole>{message}</Note> : null}
      <WhatMergingDoes />
      <Card style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, marginBottom: 14 }}>
        <PickOne
          {...picker}
          key={`keep ${kind}`}
          label={tr('KEEP this one')}
          value={keep}
          onChange={setKeep}
          exclude={remove?.id}
        />
        <PickOne
          {...picker}
          key={`remove ${kind}`}
          label={tr('REMOVE this duplicate')}
          value={remove}
          onChange={setRemove}
          exclude={keep?.id}
        />
      </Card>
      {preview ? (
        <Preview preview={preview} busy={merging.busy} online={online} onMerge={askMerge} />
      ) : (
        <Btn
          label={tr('Check what will move')}
          busy={asking.busy}
          disabled={!online || !keep || !remove}
          onPress={() => void check()}
        />
      )}
      <Foot>
        {tr(
          "Only records already saved online can be merged. The kept one gets the duplicate's name as an other name, so searches still find it.",
        )}
      </Foot>
    </Screen>
  )
}

interface PreviewProps {
  preview: MergePreview
  busy: boolean
  online: boolean
  onMerge: () => void
}

function Preview({ preview, busy, online, onMerge }: PreviewProps) {
  // Counts of zero are left out: with 3 of one sort and 0 of another, one line shows. If all are
  // zero, the sentence that nothing moves stands in for them.
  const moves = preview.moves.filter(({ count }) => count > 0)
  // An empty list stands in until the categories are there, so the differences can be worded from
  // the first render.
  const categories = useCategories() ?? []
  return (
    <Card>
      <Label>{trf('{0} → {1}', preview.remove.name, preview.keep.name)}</Label>
      <View style={{ gap: 4, marginBottom: 12 }}>
        {moves.map(({ label, count }) => (
          <Words key={label}>{trf('{0}: {1} will move', said(label), count)}</Words>
        ))}
        {moves.length === 0 && (
          <Words>{tr('Nothing to move — the duplicate has no bills or entries.')}</Words>
        )}
        {preview.notes.map((note) => (
          <Words key={note}>{`• ${said(note)}`}</Words>
        ))}
        {preview.differences?.map((difference) => (
          <Words key={JSON.stringify(difference)}>
            {`• ${differenceText(difference, categories)}`}
          </Words>
        ))}
      </View>
      <Btn kind="danger" label={tr('Merge now')} busy={busy} disabled={!online} onPress={onMerge} />
    </Card>
  )
}

/**
 * Says for one field which value stays and which goes. Where the difference carries an of, it
 * follows the field's word in brackets, which tells apart two differences of the same field. Both
 * values go through the same wording, so they read alike.
 */
function differenceText(
  { field, of, stays, goes }: NonNullable<MergePreview['differences']>[number],
  categories: Parameters<typeof valueWord>[2],
): string {
  const name = of ? `${fieldWord(field)} (${of})` : fieldWord(field)
  const words = (value: unknown) => valueWord(field, showValue(value), categories)
  return trf('{0}: {1} stays, {2} goes.', name, words(stays), words(goes))
}

const WhatMergingDoes = () => (
  <Explainer
    title={tr('What does merging do?')}
    paragraphs={[
      tr(
        'The same customer or item was entered twice, under two names. Pick the one to keep and the duplicate. Every bill, payment and stock entry of the duplicate moves to the one you keep. Stock and opening balances are added together. The duplicate is switched off, and its name stays as another name, so a search by the old name still finds it.',
      ),
      `${tr('Example:')} ${tr(
        'After importing an old list, a shop has “Sharma Clinic” and “Sharma Clinic (old)”. It merges them once, and the bills of both show under one name. Check what will move first: nothing changes until you confirm the merge.',
      )}`,
    ]}
  />
)
