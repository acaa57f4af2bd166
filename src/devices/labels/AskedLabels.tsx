/*
 * Fetches the labels asked for on the shop floor and hands them to takeAsked, which counts them
 * and gives back those it could not. The button shows only in a shop whose floor tools include the
 * label list.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { listLabels } from '#/sell/till/client'
import { floorToolsFor } from '#/sell/till/rules/floorTools'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import type { Labels } from './useLabels'

/** Counts the labels that somebody between the shelves found missing. */
export function AskedLabels({ takeAsked }: Pick<Labels, 'takeAsked'>) {
  // The hooks stand above the early return, as React needs them called in the same order on every
  // render.
  const hasFloor = floorToolsFor(useTrade(), useSections()).includes('labelList')
  const [busy, setBusy] = useState(false)
  const [message, setMessage] = useState('')
  if (!hasFloor) return null

  // Resolves to the message to show; '' means that every label could be counted.
  const read = async (): Promise<string> => {
    const { items } = await listLabels()
    if (items.length === 0) return tr('Nobody has asked for labels on the shop floor.')
    const left = takeAsked(items)
    return left.length > 0 ? trf('No label can be made for: {0}', left.join(', ')) : ''
  }
  const take = async () => {
    setBusy(true)
    // A failure becomes a message here, so the line that ends busy is still reached.
    setMessage(await read().catch(() => tr('The list of the shop floor needs the internet.')))
    setBusy(false)
  }
  return (
    <>
      <Btn
        kind="ghost"
        label={tr('Asked for on the shop floor')}
        busy={busy}
        onPress={() => void take()}
        style={{ marginBottom: 12 }}
      />
      {message !== '' && <Note whole>{message}</Note>}
    </>
  )
}
