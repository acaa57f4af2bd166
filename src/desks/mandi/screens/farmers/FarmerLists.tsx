/*
 * Draws two lists for one farmer: the lots that still wait for a patti, and the pattis themselves.
 * Both hand their rows to Lines and report a press by id through onOpen, so the caller decides
 * which page follows.
 */
import { formatPaise } from '#/billing/units'
import { Lines } from '#/desks/kit/Lines'
import { LOT_STATE_TAGS } from '#/desks/mandi/rules/lotTags'
import { pattiTag } from '#/desks/mandi/rules/pattiTag'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { lotTitle } from '../pattis/LotPicks'

type Open = (id: string) => void

export const FarmerLots = ({
  lots,
  onOpen,
}: {
  /**
   * Taken from MandiFarmer by its key, so the rows here are checked against the farmer type
   * itself.
   */
  lots: MandiFarmer['lotsToSettle']
  onOpen: Open
}) => (
  <Lines
    title={tr('Lots waiting for a patti')}
    items={lots}
    none={tr('None.')}
    lineOf={(lot) => ({
      title: lotTitle(lot),
      sub: dotted([fmtDay(lot.arrivalDate), `${lot.soldQty} ${lot.unit}`]),
      right: formatPaise(lot.saleValuePaise),
      tag: { label: tr(LOT_STATE_TAGS[lot.status].label), tone: LOT_STATE_TAGS[lot.status].tone },
      onPress: () => onOpen(lot.id),
    })}
  />
)

export const FarmerPattis = ({
  pattis,
  onOpen,
}: {
  pattis: MandiFarmer['pattis']
  onOpen: Open
}) => (
  <Lines
    title={tr('Pattis')}
    items={pattis}
    none={tr('None yet.')}
    lineOf={(patti) => ({
      title: patti.number,
      sub: fmtDay(patti.pattiDate),
      right: formatPaise(patti.netPaise),
      tag: pattiTag(patti),
      // This id is the patti's, while FarmerLots passes a lot's; the two callbacks share a type,
      // so the compiler would not notice a mix-up.
      onPress: () => onOpen(patti.id),
    })}
  />
)
