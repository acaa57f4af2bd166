/*
 * Sends the picked bales out together on one lorry receipt. SendForm begins with the godown that
 * the bales share, offers transporters from the LR book, and posts the ids of all the bales in one
 * request. Once that is saved, the caller is told first and the sheet closes after it.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { dispatchBales, getLrBook } from '../client'
import type { Bale } from '../types'
import { DISPATCH } from './boxes'
import { GodownField } from './GodownField'

interface SendSheetProps {
  /** In the order in which they were picked. */
  bales: readonly Bale[]
  /**
   * The register passes the function that empties its picks.
   */
  onSent: () => void
  onClose: () => void
}

/**
 * Limits the chips only; a transporter beyond these can still be typed, since the chips and the
 * text box edit the same field.
 */
const MOST_OFFERED = 8

/** Sends bales on one lorry receipt. */
export const SendSheet = ({ bales, onSent, onClose }: SendSheetProps) => (
  <FormSheet title={trf('Send {0} on one LR', bales.length)} onClose={onClose}>
    <SendForm bales={bales} onSent={onSent} />
  </FormSheet>
)

/** Bales from several godowns each leave from their own, unless one is chosen for all. */
function commonGodown(bales: readonly Bale[]): string | null {
  // The Set keeps each distinct godown once, and null counts as one of them. Godowns g1, g1 give
  // g1; g1, g2 give null, and so do g1 and null. No bales at all also give null.
  const [first, ...others] = new Set(bales.map(({ godownId }) => godownId))
  return others.length === 0 ? (first ?? null) : null
}

function SendForm({ bales, onSent }: Omit<SendSheetProps, 'onClose'>) {
  // Handed to GodownField so that a choice is remembered. Unlike in BaleForm, the remembered
  // godown is not used as a starting value, which would put bales from several godowns under one.
  const kept = useGodownChoice('bale')
  // Fetched with no range and only for its transporters. Without data there are no chips, and the
  // form works all the same.
  const { data: book } = useLoad(() => getLrBook({}))
  const form = useDeskForm({
    sends: 'POST /garments/wholesale/bales/dispatch',
    record: bales.map(({ id }) => id).join(' '),
    fields: DISPATCH,
    start: { godownId: commonGodown(bales) },
    doing: tr('send bales'),
    send: (receipt, keyed) =>
      dispatchBales({ baleIds: bales.map(({ id }) => id), ...receipt }, keyed),
    tell: () => tr('LR book'),
    onSaved: (_, close) => {
      onSent()
      close()
    },
  })
  const transporter = form.of('transporterName')
  const godown = form.of('godownId')
  const names = book?.transporters.slice(0, MOST_OFFERED) ?? []
  return (
    <>
      <Boxes of={form} names={['lrNo', 'transporterName']} />
      {names.length > 0 && (
        <Chips
          options={names.map((name) => [name, name] as const)}
          value={transporter.value}
          onChange={transporter.onChange}
        />
      )}
      <Boxes of={form} names={['vehicleNo']} />
      <GodownField kept={kept} value={godown.value} onChange={godown.onChange} />
      <Body dim>{tr('This writes the dispatch down. The stock already left on the bill.')}</Body>
      <FormFoot form={form} label={tr('Send')} />
    </>
  )
}
