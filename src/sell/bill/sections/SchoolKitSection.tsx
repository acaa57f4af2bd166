/*
 * Puts the rows of a chosen kit on the bill, asking for sizes on the way. The kit picked in the
 * sheet goes to sizedKit, which can ask about an article; each question is a promise that the size
 * matrix answers with sizes or null. Then kitRows makes the rows, withItemFields completes them,
 * and change adds them in one step.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { kitRows, sizedKit } from '../addons/kits/kitRows'
import { SchoolKitSheet } from '../addons/kits/SchoolKitSheet'
import { withItemFields } from '../addons/line/withItemFields'
import type { Product } from '#/store/records/Product'
import { Chip } from '#/ui/doc/Chip'
import { Words } from '#/ui/Words'
import type { VariantLine } from '../pickers/variants/variantGrid'
import { VariantMatrix } from '../pickers/variants/VariantMatrix'
import type { SchoolKit } from '../rules/kitDiscounts'
import type { SectionProps } from './SectionProps'

/** An article of the kit whose sizes are being chosen. */
interface Asked {
  article: Product
  pieces: string
  /** Null when nothing was. */
  onChosen: (sizes: readonly VariantLine[] | null) => void
}

/** Adds the books of a class with one press. */
export function SchoolKitSection(section: SectionProps) {
  const [isOpen, setOpen] = useState(false)
  const [note, setNote] = useState('')
  const [asked, setAsked] = useState<Asked | null>(null)
  // Renewed after every render, so that addKit, which waits twice, works on the bill as it is by
  // then and not as it was when the kit was pressed.
  const latest = useRef(section)
  useEffect(() => {
    latest.current = section
  })
  const { trade } = section.shop
  if (!trade.ready || !trade.profile.settings.includes('schoolKits')) return null

  const addKit = async (listed: SchoolKit) => {
    const kit = await sizedKit(
      listed,
      (article, pieces) =>
        new Promise((onChosen) => {
          // The promise's own resolver becomes onChosen, so addKit stands still until the matrix
          // is finished or closed.
          setAsked({ article, pieces, onChosen })
        }),
    )
    // Takes the article away from the matrix, also when the kit was given up and nothing is added.
    setAsked(null)
    if (!kit) return
    const made = await kitRows(kit, latest.current)
    // Read only after kitRows is done, since the props may have changed during that wait too.
    const { shop, bill, change } = latest.current
    const rows = made.rows.map((row) => withItemFields(row, shop.trade, bill.day))
    change({ do: 'add', rows })
    setNote(made.note)
  }
  return (
    <View style={styles.column}>
      <Chip label={tr('+ School kit')} onPress={() => setOpen(true)} />
      {note !== '' && <Words>{note}</Words>}
      {isOpen && (
        <SchoolKitSheet onAdd={(kit) => void addKit(kit)} onClose={() => setOpen(false)} />
      )}
      <VariantMatrix
        inShop
        parent={asked?.article ?? null}
        pieces={asked?.pieces}
        onClose={() => asked?.onChosen(null)}
        onDone={(sizes) => asked?.onChosen(sizes)}
      />
    </View>
  )
}

const styles = StyleSheet.create({ column: { alignItems: 'flex-start', gap: 6, marginTop: 8 } })
