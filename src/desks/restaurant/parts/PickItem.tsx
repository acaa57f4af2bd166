/*
 * Shows a sheet in which one product is found by typing part of its name and pressing its row. The
 * typed text is the only state kept here, and both closing and picking empty it, so no old search
 * is left for the next opening.
 */
import { useState } from 'react'
import { nameText, searchText } from '#/billing/searchText'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Field } from '#/ui/page/Field'
import { Row } from '#/ui/page/Row'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'

/**
 * Cuts the matches, not the products: a 61st match appears only once more letters narrow the
 * search.
 */
const MOST = 60

interface PickItemProps<Item> {
  visible: boolean
  title: string
  products: readonly Item[]
  onPick: (product: Item) => void
  onClose: () => void
}

/** One item of a list, found by its name. */
export function PickItem<Item extends { id: string; name: string }>({
  visible,
  title,
  products,
  onPick,
  onClose,
}: PickItemProps<Item>) {
  const [search, setSearch] = useState('')
  const wanted = searchText(search.trim())
  const found = products.filter(({ name }) => nameText(name).includes(wanted))
  const close = () => {
    setSearch('')
    onClose()
  }
  return (
    <Sheet tall visible={visible} title={title} onClose={close}>
      <Field label={tr('Find a dish')} value={search} onChangeText={setSearch} />
      <SheetScroll>
        {found.slice(0, MOST).map((product, at) => (
          <Row
            key={product.id}
            first={at === 0}
            onPress={() => {
              // Picking does not call onClose; the sheet hides when the caller changes visible.
              setSearch('')
              onPick(product)
            }}
          >
            <Body strong>{product.name}</Body>
          </Row>
        ))}
      </SheetScroll>
    </Sheet>
  )
}
