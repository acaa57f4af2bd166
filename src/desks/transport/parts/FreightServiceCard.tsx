/*
 * Lets the shop choose which of its services new freight bills are made of. The list and the
 * present choice come in one load; a choice is saved at once, and the answer takes the place of
 * what was loaded.
 */
import { useState } from 'react'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { getFreightService, setFreightService } from '../client'

/** Which of the shop's services a freight bill is made of. A shop with one has nothing to choose. */
export function FreightServiceCard() {
  const { data, setData } = useLoad(getFreightService)
  // Only drives the success line under the chips.
  const [isSaved, setSaved] = useState(false)
  const { book } = useBooking<Awaited<ReturnType<typeof setFreightService>>>({
    form: 'freight service',
    why: errText,
    failed: tr('Could not save that choice'),
  })
  const mayChoose = useMayDo('POST /consignment-notes/freight-service')
  // This has to stay below the hooks: React needs the same hooks in the same order on each render,
  // and data is missing on the first.
  if (!mayChoose || !data || data.items.length < 2) return null

  // The old success line goes first, or it would seem to speak of the new choice while that is on
  // its way or after it failed.
  const choose = async (id: string) => {
    setSaved(false)
    // The chip "The oldest one" has '' as its id, which is sent as null. On failure data is left
    // alone, so the chips still show the earlier choice, as their value is read from it.
    const saved = await book((keyed) => setFreightService(id || null, keyed), { replaces: true })
    if (!saved) return
    setData(saved)
    setSaved(true)
  }
  return (
    <Card gap={6}>
      <Words>{tr('Freight bills use this service')}</Words>
      <Chips
        options={[
          ['', tr('The oldest one')],
          ...data.items.map(
            ({ id, name, sacCode }) => [id, dotted([name, sacCode && `SAC ${sacCode}`])] as const,
          ),
        ]}
        value={data.serviceItemId ?? ''}
        onChange={(id) => void choose(id)}
      />
      {isSaved && (
        <Words tone="success">
          {tr('Saved. New freight bills use it; bills already made keep theirs.')}
        </Words>
      )}
    </Card>
  )
}
