/*
 * Shows a sheet that can really be closed: it starts open, and both its own close and the button
 * set the same state to false. Nothing here opens it again.
 */
import { useState } from 'react'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { PagePieces } from './PagePieces'

export function OpenSheet() {
  const [open, setOpen] = useState(true)
  return (
    <>
      <PagePieces />
      <Sheet visible={open} title="Opening cash" onClose={() => setOpen(false)}>
        <Body>Count the drawer before the first sale.</Body>
        <Field label="Cash in the drawer" defaultValue="2,000" />
        <Btn label="Start the day" onPress={() => setOpen(false)} />
      </Sheet>
    </>
  )
}
