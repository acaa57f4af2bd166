/*
 * Lists credit notes under status chips, one row for each, with a menu of actions on the right.
 * The notes arrive as a load state and the chosen status as a prop, so this component keeps only
 * the number of rows to draw. Taps go back through the callbacks, and the parent decides what
 * opens.
 */
import { formatPaise } from '#/billing/units'
import { getLang, tr } from '#/i18n/tr'
import { DocActions } from '#/sell/issued/share/DocActions'
import { useTemplate } from '#/trade/useTemplate'
import { returnReasonWords } from '#/trade/rules/reasons'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { LoadState } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'
import type { CreditNote } from '#/documents/sales/client'
import type { NoteStatus } from '#/documents/sales/notes/client'
import { buyerName } from '#/documents/sales/rules/partyName'
import { docOfNote, tagOfNote } from './noteDoc'

export type Shown = 'ALL' | NoteStatus

interface CreditListProps {
  /**
   * Drawn as they come: the chips do not filter here, so the owner must supply notes that match
   * shown.
   */
  notes: LoadState<readonly CreditNote[]>
  shown: Shown
  onShow: (shown: Shown) => void
  /**
   * A tap on the row passes edit as false; true comes from the menu alone, and there just for a
   * draft.
   */
  onOpen: (id: string, edit: boolean) => void
  onNew: () => void
}

const FIRST_ROWS = 50

export function CreditList({ notes, shown, onShow, onOpen, onNew }: CreditListProps) {
  const { words } = useTemplate()
  // Data in hand outranks the other states: loading and error reach ScreenState only while data is
  // absent, so a failed reload leaves the earlier rows standing.
  const { data, error, loading, reload } = notes
  // With 120 notes and a limit of 50, the first 50 are drawn and the button follows; with exactly
  // 50 there is no button.
  const [most, showMore] = useGrowing(shown, FIRST_ROWS)
  return (
    <>
      <Chips<Shown>
        options={[
          ['ALL', tr('All')],
          ['DRAFT', tr('Draft')],
          ['ISSUED', tr('Issued')],
          ['CANCELLED', tr('Cancelled')],
        ]}
        value={shown}
        onChange={onShow}
      />
      <ScreenState
        loading={loading && !data}
        error={data ? undefined : error}
        onRetry={() => void reload()}
        skeletonRows={4}
        isEmpty={data?.length === 0}
        empty={{
          title: tr(words.noReturns),
          body: tr(words.noReturnsBody),
          actionLabel: tr(words.newReturn),
          onAction: onNew,
        }}
      >
        {data?.slice(0, most).map((note) => (
          <DocRow
            key={note.id}
            title={buyerName(note)}
            sub={[
              note.creditNoteNumber ?? tr('Not numbered yet'),
              fmtDay(note.creditNoteDate),
              returnReasonWords(note.reason, getLang()),
            ].join(' · ')}
            amount={formatPaise(note.totalPaise)}
            tag={tagOfNote(note.status)}
            onPress={() => onOpen(note.id, false)}
            right={
              <DocActions
                variant="dots"
                doc={docOfNote(note)}
                onEdit={note.status === 'DRAFT' ? () => onOpen(note.id, true) : undefined}
              />
            }
          />
        ))}
        {data && data.length > most && (
          <Btn kind="ghost" label={tr('Show more')} onPress={showMore} />
        )}
      </ScreenState>
    </>
  )
}
