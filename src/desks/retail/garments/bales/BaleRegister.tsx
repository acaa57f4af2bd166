/*
 * Lists the bales of one filter and opens one sheet at a time over them: a bale's menu, the form
 * that packs or edits, or the form that sends. The filter, the loaded list and the picks arrive
 * through `bales` and are owned by the parent; only the open sheet is state of this component. A
 * tap on a row opens the menu, where the bale can be picked, and the picked bales then go to
 * SendSheet together.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import type { Bale, BaleStatus } from '../types'
import { BaleMenu } from './BaleMenu'
import { BaleSheet } from './BaleSheet'
import { SendSheet } from './SendSheet'
import type { BaleFilter, usePickedBales } from './usePickedBales'

/**
 * One value stands for whichever sheet is open, so two can't be open at once. In `edit` a null
 * bale means a new one, while `menu` needs a bale that exists.
 */
type Open = { sheet: 'send' } | { sheet: 'menu'; bale: Bale } | { sheet: 'edit'; bale: Bale | null }

/**
 * The Record type makes the compiler demand a label for each status, so a new BaleStatus can't be
 * forgotten here. The labels are handed to `trc` when they are drawn.
 */
const STATES: Readonly<Record<BaleStatus, string>> = {
  PACKED: trk('Waiting to go out'),
  DISPATCHED: trk('On the way'),
  DELIVERED: trk('Delivered'),
}

/**
 * OPEN is a filter and not a status a bale can have, so it brings its own label; the others reuse
 * STATES.
 */
const FILTERS: readonly (readonly [BaleFilter, string])[] = [
  ['OPEN', trk('Packed and on the way')],
  ['PACKED', STATES.PACKED],
  ['DISPATCHED', STATES.DISPATCHED],
  ['DELIVERED', STATES.DELIVERED],
]

/** Metres and pieces stand beside each other, and are never added up. */
const aboutOf = (bale: Bale): string =>
  dotted([
    bale.totals.map(({ quantity, unit }) => `${quantity} ${unit}`).join(' + '),
    bale.invoiceNumber,
    bale.godownName,
    bale.lrNo,
    bale.transporterName,
    bale.notes,
  ])

/** Bales that were packed, sent and delivered. */
export function BaleRegister({ bales }: { bales: ReturnType<typeof usePickedBales> }) {
  const { filter, setFilter, load, picked, toggle, clear } = bales
  const [open, setOpen] = useState<Open | null>(null)
  const close = () => setOpen(null)
  const shown = FILTERS.find(([key]) => key === filter)?.[1]
  // Compares ids, so the answer also holds when the picked bale and the listed one are two objects
  // for the same record.
  const isPicked = ({ id }: Bale) => picked.some((bale) => bale.id === id)
  return (
    <>
      <Filters chosen={[shown && trc('bale', shown)]}>
        <Chips<BaleFilter>
          options={FILTERS.map(([key, label]) => [key, trc('bale', label)] as const)}
          value={filter}
          onChange={setFilter}
        />
      </Filters>
      <BtnRow>
        <Btn
          flex={1}
          label={tr('+ Pack a bale')}
          onPress={() => setOpen({ sheet: 'edit', bale: null })}
        />
        <Btn
          flex={1}
          kind="ghost"
          label={trf('Send {0} on an LR', picked.length)}
          disabled={picked.length === 0}
          onPress={() => setOpen({ sheet: 'send' })}
        />
      </BtnRow>
      <View style={{ height: 12 }} />
      <Answer load={load}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No bales here.')}
            lineOf={(bale) => ({
              title: dotted([bale.baleNo, bale.buyerName]),
              sub: aboutOf(bale),
              right: isPicked(bale) ? tr('Picked to send') : trc('bale', STATES[bale.status]),
              // The sheet keeps the bale object that was tapped; a later reload of the list does
              // not replace it in an open menu.
              onPress: () => setOpen({ sheet: 'menu', bale }),
            })}
          />
        )}
      </Answer>
      {open?.sheet === 'menu' && (
        <BaleMenu
          bale={open.bale}
          isPicked={isPicked(open.bale)}
          onPick={() => {
            // The same call picks and unpicks; the menu then closes, and the row and the count on
            // the send button show the result.
            toggle(open.bale)
            close()
          }}
          onEdit={() => setOpen({ sheet: 'edit', bale: open.bale })}
          onClose={close}
        />
      )}
      {open?.sheet === 'edit' && <BaleSheet bale={open.bale} onClose={close} />}
      {open?.sheet === 'send' && <SendSheet bales={picked} onSent={clear} onClose={close} />}
    </>
  )
}
