/*
 * Makes a lorry receipt out of what was said to the assistant, or opens the form with it filled
 * in. Both ways read the prepared words through lrStartOf, so the form shows what the save would
 * have used. The save goes through its checks in order and stops at the first that fails, by
 * throwing; only then is the receipt created.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { todayIso } from '#/billing/calendarDay'
import { paiseToRupeeText } from '#/documents/rules/savedLine'
import { tr, trk } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { vehicleNoProblem } from '#/trade/rules/numberProblems'
import { createLorryReceipt } from './client'
import { freightPayers } from './rules/freightPayers'
import type { LrStart } from './rules/lrBoxes'

/**
 * It throws and never returns. Callers still write "return refuse(...)", because TypeScript does
 * not end the flow at a bare call of this arrow function, and party or freight would not be
 * narrowed below it.
 */
const refuse = (sentence: string, needsForm = false): never => {
  throw new GuideSaveError(sentence, { needsForm })
}

/**
 * Only null and undefined become '': a 0 stays "0".
 */
const textOf = (value: string | number | null | undefined): string => String(value ?? '').trim()

/**
 * Lets a spoken value through only if it is one of the three bases; any other leaves basis out of
 * the start.
 */
const isBasis = (value: unknown): value is 'PAID' | 'TO_PAY' | 'TO_BE_BILLED' =>
  value === 'PAID' || value === 'TO_PAY' || value === 'TO_BE_BILLED'

/** What was said of a new receipt, as far as it can be read. */
export function lrStartOf({ party, values }: PreparedTask<'lr_new'>): LrStart {
  // Freight comes as a number of paise and becomes rupee text for the form's box. A freight of 0
  // is kept, while one that is no number leaves the box empty.
  const { freight, pays } = values
  return {
    consignor: party ? { id: party.contactId, name: party.name } : null,
    consigneeSaid: textOf(values.consignee),
    fromPlace: textOf(values.from),
    toPlace: textOf(values.to),
    vehicleNo: textOf(values.vehicle),
    goods: textOf(values.goods),
    packages: textOf(values.packages),
    weightKg: textOf(values.weight),
    freight: typeof freight === 'number' ? paiseToRupeeText(freight) : '',
    ...(isBasis(pays) && { basis: pays }),
  }
}

/** What was said and cannot be so. */
function problemIn({ vehicleNo, packages = '', weightKg = '' }: LrStart): string | null {
  // The vehicle is checked first, and only one problem is told at a time. Empty packages and
  // weight pass, as both may be left out; "1250.5" is a good weight, "1,250" and "12 kg" are not.
  const ofVehicle = vehicleNoProblem(vehicleNo)
  if (ofVehicle) return ofVehicle
  if (!/^\d{0,7}$/.test(packages)) return trk('Check the number of packages')
  return /^(\d{1,9}(\.\d{1,3})?)?$/.test(weightKg) ? null : trk('Check the weight')
}

export const transportTasks: GuideTasks<'lr_new'> = {
  lr_new: {
    // The consignee and the goods are taken from the second argument, not from what was said:
    // start.consigneeSaid and start.goods serve the form only.
    async save(prepared, { consignee, goods }, { online, keyed, forwardCharge }) {
      needInternet({ online })
      const { party, values } = prepared
      if (!party) return refuse(tr('Say who it is for.'))
      if (!consignee) return refuse(tr('Pick the consignee.'))
      const start = lrStartOf(prepared)
      const { fromPlace = '', toPlace = '', vehicleNo = '', packages, weightKg } = start
      // With no basis said, the freight is to be billed. The default is never PAID, so the check
      // on start.basis below catches every paid receipt.
      const { basis = 'TO_BE_BILLED' } = start
      const { freight } = values
      // A freight of 0 passes, a negative one does not. The typeof test also makes freight a
      // number for the body below.
      if (!fromPlace || !toPlace || typeof freight !== 'number' || freight < 0) {
        return refuse(tr('Say from where, to where and the freight.'), true)
      }
      const goodsDescription = goods.trim()
      if (!goodsDescription) return refuse(tr('Type what goods go.'))
      if (start.basis === 'PAID') {
        return refuse(
          tr('The freight was paid at booking: choose how it was paid on the form.'),
          true,
        )
      }
      const problem = problemIn(start)
      if (problem) return refuse(tr(problem), true)
      // The freight goes as the paise of values, not as the rupee text in start. Packages go as a
      // number and the weight as text, each only if something was said.
      const saved = await createLorryReceipt(
        {
          lrDate: todayIso(),
          consignorContactId: party.contactId,
          consigneeContactId: consignee.id,
          fromPlace,
          toPlace,
          goodsDescription,
          freightPaise: freight,
          paymentBasis: basis,
          ...freightPayers(basis, {}, forwardCharge),
          ...(vehicleNo && { vehicleNo: vehicleNo.toUpperCase() }),
          ...(packages && { packages: Number(packages) }),
          ...(weightKg && { weightKg }),
        },
        keyed,
      )
      // A queued receipt has no number to show yet, so the party's name stands in for it.
      return isQueued(saved)
        ? { name: party.name, queued: true }
        : { name: saved.number, queued: false }
    },
    screen: () => ({ name: 'lorryReceipts' }),
    form: (prepared) => ({ name: 'lorryReceipts', start: { ...lrStartOf(prepared) } }),
  },
}
