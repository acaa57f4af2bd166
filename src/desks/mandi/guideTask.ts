/*
 * Turns an arrival that was told to the assistant into a mandi lot, or into a form that is already
 * filled in. save checks the farmer, the produce and the weight one after the other, looks for the
 * same arrival among today's lots, and only then creates the lot. The first check that fails
 * throws a GuideSaveError with a sentence for the user. For the form, mandiStartOf carries over
 * what could be read and leaves the rest empty.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { todayIso } from '#/billing/calendarDay'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { createMandiLot, listMandiLots } from './client'
import type { ArrivalStart } from './rules/arrivalStart'
import { NO_UNIT } from './rules/lotForm'
import { lotWeightProblem } from './rules/lotRules'
import { sameArrival } from './rules/lots'
import { isProduceHsn } from './rules/produce'
import type { MandiLot, MandiLotBody } from './types/lots'

/**
 * Returns never, and the callers write "return refuse(…)", so TypeScript knows that party, match
 * and item are there in the lines after each check.
 */
const refuse = (sentence: string, needsForm = false): never => {
  throw new GuideSaveError(sentence, { needsForm })
}

/** What was said of an arrival, as far as it can be read. */
export function mandiStartOf({
  party,
  values,
  lines,
}: PreparedTask<'mandi_arrival'>): ArrivalStart {
  // Takes the first line with a known product and skips the others, so the form can open even
  // where save refuses the arrival.
  const line = lines?.find(({ match }) => match)
  const { bags } = values
  return {
    farmer: party ? { id: party.contactId, name: party.name } : null,
    produce: line?.match
      ? { id: line.match.productId, name: line.match.name, unit: line.match.unit ?? '' }
      : null,
    bags: typeof bags === 'number' ? String(bags) : '',
    net: line?.quantity.trim() ?? '',
  }
}

/** A lot of today that looks as if this arrival had been entered already. */
async function enteredBefore(lot: MandiLotBody): Promise<MandiLot | null> {
  try {
    const { items } = await listMandiLots({ day: lot.arrivalDate, contactId: lot.contactId })
    return sameArrival(items, lot)
  } catch {
    // The farmer waits: his lot is not held up by a list that does not come.
    return null
  }
}

export const mandiTasks: GuideTasks<'mandi_arrival'> = {
  mandi_arrival: {
    // The order counts: the checks on what was said come before the product is looked up, and the
    // lot is sent last, so a refusal leaves nothing behind.
    async save(prepared, { online, keyed, isAgain }) {
      needInternet({ online })
      const { party, values, lines = [] } = prepared
      if (!party) return refuse(tr('Say who it is for.'))
      const [line, ...others] = lines ?? []
      // One line without a known product stops the whole arrival, even if the first line is good;
      // otherwise that produce would be dropped without a word.
      if (!line?.match || others.some(({ match }) => !match)) {
        return refuse(tr('Say the produce and its net weight.'), true)
      }
      if (others.length > 0) {
        return refuse(tr('One produce per arrival. Open the form for the others.'), true)
      }
      const { productId, name } = line.match
      const item = await findLocalProduct(productId)
      if (!item) return refuse(trf('Not found: {0}', name), true)
      if (!isProduceHsn(item.hsnCode)) {
        return refuse(
          trf(
            '{0} (HSN {1}) is not farm produce: pick the produce the farmer brought.',
            name,
            item.hsnCode ?? '',
          ),
          true,
        )
      }
      if (!item.unit.trim()) return refuse(trf(NO_UNIT, name), true)
      // Bags that were not told as a number count as 0 here, while the form shows them as an empty
      // box.
      const bags = typeof values.bags === 'number' ? values.bags : 0
      const netQty = line.quantity.trim()
      const problem = lotWeightProblem(netQty, null, bags)
      if (problem) return refuse(tr(problem), true)
      const lot = {
        contactId: party.contactId,
        productId,
        bags,
        netQty,
        arrivalDate: todayIso(),
        moisturePct: '',
        sampleCut: '',
        grade: '',
        tarePerBagGm: 0,
        driverName: '',
        driverPhone: '',
      }
      // The lot of an earlier press, whose answer was lost, is no other one: the same key makes none.
      const before = isAgain ? null : await enteredBefore(lot)
      // Skipped when isAgain is set: the lot of the first press may be in the list by then, and
      // would stop its own repeat.
      if (before) {
        return refuse(
          trf(
            '{0} is already in today with the same bags and weight. Open the form to enter it again.',
            before.label,
          ),
          true,
        )
      }
      // A queued answer has no lot label yet, so the farmer's name is told in its place.
      const saved = await createMandiLot(lot, keyed)
      return isQueued(saved)
        ? { name: party.name, queued: true }
        : { name: saved.label, queued: false }
    },
    screen: () => ({ name: 'mandi' }),
    form: (prepared) => ({ name: 'mandi', start: mandiStartOf(prepared) }),
  },
}
