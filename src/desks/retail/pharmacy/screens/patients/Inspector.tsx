/*
 * Searches for a medicine and opens its inspector page under the list. Two pieces of state work
 * together: the search text drives the load, and the open id both narrows the list to one line and
 * decides which page is drawn. Pressing the open line again clears the id, which brings the other
 * medicines back.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { findInspectorMedicine, type InspectedMedicine } from '#/desks/retail/pharmacy/care/client'
import { MoreFound } from '#/desks/retail/pharmacy/parts/MoreFound'
import { SearchBox } from '#/desks/retail/pharmacy/parts/SearchBox'
import { InspectorPage } from './InspectorPage'

/** Finds the medicine that the drug inspector asks about. */
export function Inspector() {
  const [asked, setAsked] = useState('')
  // Null means that no page is open. Only one medicine can be open at a time.
  const [openId, setOpenId] = useState<string | null>(null)
  // The loader is passed even while the text is empty, so the list is asked for before anything is
  // typed.
  const load = useLoad(() => findInspectorMedicine(asked), [asked])
  // Its page stands right under it, and not below a hundred others.
  const shownOf = (all: readonly InspectedMedicine[]) =>
    openId === null ? all : all.filter(({ id }) => id === openId)
  return (
    <>
      <Body strong>{tr('Drug inspector page')}</Body>
      <Body dim>
        {tr(
          'Pick a medicine to get one page with its batches, the distributor of each, every purchase and every sale. Print it or save it for the drug inspector.',
        )}
      </Body>
      <SearchBox
        value={asked}
        onAsk={(text) => {
          setAsked(text)
          // A new search must close the open page. If the old id stayed and were not in the new
          // answer, the filter would leave no line to press, and 'No medicine found.' would not
          // show either, since it looks at the unfiltered items.
          setOpenId(null)
        }}
        placeholder={tr('Medicine name or salt')}
      />
      <Answer load={load}>
        {({ items, total }) => (
          <Card>
            {items.length === 0 && <Body>{tr('No medicine found.')}</Body>}
            {shownOf(items).map(({ id, name, salt, schedule, quantityOnHand }, at) => (
              <Line
                key={id}
                first={at === 0}
                title={name}
                sub={dotted([salt, schedule && trf('Schedule {0}', schedule)])}
                right={quantityOnHand}
                onPress={() => setOpenId((now) => (now === id ? null : id))}
              />
            ))}
            {openId === null ? (
              <MoreFound shown={items.length} total={total} />
            ) : (
              <Body dim>{tr('Press it again to see the other medicines.')}</Body>
            )}
          </Card>
        )}
      </Answer>
      {openId !== null && <InspectorPage key={openId} productId={openId} />}
    </>
  )
}
