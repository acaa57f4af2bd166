/*
 * Builds a project and its bill of quantities for a page without asking the server. A new project
 * starts active with empty lists, and its whole contract value stands as work left. Typed lines
 * first become numbered lines, and the abstract is then made from those, so the two agree on ids,
 * order and billed quantity.
 */
import type {
  AbstractLine,
  BoqLine,
  BoqLineBody,
  ContractProject,
  ContractSettings,
  ProjectBody,
} from '../types/project'
import { balanceQty } from './measures'

/** A project as its page shows it while the server does not know it yet: nothing was measured or paid. */
export const newProject = (
  { retentionBps, code = '', ...body }: ProjectBody,
  day: string,
  usual?: ContractSettings,
): Omit<ContractProject, 'id'> => ({
  ...body,
  updatedAt: day,
  code,
  retentionBps: retentionBps ?? usual?.retentionBps ?? 0,
  retentionSlabs: body.retentionSlabs ?? [],
  emdPaise: body.emdPaise ?? 0,
  securityDepositPaise: body.securityDepositPaise ?? 0,
  bankGuaranteePaise: body.bankGuaranteePaise ?? 0,
  status: 'ACTIVE',
  overrunBps: usual?.overrunBps ?? 0,
  boq: [],
  abstract: [],
  raBills: [],
  advances: [],
  retentionDue: 'NONE',
  figures: {
    contractValuePaise: body.contractValuePaise,
    originalContractValuePaise: body.contractValuePaise,
    variationPaise: 0,
    boqTotalPaise: 0,
    boqOverContractPaise: 0,
    workBilledPaise: 0,
    workLeftPaise: body.contractValuePaise,
    workOverContractPaise: 0,
    grossBilledPaise: 0,
    receivedOnBillsPaise: 0,
    dueOnBillsPaise: 0,
    notYetDueOnBillsPaise: 0,
    overdueOnBillsPaise: 0,
    tdsKeptPaise: 0,
    retentionWithheldPaise: 0,
    retentionReleasedPaise: 0,
    retentionHeldPaise: 0,
    retentionOutstandingPaise: 0,
    advanceReceivedPaise: 0,
    advanceRecoveredPaise: 0,
    advanceReservedPaise: 0,
    advanceLeftPaise: 0,
    advanceGstPaise: 0,
    unbilledRaBills: 0,
  },
})

/** The bill of quantities as it will be, so that work can be measured on it before it is sent. */
export function boqAsTyped(
  lines: readonly BoqLineBody[],
  before: readonly BoqLine[],
): Pick<ContractProject, 'boq' | 'abstract'> {
  const boq = lines.map((line, at): BoqLine => {
    // A line with neither id is named by its place from 0, so the third line becomes "line-2" and
    // would get another id if it moved.
    const id = line.id ?? line.newId ?? `line-${at}`
    // What was billed is carried over by id from the earlier lines; a line not found there starts
    // at "0".
    const billedQty = before.find((old) => old.id === id)?.billedQty ?? '0'
    return { ...line, id, lineNo: at + 1, isActive: true, billedQty }
  })
  // The balance may go below zero: "5" agreed with "7.25" billed gives "-2.25". If either quantity
  // cannot be read, the contract quantity stands in for the balance.
  const abstract = boq.map(
    ({ id, lineNo, description, unit, ratePaise, contractQty, billedQty }): AbstractLine => ({
      boqLineId: id,
      lineNo,
      description,
      unit,
      ratePaise,
      contractQty,
      billedToDate: billedQty,
      thisBill: '0',
      balanceQty: balanceQty(contractQty, billedQty) ?? contractQty,
    }),
  )
  return { boq, abstract }
}
