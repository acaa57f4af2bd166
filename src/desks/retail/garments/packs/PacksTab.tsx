/*
 * Lists the packs and sets and runs the sheets that act on them. One state value says which sheet
 * is open and for which bundle. Pressing a row opens the menu; its first two buttons replace that
 * value with the use or the edit sheet, and its third asks before it deletes. The new button goes
 * straight to the edit sheet.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Lines } from '#/desks/kit/Lines'
import { Menu } from '#/desks/kit/Menu'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { deleteBundle, listBundles } from '../client'
import type { GarmentBundle } from '../types'
import { BundleSheet } from './BundleSheet'
import { piecesText, UsePackSheet } from './UsePackSheet'

/**
 * One value for all sheets means that two can never be open together. A null bundle is possible
 * for edit alone, where it stands for a new one; menu and use need a bundle that exists, and the
 * type enforces it.
 */
type Open =
  | { sheet: 'menu' | 'use'; bundle: GarmentBundle }
  | { sheet: 'edit'; bundle: GarmentBundle | null }

/** Mixes of sizes or parts that are bought and sold as one. */
export function PacksTab() {
  const bundles = useLoad(listBundles)
  // Holds the bundle object that was pressed, not its id, so an open sheet keeps showing that
  // object even if the list is loaded again.
  const [open, setOpen] = useState<Open | null>(null)
  const close = () => setOpen(null)
  return (
    <>
      <Btn
        label={tr('+ New pack or set')}
        onPress={() => setOpen({ sheet: 'edit', bundle: null })}
      />
      <Body dim style={{ marginVertical: 10 }}>
        {tr(
          'A size-run pack (for example S1 M2 L2 XL1) is bought and sold as one and broken into sizes; a set (kurta + palazzo + dupatta) into its parts. Stock stays on the sizes and parts.',
        )}
      </Body>
      <Answer load={bundles}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No packs or sets yet.')}
            lineOf={(bundle) => ({
              title: bundle.name,
              sub: piecesText(bundle.lines),
              right: dotted([
                bundle.kind === 'PACK' ? tr('Size-run pack') : tr('Garment set'),
                String(bundle.pieces),
              ]),
              // The line above the press shows one pack: piecesText runs with its default of 1, so
              // quantities 1, 2, 2 and 1 appear as they are, and the pieces of such a pack come to
              // 6.
              onPress: () => setOpen({ sheet: 'menu', bundle }),
            })}
          />
        )}
      </Answer>
      {open?.sheet === 'menu' && (
        <BundleMenu bundle={open.bundle} onClose={close} onOpen={setOpen} />
      )}
      {open?.sheet === 'use' && <UsePackSheet bundle={open.bundle} onClose={close} />}
      {open?.sheet === 'edit' && <BundleSheet bundle={open.bundle} onClose={close} />}
    </>
  )
}

interface BundleMenuProps {
  bundle: GarmentBundle
  onClose: () => void
  /**
   * Takes the whole next state. The menu disappears because it is replaced, so its buttons need
   * not call onClose first.
   */
  onOpen: (next: Open) => void
}

const BundleMenu = ({ bundle, onClose, onOpen }: BundleMenuProps) => (
  <Menu title={bundle.name} onClose={onClose}>
    <Btn label={tr('Sell or buy')} onPress={() => onOpen({ sheet: 'use', bundle })} />
    <Btn kind="ghost" label={tr('Edit')} onPress={() => onOpen({ sheet: 'edit', bundle })} />
    <DeedButton
      kind="danger"
      label={tr('Remove')}
      title={bundle.name}
      asks={tr('Remove this pack or set?')}
      sends={`DELETE /garments/wholesale/bundles/${bundle.id}`}
      doing={tr('change packs and sets')}
      send={(keyed) => deleteBundle(bundle.id, keyed)}
    />
  </Menu>
)
