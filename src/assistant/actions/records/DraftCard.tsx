/*
 * Shows a prepared new party, new item or edit of one as a card whose fields can be corrected
 * before anything is stored. The props carry the prepared action; `useDraftFields` turns it into
 * rows and takes in the typing, while `useCardSave` holds the busy flag and the problem text. Save
 * passes the action to `saveDraft` together with the save context and the shop's own settings, and
 * success is reported through `onSaved`. The buttons go away once `saved` or `declined` comes back
 * as a prop, so the parent owns that state.
 */
import { type DraftAction, unusual } from '#/assistant/rules/cardOf'
import { GuideSaveError } from '#/trade/rules/guide/guideSave'
import { money } from '#/assistant/rules/rupees'
import { tr, trf } from '#/i18n/tr'
import { hsnDigitsOf } from '#/masters/items/gst/rules/hsnDigitsOf'
import { useBusiness } from '#/settings/business/useBusiness'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { startsInBatches } from '#/trade/rules/startsInBatches'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTemplate } from '#/trade/useTemplate'
import { useTrade } from '#/trade/useTrade'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { CardTitle } from '../parts/CardTitle'
import type { DraftCardProps } from '../parts/cardProps'
import { OddValues } from '../parts/OddValues'
import { Outcome } from '../parts/Outcome'
import { useCardSave } from '../parts/useCardSave'
import { CardFoot } from '../parts/CardFoot'
import { SaveBtn } from '../parts/SaveBtn'
import { DraftField } from './parts/DraftField'
import { saveDraft } from './saves/saveDraft'
import { useDraftFields } from './useDraftFields'

/**
 * The permission that each action needs, looked up against the boxes of the current login. The
 * full Record type makes a newly added draft action a compile error until it has an entry here.
 */
const BOXES: Readonly<Record<DraftAction['action'], string>> = {
  customer: 'contacts.write',
  supplier: 'contacts.write',
  item: 'catalog.write',
  edit_party: 'contacts.edit',
  edit_item: 'catalog.write',
}

/**
 * Edits take the default branch: the name of the matched record, or the words that were spoken
 * when no record was matched.
 */
function titleOf(p: DraftAction): string | null | undefined {
  switch (p.action) {
    case 'customer':
    case 'supplier':
      return p.contact.name
    case 'item':
      return p.item.name
    default:
      return p.target?.name ?? p.spokenTarget
  }
}

/**
 * Not every action has an `existing` field, so the `in` test has to narrow the union before the
 * field is read. The text is a warning and no more: `canSave` does not look at it, so a second
 * record of the same name can still be saved.
 */
function knownAlready(p: DraftAction): string | null {
  if (!('existing' in p) || !p.existing) return null
  return p.action === 'item'
    ? trf('{0} is already in your items.', p.existing.name)
    : trf('{0} is already in your list.', p.existing.name)
}

/** A new or changed party or item: every field can be put right before it is saved. */
export function DraftCard(props: DraftCardProps) {
  const { p, say, open, saved, declined, onSaved, onDecline, onOpenForm, onSuggest } = props
  const { busy, problem, setProblem, save } = useCardSave()
  const fields = useDraftFields(props)
  const { profile, prefOn } = useTradeView()
  // Gathered during render because hooks cannot run inside a press handler. It is spread after the
  // save context, so these values win if a key occurs in both. A template without units falls back
  // to 'PCS'.
  const shop = {
    trade: useTrade(),
    defaultUnit: useTemplate().units[0] ?? 'PCS',
    hsnDigits: hsnDigitsOf(useBusiness()),
    inBatches: startsInBatches(profile, prefOn),
  }
  const isAllowed = canDo(useMyBoxes(), BOXES[p.action])
  const live = open && !saved && !declined
  const isEdit = p.action === 'edit_party' || p.action === 'edit_item'
  // An edit also needs a matched target, or there would be no record to change, and a card without
  // rows has nothing to store. Unreadable text is deliberately not part of this: it disables the
  // button further down instead of removing it.
  const canSave =
    p.need.length === 0 && (!isEdit || Boolean(p.target)) && fields.rows.length > 0 && isAllowed
  const known = knownAlready(p)
  // The first unusual price check that has a suggestion. When none is found this is undefined, not
  // null, hence the loose `!= null` where the link is drawn.
  const meant = unusual(p.checks).find(
    ({ field, suggestion }) => field === 'price' && suggestion !== null,
  )?.suggestion

  // Runs the sync through the same `save` as the Save button, so both share one busy flag and one
  // problem line. The callback sets `isDone` on success, and the message waits for the await, so
  // that it is written after the run and not in the middle of it.
  async function sync(): Promise<void> {
    let isDone = false
    const pull = () =>
      syncNow().catch(() => {
        // Replaces whatever went wrong with one readable message. It carries `notHere`, the flag
        // that the Sync now button looks for on the problem.
        throw new GuideSaveError(tr('Could not sync. Check the connection and try again.'), {
          notHere: true,
        })
      })
    await save(
      pull,
      () => {
        isDone = true
      },
      'sync',
    )
    if (isDone) setProblem(tr('Synced. Press Save again.'))
  }

  // Two tests are made of a row: `isMarked` decides whether its error text is shown, `isWrong`
  // whether Save is disabled. A problem with `needsForm` takes Save away altogether.
  return (
    <Card gap={8}>
      <CardTitle>{titleOf(p)}</CardTitle>
      {known && <Words tone="warning">{known}</Words>}
      {p.need.length > 0 && <Words>{say}</Words>}
      {fields.rows.map((row) => (
        <DraftField
          key={row.key}
          row={row}
          typed={fields.typed[row.key]}
          isWrong={fields.isMarked(row)}
          live={live}
          onType={(text) => fields.type(row, text)}
          onLeave={() => fields.leave(row)}
        />
      ))}
      {p.action === 'edit_item' && p.changes.hsnCode !== undefined && (
        <Words tone="quiet">{tr('The GST rate follows the HSN.')}</Words>
      )}
      <OddValues checks={p.checks} />
      {live && p.action === 'edit_item' && meant != null && (
        <Link
          label={trf('Did you mean {0}?', money(meant))}
          onPress={() => {
            // The typed text has to go first. A field shows what was typed ahead of the row's own
            // value, so the suggested price would stay hidden behind the old typing.
            fields.forget('sellingPricePaise')
            onSuggest(meant)
          }}
        />
      )}
      {!isAllowed && (
        <Words tone="warning">
          {tr('Your login cannot do this. Ask the owner for the box under Team.')}
        </Words>
      )}
      {live && problem && (
        <Words alert tone="danger">
          {problem.text}
        </Words>
      )}
      <Outcome saved={saved} declined={declined} />
      {live && (
        <>
          <CardFoot
            busy={busy}
            onDecline={onDecline}
            hint={canSave && tr('Nothing is saved until you press Save.')}
          >
            {canSave && !problem?.needsForm && (
              <SaveBtn
                flex={1}
                label={tr('Save')}
                busy={busy}
                disabled={busy || fields.rows.some(fields.isWrong)}
                onPress={() =>
                  void save((context) => saveDraft(p, { ...context, ...shop }), onSaved)
                }
              />
            )}
            {problem?.notHere && (
              <Btn
                flex={1}
                kind="ghost"
                label={tr('Sync now')}
                disabled={busy}
                onPress={() => void sync()}
              />
            )}
          </CardFoot>
          {!isEdit && (
            <Link label={tr('Open the form')} disabled={busy} onPress={() => onOpenForm(p)} />
          )}
        </>
      )}
    </Card>
  )
}
