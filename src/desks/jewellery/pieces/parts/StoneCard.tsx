/*
 * Shows one stone with its facts and offers the moves that its status allows. A stone in stock
 * opens a form to set, sell, return or remove it; a set one can only be taken out of its piece,
 * which puts it back in stock; a sold or returned one has no action. The moves share one request
 * and differ in the status they send, while removal is a request of its own. The words for a
 * status are exported, so that other parts name it in the same way.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { tr, trc, trk } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { getOrnamentTagByNo } from '#/desks/jewellery/tags/client'
import { moveStone, removeStone, type Stone } from '../client'
import { NEW_STONE } from '../rules/boxes'

/**
 * Holds keys, not finished words: trk marks them here, and tr turns them into words on each call
 * of stoneStatus. The Record type makes a status without an entry a compile error.
 */
const STATUS: Readonly<Record<Stone['status'], string>> = {
  IN_STOCK: trk('In stock'),
  SET: trk('Set in a piece'),
  SOLD: trk('Sold'),
  RETURNED: trk('Returned to supplier'),
}

export const stoneStatus = (status: Stone['status']): string => tr(STATUS[status])

/**
 * The choices of the form for a new stone are pairs of kind and label, and the label is found by
 * its kind. A kind that is not among them reads 'Other stone'.
 */
const kindText = (kind: string): string =>
  tr(NEW_STONE.kind.words.find(([one]) => one === kind)?.[1] ?? trk('Other stone'))

/** One stone of the register, and where it can go from there. */
export function StoneCard({ stone, mayWrite }: { stone: Stone; mayWrite: boolean }) {
  const { id, kind, shape, carats, pieces, colour, clarity, cut, lab, certNo, costPaise } = stone
  const { status, invoiceNumber, tagNo } = stone
  const doing = tr('keep the stones')
  // Empty facts are filtered out when shown. The lab appears only together with a certificate
  // number, and a number without a lab stands alone. The cost is tested against null, so a cost of
  // 0 is still formatted and not mistaken for an unknown one.
  const facts = [
    `${pieces} ${tr('Pieces')}`,
    colour,
    clarity,
    cut,
    certNo && [lab, certNo].filter(Boolean).join(' '),
    costPaise !== null && formatPaise(costPaise),
    stone.notes,
  ]
  // The form is false, and so absent, unless the stone is in stock and the user may write.
  return (
    <Entry
      item={stone}
      name={[kindText(kind), shape].filter(Boolean).join(' · ')}
      what={`${carats} ${tr('Carats')}`}
      label={tr('Set, sold or returned')}
      form={mayWrite && status === 'IN_STOCK' && <MoveStone stone={stone} />}
    >
      <Body dim>{facts.filter(Boolean).join(' · ')}</Body>
      <Body dim>{[stoneStatus(status), tagNo, invoiceNumber].filter(Boolean).join(' · ')}</Body>
      {mayWrite && status === 'SET' && (
        <BtnRow>
          <DeedButton
            label={tr('Take out of the piece')}
            sends={`POST /jewellery/stones/${id}/status`}
            doing={doing}
            send={(keyed) => moveStone(id, { status: 'IN_STOCK' }, keyed)}
          />
        </BtnRow>
      )}
    </Entry>
  )
}

/**
 * The chip chooses between setting and selling, and the main button carries out that choice.
 * Returning and removing ignore both the chip and the text, but each puts a question to the user.
 */
function MoveStone({ stone: { id } }: { stone: Stone }) {
  const [to, setTo] = useState<'SET' | 'SOLD'>('SET')
  const [text, setText] = useState('')
  // Required as a tag number for SET and optional as a bill number for SOLD. When it is empty, a
  // sale is sent without an invoiceNumber.
  const typed = text.trim()
  const sends = `POST /jewellery/stones/${id}/status` as const
  const doing = tr('keep the stones')
  const words =
    to === 'SET' ? tr('Tag no. of the piece the stone is set in') : tr('Bill no. (optional)')
  // Setting takes two steps, because the server wants the id of the tag and the user types its
  // number. The tag is looked up first, and if that fails, moveStone is not called and the stone
  // keeps its status.
  return (
    <>
      <Chips
        options={[
          ['SET', tr('Set in a piece')],
          ['SOLD', tr('Sold')],
        ]}
        value={to}
        onChange={setTo}
      />
      <Input
        placeholder={words}
        aria-label={words}
        autoCapitalize="characters"
        value={text}
        onChangeText={(next) => setText(next.toUpperCase())}
      />
      <BtnRow>
        <DeedButton
          kind="primary"
          label={stoneStatus(to)}
          disabled={to === 'SET' && typed === ''}
          sends={sends}
          doing={doing}
          send={async (keyed) =>
            to === 'SET'
              ? moveStone(id, { status: to, tagId: (await getOrnamentTagByNo(typed)).id }, keyed)
              : moveStone(id, { status: to, ...(typed && { invoiceNumber: typed }) }, keyed)
          }
        />
      </BtnRow>
      <BtnRow>
        <DeedButton
          label={trc('stone', 'Return')}
          asks={tr('Return this stone to the supplier?')}
          sends={sends}
          doing={doing}
          send={(keyed) => moveStone(id, { status: 'RETURNED' }, keyed)}
        />
        <DeedButton
          kind="danger"
          label={tr('Remove')}
          asks={tr('Take this stone out of the register? Use this only for a wrong entry.')}
          sends={`DELETE /jewellery/stones/${id}`}
          doing={doing}
          send={(keyed) => removeStone(id, keyed)}
        />
      </BtnRow>
    </>
  )
}
