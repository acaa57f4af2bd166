/*
 * Turns a number of packs into the lines of a sales bill or a purchase bill. Both buttons go
 * through use, which checks the number, has the server expand the bundle and passes the resulting
 * lines to sell or buy. Those close this sheet and open the bill with its lines filled in. The
 * preview under the box is worked out on the phone from the bundle, while the bill takes the
 * server's lines.
 */
import { useState } from 'react'
import { useDesk } from '#/desks/kit/Desk'
import { Err } from '#/desks/kit/Err'
import { itemsOnPhone } from '#/desks/kit/itemsOnPhone'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Body } from '#/ui/page/Body'
import { useAsking } from '#/ui/page/useAsking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { expandBundle } from '../client'
import { Offline } from '../parts/Offline'
import type { BundleLine, GarmentBundle } from '../types'

interface UsePackSheetProps {
  bundle: GarmentBundle
  onClose: () => void
}

/** 1 to 9999; null for anything else. */
const packsIn = (text: string): number | null =>
  /^\d{1,4}$/.test(text.trim()) ? Number(text) || null : null

/**
 * Multiplies each quantity by the packs: M with 2 in a pack and 3 packs gives M × 6.
 */
export const piecesText = (lines: readonly BundleLine[], packs = 1): string =>
  lines.map(({ name, quantity }) => `${name} × ${quantity * packs}`).join(', ')

/** Opens a bill with the pieces of so many packs. It is saved there, or not at all. */
export function UsePackSheet({ bundle, onClose }: UsePackSheetProps) {
  const { open } = useDesk()
  const [typed, setTyped] = useState('1')
  const [problem, setProblem] = useState('')
  const opening = useAsking(tr('change packs and sets'))
  const { busy } = opening
  const unopened = opening.problem && `${tr('Could not open the bill')}: ${opening.problem}`
  // Worked out from the text on each render: '12' gives 12, while '0', '1.5' and an empty box give
  // null, which hides the preview and makes use stop with a message.
  const packs = packsIn(typed)

  // A sale needs the items themselves from the phone. If they are not all found, the sheet stays
  // open with the reason, so the number typed is not lost.
  const sell = async (lines: readonly BundleLine[]) => {
    const found = await itemsOnPhone(lines)
    if (!found) {
      setProblem(tr('Some of these items are not on this phone yet. Sync and try again.'))
      return
    }
    onClose()
    open({ name: 'newInvoice', cart: { customerId: null, lines: found } })
  }
  // A purchase bill is given ids, names and quantities as text, so nothing is looked up on the
  // phone first.
  const buy = (lines: readonly BundleLine[]) => {
    onClose()
    open({
      name: 'newPurchaseBill',
      guide: {
        lines: lines.map(({ productId, name, quantity }) => ({
          productId,
          description: name,
          quantity: String(quantity),
        })),
      },
    })
  }
  async function use(go: (lines: readonly BundleLine[]) => unknown) {
    if (packs === null) {
      setProblem(tr('Enter how many packs'))
      return
    }
    // Clears the older message first, because problem hides unopened where both are shown.
    setProblem('')
    // Expanding and opening run inside one ask. The result of go is returned, so the promise also
    // covers the lookup that sell makes.
    await opening.ask(async () => go((await expandBundle(bundle.id, packs)).lines))
  }
  return (
    <Sheet visible title={bundle.name} onClose={onClose}>
      <TextBox
        label={tr('How many packs')}
        field={{ kind: 'whole', most: 4 }}
        value={typed}
        onChange={(text) => {
          setTyped(text)
          setProblem('')
        }}
      />
      {packs !== null && (
        <Body dim>
          {trf('{0} pieces: {1}', bundle.pieces * packs, piecesText(bundle.lines, packs))}
        </Body>
      )}
      <Body dim>
        {tr(
          'The bill opens with one line per size or part. Check it, then press Save there yourself.',
        )}
      </Body>
      <Offline />
      <Err text={problem || unopened} />
      <BtnRow>
        <Btn flex={1} label={tr('Sell on a bill')} busy={busy} onPress={() => void use(sell)} />
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Buy on a purchase bill')}
          busy={busy}
          onPress={() => void use(buy)}
        />
      </BtnRow>
    </Sheet>
  )
}
