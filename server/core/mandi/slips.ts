/*
 * Makes a printed slip about one lot, in the language asked for. `factsOf` words everything that a
 * slip could say, `SLIPS` picks from that by kind, and `slipFile` lays the picked facts out as a
 * page and hands it to `paperFile`. The types tie these together: a new kind does not compile
 * without its entry in `SLIPS`, nor can an entry name a fact that `factsOf` lacks.
 */
import { dayDigits } from '#/billing/dayDigits'
import type { PaperLanguage } from '#/i18n/languageOf'
import { lotQrText } from '#/desks/mandi/rules/lotQr'
import { LOT_SLIP_KINDS, type LotSlipKind } from '#/desks/mandi/rules/slips'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { Shop } from '../../frame/shop'
import { lotAnswers } from './lotAnswers'
import { lotWithSales } from './lots'
import { type MandiPaper, paperFile } from './paper'

/** What a lot is known by on paper; a line that would be empty is left out. */
function factsOf(lot: MandiLot, { tr }: PaperLanguage) {
  // A missing weight stays null and an empty one empty, so that no line shows a unit alone.
  const weight = (qty: string | null) => qty && `${qty} ${lot.unit}`
  // With a name but no phone the dot is left out too; with neither this is empty, and the line
  // goes.
  const driver = [lot.driverName, lot.driverPhone].filter(Boolean).join(' · ')
  const farmer = [lot.farmerName, lot.farmerVillage].filter(Boolean).join(', ')
  // No bags count as nothing to say: 0 becomes null, not "0". `as const` keeps each entry a pair
  // of label and value.
  return {
    farmer: [tr('Farmer'), farmer],
    produce: [tr('Produce'), lot.produce],
    bags: [tr('Bags'), lot.bags ? String(lot.bags) : null],
    gross: [tr('Gross weight'), weight(lot.grossQty)],
    bardana: [tr('Bags weigh (bardana)'), weight(lot.bardanaQty)],
    net: [tr('Net weight'), weight(lot.netQty)],
    moisture: [tr('Moisture (%)'), lot.moisturePct],
    cut: [tr('Sample cut (kasar)'), weight(lot.sampleCut)],
    grade: [tr('Grade'), lot.grade],
    vehicle: [tr('Vehicle no.'), lot.vehicleNo],
    driver: [tr('Driver'), driver],
  } as const
}

type Fact = keyof ReturnType<typeof factsOf>

/** What each slip says, and for whom. */
const SLIPS: Record<LotSlipKind, { facts: readonly Fact[]; isSigned?: true; isMarked?: true }> = {
  AAMAD: {
    facts: [
      ...(['farmer', 'produce', 'bags', 'gross', 'bardana', 'net'] as const),
      ...(['moisture', 'cut', 'grade', 'vehicle', 'driver'] as const),
    ],
    isSigned: true,
  },
  GATE: { facts: ['vehicle', 'driver', 'farmer', 'produce', 'bags', 'net'], isSigned: true },
  TOKEN: { facts: ['farmer', 'produce', 'bags'], isMarked: true },
  TAG: { facts: ['produce', 'farmer', 'bags', 'net', 'grade'], isMarked: true },
}

interface Wanted {
  /**
   * Any text may come in here: `slipFile` matches it against the known kinds.
   */
  kind?: string | undefined
  paper?: string | undefined
}

/** A slip of one lot; a kind that nobody knows is the arrival receipt. */
export function slipFile(
  shop: Shop,
  id: string,
  { kind, paper = 'A5' }: Wanted,
  language: PaperLanguage,
): Response {
  const { tr, trf } = language
  const [lot] = lotAnswers(shop, [lotWithSales(shop, id)], false)
  // The fallback is whatever stands first in `LOT_SLIP_KINDS`, so reordering that list changes
  // what an absent or unknown kind prints.
  const [slip, title] = LOT_SLIP_KINDS.find(([known]) => known === kind) ?? LOT_SLIP_KINDS[0]
  // A flag that a kind lacks is undefined, and so is its part of the page: GATE gets a signature
  // and no mark, TOKEN a mark and no signature.
  const { facts, isSigned, isMarked } = SLIPS[slip]
  const known = factsOf(lot!, language)
  const page: MandiPaper = {
    title: tr(title),
    about: [[trf('Lot {0}', lot!.lotNo), dayDigits(lot!.arrivalDate)].join(' · ')],
    tables: [
      facts.flatMap((fact) => {
        const [label, value] = known[fact]
        // The order in `SLIPS` is the order on paper. A TOKEN for a lot with 0 bags shows farmer
        // and produce, without a gap for the third.
        return value ? [{ label, value, strong: fact === 'net' }] : []
      }),
    ],
    sign: isSigned && tr('Signature'),
    mark: isMarked && String(lot!.lotNo),
    code: slip === 'TAG' ? lotQrText(id) : undefined,
  }
  return paperFile(shop, page, paper)
}
