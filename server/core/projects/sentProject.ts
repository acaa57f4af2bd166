/*
 * Puts together what a project's page shows. The project, its BOQ and its RA bills are read first
 * and handed to the helpers, so that rows and totals rest on the same records. The stands then
 * supply the money for each RA bill, the retention and the advance. What was paid is blanked at
 * the very end for those who may not read payments. The client's name and the due state are worked
 * out here for the retention register as well.
 */
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { contractMoney } from '#/desks/projects/rules/contractMoney'
import { measureMilli, milliText, thisBillQty } from '#/desks/projects/rules/measures'
import type {
  AbstractLine,
  BoqLine,
  ContractProject,
  ProjectRaBill,
} from '#/desks/projects/types/project'
import type { RetentionDue } from '#/desks/projects/rules/words'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { advancesOf } from '../orders/advances'
import { contacts } from '../parties/parties'
import { type BoqEntry, boqOf, boqs, boqTotalPaise } from './boq'
import {
  advanceMoney,
  askedOf,
  billMoney,
  figuresNow,
  retentionMoney,
  type Stand,
  standsNow,
  standsOf,
} from './money'
import { contractSettingsOf, liabilityEnd, projects, type SavedProject } from './projects'
import { billedOn, isLive, labelOf, linesMeasured, raBillsOf, type SavedRaBill } from './raBills'
import { releasesOf } from './retention'

export const clientOf = (shop: Shop, { contactId }: { contactId: string }): string | null =>
  contacts(shop.whole).find(contactId)?.displayName ?? null

/**
 * Counted inclusively: a guarantee with 30 days left is due soon, one with 31 is not.
 */
const GUARANTEE_NOTICE_DAYS = 30

/** Nothing while there is time. */
function guaranteeState(
  { bankGuaranteePaise, bankGuaranteeValidTill: till }: SavedProject,
  today: string,
): ContractProject['bankGuaranteeState'] {
  if (bankGuaranteePaise === 0 || !till) return null
  // The last valid day has 0 left and is still 'DUE_SOON'; 'EXPIRED' starts the day after. Days
  // that cannot be counted are taken as 0, so they give a warning and not silence.
  const left = daysBetween(today, till) ?? 0
  if (left < 0) return 'EXPIRED'
  return left <= GUARANTEE_NOTICE_DAYS ? 'DUE_SOON' : null
}

/**
 * The order of the tests matters: with nothing held, a missing or past day is of no interest. The
 * last comparison is of text, so both days need the same year-first form.
 */
export function retentionDue(heldPaise: number, dueOn: string | null, today: string): RetentionDue {
  if (heldPaise <= 0) return 'NONE'
  if (!dueOn) return 'NOT_SET'
  if (dueOn === today) return 'DUE_TODAY'
  return dueOn < today ? 'OVERDUE' : 'DUE_LATER'
}

function abstractOf(
  boq: readonly BoqEntry[],
  billedMilli: ReadonlyMap<string, number>,
  latest: SavedRaBill | undefined,
): AbstractLine[] {
  // Lines that are no longer active drop out of the abstract only; the `boq` of the page still has
  // them.
  return boq
    .filter(({ isActive }) => isActive)
    .map(({ id, lineNo, description, unit, ratePaise, contractQty }) => {
      // Counts every live RA bill, also one that has no bill yet, less what credit notes took
      // back.
      const toDate = billedMilli.get(id) ?? 0
      // The latest RA bill need not have each line: one that is missing there shows '0' for this
      // bill.
      const onLatest = latest?.lines.find(({ boqLineId }) => boqLineId === id)
      // The balance is not stopped at zero. With 100 contracted and 110 to date it is 100,000 less
      // 110,000 thousandths, so work beyond the contract shows as a minus.
      return {
        boqLineId: id,
        lineNo,
        description,
        unit,
        ratePaise,
        contractQty,
        billedToDate: milliText(toDate),
        thisBill: (onLatest && thisBillQty(onLatest.cumulativeQty, onLatest.previousQty)) ?? '0',
        balanceQty: milliText((measureMilli(contractQty) ?? 0) - toDate),
      }
    })
}

function sentRaBill(shop: Shop, ra: SavedRaBill, stand: Stand | undefined): ProjectRaBill {
  // An RA bill without an issued bill may have no stand: its retention held is then sent as 0.
  const bill = ra.invoiceId === null ? null : bills(shop.whole).find(ra.invoiceId)
  return {
    id: ra.id,
    ra: labelOf(ra),
    number: ra.number,
    measuredOn: ra.measuredOn,
    status: ra.status,
    figures: figuresNow(shop, ra, bill, stand),
    invoice: bill && { id: bill.id, status: bill.status },
    retentionHeldPaise: stand?.heldPaise ?? 0,
  }
}

/** Whoever measures on the site does not see what was paid. */
const withoutPayments = (project: ContractProject): ContractProject => ({
  ...project,
  advances: [],
  retentionReleases: [],
  figures: {
    ...project.figures,
    receivedOnBillsPaise: null,
    dueOnBillsPaise: null,
    notYetDueOnBillsPaise: null,
    overdueOnBillsPaise: null,
    tdsKeptPaise: null,
    retentionReleasedPaise: null,
    advanceReceivedPaise: null,
    advanceGstPaise: null,
  },
})

/** The project as its page shows it. */
export function sentProject(shop: Shop, id: string): ContractProject {
  const project = projects(shop).get(id)
  const boq = boqOf(shop, id)
  const all = raBillsOf(shop, id)
  // Takes the RA bills already read, and asks for this client's figures only, where the register
  // asks for the whole shop's.
  const stands = standsNow(standsOf(shop, id, all), askedOf(shop, project.contactId))
  const billed = billMoney(shop, id, all, stands)
  // The two differ after a credit note. If 10 were measured and all 10 taken back, the line shows
  // 0 billed but stays locked.
  const [measured, billedMilli] = [linesMeasured(all), billedOn(shop, all)]
  // Relies on `raBillsOf` giving them by rising number. Cancelled ones are passed over here,
  // though the page still lists them; `toReversed` makes a copy, so this order is not disturbed.
  const latest = all.filter(isLive).at(-1)
  const retention = retentionMoney(stands)
  const today = indiaDay(shop.db.now())
  const sent: ContractProject = {
    ...project,
    clientName: clientOf(shop, project),
    overrunBps: contractSettingsOf(shop).overrunBps,
    boq: boq.map((line): BoqLine => ({
      ...line,
      billedQty: milliText(billedMilli.get(line.id) ?? 0),
      locked: measured.has(line.id),
    })),
    boqUpdatedAt: boqs(shop).find(id)?.updatedAt ?? null,
    abstract: abstractOf(boq, billedMilli, latest),
    raBills: all.toReversed().map((ra) =>
      sentRaBill(
        shop,
        ra,
        stands.find((stand) => stand.ra.id === ra.id),
      ),
    ),
    latestRa: latest ? labelOf(latest) : null,
    advances: advancesOf(shop, id).map(({ voucher, refundVouchers, ...advance }) => ({
      ...advance,
      voucher: {
        id: voucher.id,
        number: voucher.number,
        taxPaise: voucher.cgstPaise + voucher.sgstPaise + voucher.igstPaise,
      },
      refundVouchers,
    })),
    retentionReleases: releasesOf(shop, id),
    retentionDue: retentionDue(retention.retentionHeldPaise, project.retentionDueOn, today),
    bankGuaranteeState: guaranteeState(project, today),
    defectLiabilityEndsOn: liabilityEnd(project),
    figures: {
      ...contractMoney(project.contractValuePaise, {
        variationPaise: project.variationPaise,
        boqTotalPaise: boqTotalPaise(boq),
        workBilledPaise: billed.workBilledPaise,
      }),
      ...billed,
      ...retention,
      ...advanceMoney(shop, id, all, stands),
    },
  }
  // Blanked figures are null, since 0 would say that nothing was paid. A new field that tells of
  // payments must be named in `withoutPayments` too, or its spread lets the field through.
  return shop.can('payments.read') ? sent : withoutPayments(sent)
}
