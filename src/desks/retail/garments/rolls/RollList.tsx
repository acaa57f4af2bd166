/*
 * Lists the rolls of one status that match the search, below a summary line for each cloth.
 * `listRolls` answers with both lists at once; `clothLine` words the summary, and `stateWord` the
 * end of a roll's line. An empty summary is left out, so the only message for an empty answer is
 * that of the rolls.
 */
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr, trc, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { listRolls } from '../client'
import type { ClothRoll, RollSummary } from '../types'
import { RECEIPT } from './boxes'

/**
 * FENT and USED are told by name; whatever else comes reads as "Open".
 */
const statusWord = ({ status }: ClothRoll): string => {
  if (status === 'FENT') return tr('Remnant')
  return status === 'USED' ? tr('Used up') : trc('cloth', 'Open')
}

/** "Taka · Open" */
const stateWord = (roll: ClothRoll): string => {
  const kind = RECEIPT.unitKind.words.find(([one]) => one === roll.unitKind)
  return dotted([kind && tr(kind[1]), statusWord(roll)])
}

/**
 * The item's own stock stands beside the total of the rolls, and null shows as a dash so that it
 * is not taken for zero. With 3 whole rolls, 4.5 part metres and 64.5 in total, the right side has
 * "3 whole + 4.5 m" and "64.5 m".
 */
const clothLine = (cloth: RollSummary) => ({
  title: cloth.itemName,
  sub: dotted([
    `${tr('Remnants')}: ${cloth.fentRolls}`,
    `${tr('Stock on the item')}: ${cloth.stockMetres === null ? '—' : trf('{0} m', cloth.stockMetres)}`,
  ]),
  right: dotted([
    trf('{0} whole + {1} m', cloth.wholeRolls, cloth.partMetres),
    trf('{0} m', cloth.totalMetres),
  ]),
})

interface RollListProps {
  status: ClothRoll['status']
  search: string
  /** Without it nothing can be done with them. */
  onPress: ((roll: ClothRoll) => void) | undefined
}

/** What there is of each cloth, and its rolls. */
export function RollList({ status, search, onPress }: RollListProps) {
  // Both values the request uses are also listed as what the load depends on; a filter missing
  // there could leave an old list standing.
  const rolls = useLoad(() => listRolls({ status, q: search }), [status, search])
  return (
    <Answer load={rolls}>
      {({ summary, items }) => (
        <>
          {summary.length > 0 && <Lines items={summary} none="" lineOf={clothLine} />}
          <Lines
            items={items}
            none={tr('No rolls here.')}
            lineOf={(roll) => ({
              title: dotted([roll.rollNo, roll.itemName]),
              sub: dotted([roll.shade, roll.dyeLot, roll.supplierName]),
              right: dotted([trf('{0} / {1} m', roll.remaining, roll.length), stateWord(roll)]),
              onPress: onPress && (() => onPress(roll)),
            })}
          />
        </>
      )}
    </Answer>
  )
}
