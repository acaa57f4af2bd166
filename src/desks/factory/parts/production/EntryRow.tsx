/*
 * Shows one production entry as a card that unfolds when pressed. The row is drawn from the list's
 * own data; the lines that it moved are loaded by Detail once the card is open. An entry still
 * waiting on the phone cannot be unfolded. A posted one can be cancelled from its detail, with a
 * reason.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { Line } from '#/desks/kit/Line'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { cancelProduction, getProduction, type ProductionEntry } from '../../client'
import { kindWord } from '../../rules/words'
import { withUnit } from '#/desks/kit/rules/withUnit'

/** One entry; what it moved opens under it. */
export function EntryRow({ entry }: { entry: ProductionEntry }) {
  // Held by each row for itself, so several entries can stand open at once.
  const [isOpen, setOpen] = useState(false)
  const { number, productName, quantity, unit, producedOn, batchNo, status } = entry
  // Looked at before isWaiting when the tag is chosen: a cancelled entry is tagged Cancelled
  // whether it has a number or not.
  const isCancelled = status === 'CANCELLED'
  // The number tells whether the entry has been through, not the status: a waiting entry carries
  // the same Posted label and differs in its tone and the words under it.
  const isWaiting = number === ''
  // While the entry waits, onPress is undefined. Detail is therefore not opened for it, and
  // getProduction is not called for an entry that has yet to be numbered.
  return (
    <Card>
      <Line
        first
        title={dotted([number, productName])}
        sub={dotted([
          withUnit(quantity, unit),
          fmtDay(producedOn),
          batchNo && trf('Batch {0}', batchNo),
        ])}
        tag={
          isCancelled
            ? { label: tr('Cancelled'), tone: 'off' }
            : { label: tr('Posted'), tone: isWaiting ? 'wait' : 'done' }
        }
        onPress={isWaiting ? undefined : () => setOpen(!isOpen)}
      />
      {isWaiting && (
        <Words>
          {tr(
            'Saved on this phone. It is numbered and the stock moves when the connection returns.',
          )}
        </Words>
      )}
      {isOpen && <Detail id={entry.id} />}
    </Card>
  )
}

/**
 * Mounted while the card is open, so a long list does not call getProduction for every row in it,
 * just for those that are pressed.
 */
function Detail({ id }: { id: string }) {
  const load = useLoad(() => getProduction(id), [id])
  // The cancel button goes by the status that was just loaded, not by the one in the row, which
  // may be older. Every line is shown with its kind in front, since the same material can be
  // listed both as used and as wasted.
  return (
    <Answer load={load} rows={2}>
      {({ lines, status, cancelReason, expDate, notes }) => (
        <>
          {lines.map((line) => (
            <KV
              key={line.id}
              label={dotted([kindWord(line.kind), line.name])}
              value={withUnit(line.quantity, line.unit)}
            />
          ))}
          {expDate ? <KV label={tr('Expiry')} value={fmtDay(expDate)} /> : null}
          {notes ? <Words>{notes}</Words> : null}
          {cancelReason ? <Words>{trf('Cancelled: {0}', cancelReason)}</Words> : null}
          {status === 'POSTED' && (
            <View style={{ marginTop: 10 }}>
              <CancelWithReason
                sends={`POST /manufacturing/production/${id}/cancel`}
                label={tr('Cancel this entry')}
                question={tr(
                  'Why is this production entry cancelled? Every stock move is put back.',
                )}
                least={3}
                most={240}
                doing={tr('post production')}
                send={(reason, keyed) => cancelProduction(id, reason, keyed)}
              />
            </View>
          )}
        </>
      )}
    </Answer>
  )
}
