/*
 * Packs a new bale or changes an existing one through a single form. BaleSheet reads the
 * remembered godown and passes it to BaleForm, which fills the fields from the bale, if there is
 * one, and turns their values back into the body that saveBale sends. The bill hangs on the buyer:
 * bills are offered only once there is a buyer, and another buyer drops the chosen bill.
 */
import { PartyField } from '#/desks/kit/PartyField'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { type GodownChoice, useGodownChoice } from '#/masters/stock/useGodownChoice'
import type { Product } from '#/store/records/Product'
import { saveBale } from '../client'
import { GoodsField } from '../parts/GoodsField'
import type { PickedGoods } from '../rules/goods'
import { DEFAULT_UNIT } from '../rules/quantity'
import type { Bale } from '../types'
import { BillChips } from './BillChips'
import { BALE } from './boxes'
import { GodownField } from './GodownField'

interface BaleSheetProps {
  /** Null for a new one. */
  bale: Bale | null
  onClose: () => void
}

/** Packs a bale for a buyer. */
export function BaleSheet({ bale, onClose }: BaleSheetProps) {
  const godown = useGodownChoice('bale')
  return (
    <FormSheet
      title={bale ? `${tr('Edit bale')} · ${bale.baleNo}` : tr('Pack a bale')}
      onClose={onClose}
    >
      <BaleForm bale={bale} kept={godown} />
    </FormSheet>
  )
}

/**
 * Turns stored lines into what GoodsField edits: `description` becomes `name`, and a missing
 * product id becomes null. `send` below makes the opposite change, so a field added to one belongs
 * in the other too.
 */
const rowsOf = ({ lines }: Bale): PickedGoods[] =>
  lines.map(({ productId, description, quantity, unit }) => ({
    productId: productId ?? null,
    name: description,
    quantity,
    unit,
  }))

/** An item that has not reached the server yet is known by its name. */
const take = async ({ serverId, name, unit }: Product): Promise<PickedGoods> => ({
  productId: serverId,
  name,
  quantity: '1',
  unit: unit.trim() || DEFAULT_UNIT,
})

function BaleForm({ bale, kept }: Pick<BaleSheetProps, 'bale'> & { kept: GodownChoice }) {
  // A bale that is changed lies where it was packed, whatever was chosen last.
  const placeOf = (godownId: string | null) => godownId ?? (bale ? null : (kept.godownId ?? null))
  // `sends` and `record` branch on the same bale as the id given to saveBale. A null bale is a
  // POST under the record 'new', and an existing one a PUT to its own path; these have to stay in
  // step.
  const form = useDeskForm({
    sends: bale ? `PUT /garments/wholesale/bales/${bale.id}` : 'POST /garments/wholesale/bales',
    record: bale?.id ?? 'new',
    fields: BALE,
    start: bale ? { ...bale, lines: rowsOf(bale) } : {},
    doing: tr('pack bales'),
    // Optional values are spread in only when they are set, so an absent bill or note is left out
    // of the body instead of being sent as null. The godown goes through `placeOf`, just as the
    // picker's value does: for a new bale with nothing chosen and 'g1' remembered, the picker
    // shows 'g1' and 'g1' is sent.
    send: (_, keyed, { contactId, invoiceId, notes, lines, ...where }) => {
      const godownId = placeOf(where.godownId)
      return saveBale(
        {
          ...(contactId && { contactId }),
          ...(invoiceId && { invoiceId }),
          ...(godownId && { godownId }),
          ...(notes && { notes }),
          lines: (lines ?? []).map(({ productId, name, quantity, unit }) => ({
            ...(productId && { productId }),
            description: name,
            quantity,
            unit,
          })),
        },
        bale?.id ?? null,
        keyed,
      )
    },
    tell: () => tr('Packing list'),
  })
  const buyer = form.of('contactId')
  // The field's value may lack a name, and the bale knows the name of its own buyer only. It is
  // lent while the ids match; without that test another buyer could appear under the old name.
  const knownName = buyer.value?.serverId === bale?.contactId ? (bale?.buyerName ?? '') : ''
  const bill = form.of('invoiceId')
  const godown = form.of('godownId')
  return (
    <>
      <PartyField
        {...buyer}
        value={buyer.value && { ...buyer.value, name: buyer.value.name || knownName }}
        onChange={(party) => {
          // `buyer` was read during this render, so the comparison below still sees the previous
          // buyer after this call. Going from c1 to c2, or to no buyer, clears the bill; picking
          // c1 again keeps it.
          buyer.onChange(party)
          if (party?.serverId !== buyer.value?.serverId) bill.onChange(null)
        }}
        canEmpty
      />
      {buyer.value && (
        <BillChips
          contactId={buyer.value.serverId}
          bale={bale}
          value={bill.value}
          onChange={bill.onChange}
        />
      )}
      <GodownField kept={kept} value={placeOf(godown.value)} onChange={godown.onChange} />
      <GoodsField
        {...form.of('lines')}
        search={tr('Search an item to put in the bale')}
        keyboard="decimal-pad"
        nameOf={({ name, unit }) => `${name} (${unit})`}
        take={take}
      />
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} />
    </>
  )
}
