/*
 * Holds what the cloth roll register has in hand: the chosen status, the search and the open
 * sheet. The first two go down to `RollList`, and a press on a roll there comes back as a new
 * `open` value. As one value decides the sheet, the menu leads to the cut by replacing itself,
 * with the same roll carried along. The settings are loaded apart and feed the rules sheet and the
 * closing note.
 */
import { useState } from 'react'
import { useNews } from '#/desks/kit/news'
import { TextBox } from '#/desks/kit/TextBox'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { getWholesaleSettings } from '../client'
import type { ClothRoll, WholesaleSettings } from '../types'
import { CutSheet } from './CutSheet'
import { ReceiveSheet } from './ReceiveSheet'
import { RollList } from './RollList'
import { RollMenu } from './RollMenu'
import { RulesSheet } from './RulesSheet'

/**
 * Only the menu and the cut have a roll, so a check on `sheet` is enough for the compiler to let
 * `open.roll` be read.
 */
type Open = { sheet: 'receive' | 'rules' } | { sheet: 'menu' | 'cut'; roll: ClothRoll }

function roundingOf({ cutStepMetres, cutMode }: WholesaleSettings): string {
  // Compared as a number, so that "0" and "0.000" both count as no rounding. A step of 0.25 with
  // mode UP goes on to read "up to 0.25 m".
  if (Number(cutStepMetres) === 0) return tr('as measured')
  return trf('{0} to {1} m', cutMode === 'UP' ? tr('up') : tr('to the nearest'), cutStepMetres)
}

/** Cloth by the than, taka or roll, each with its own length. */
export function RollsTab() {
  const [status, setStatus] = useState<ClothRoll['status']>('LIVE')
  const [search, setSearch] = useState('')
  const [open, setOpen] = useState<Open | null>(null)
  // Until the settings are there, the button for the rules, their sheet and the closing note are
  // left out. The list of rolls does not wait for them.
  const { data: settings, reload } = useLoad(getWholesaleSettings)
  useNews(reload)
  // Asked for the sake of the USED list: a roll there cannot be cut, so somebody who may not
  // remove either would open a menu with nothing for him. Rolls of the other two lists open it
  // whatever the answer.
  const mayRemove = useMayDo('DELETE /garments/wholesale/rolls')
  const close = () => setOpen(null)
  return (
    <>
      <Chips<ClothRoll['status']>
        options={[
          ['LIVE', tr('Rolls in stock')],
          ['FENT', tr('Remnants (fent)')],
          ['USED', tr('Used up')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <TextBox
        label={tr('Search rolls')}
        example={tr('Roll no., shade or lot')}
        field={{ kind: 'words' }}
        value={search}
        onChange={setSearch}
      />
      <BtnRow>
        <Btn flex={1} label={tr('+ Receive rolls')} onPress={() => setOpen({ sheet: 'receive' })} />
        {settings && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Cut rules')}
            onPress={() => setOpen({ sheet: 'rules' })}
          />
        )}
      </BtnRow>
      <Body dim style={{ marginVertical: 10 }}>
        {tr(
          'Each than or taka has its own length, shade and dye lot. This register does not move item stock: bills do.',
        )}
      </Body>
      <RollList
        status={status}
        search={search}
        onPress={
          // One that is used up can only be removed.
          status !== 'USED' || mayRemove ? (roll) => setOpen({ sheet: 'menu', roll }) : undefined
        }
      />
      {settings && (
        <Body dim>
          {trf(
            'A roll with less than {0} m left is a remnant. Cuts are rounded {1}.',
            settings.fentBelowMetres,
            roundingOf(settings),
          )}
        </Body>
      )}
      {open?.sheet === 'menu' && (
        <RollMenu
          roll={open.roll}
          onClose={close}
          onCut={() => setOpen({ sheet: 'cut', roll: open.roll })}
        />
      )}
      {open?.sheet === 'cut' && <CutSheet roll={open.roll} onClose={close} />}
      {open?.sheet === 'receive' && <ReceiveSheet onClose={close} />}
      {open?.sheet === 'rules' && settings && <RulesSheet settings={settings} onClose={close} />}
    </>
  )
}
